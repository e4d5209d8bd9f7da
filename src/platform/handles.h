#pragma once
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/Leaving.h"
#include "engine/Log.h"
#include "platform/spans.h"

// Thrown when a piece of work cannot go on: an empty handle is used, a list lacks an entry that must be there, or
// something is divided by 0. guarded() catches it, so that only this piece of work ends.
struct Failure : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// A shared handle to an object. Using an empty one throws Failure. All classes share the type of `owner_`, as a
// std::shared_ptr for each class would double the time of a build.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object, std::shared_ptr<void> owner)
        : p_(owner ? object : nullptr), owner_(p_ ? std::move(owner) : nullptr) {}
    template <class U>
    explicit Ref(const std::shared_ptr<U>& p) : Ref(p.get(), p) {}
    template <class U>
    requires std::convertible_to<U*, T*> Ref(const Ref<U>& o) : p_(o.pointer()), owner_(o.owner()) {}

    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!owner_) throw Failure("empty handle");
        return *p_;
    }
    explicit operator bool() const { return bool(owner_); }
    // Do both handles refer to the same object? Also works for classes that are only declared.
    template <class U>
    bool operator==(const Ref<U>& o) const {
        return !owner_.owner_before(o.owner()) && !o.owner().owner_before(owner_);
    }
    bool operator==(std::nullptr_t) const { return !owner_; }
    T* pointer() const { return owner_ ? p_ : nullptr; }
    const std::shared_ptr<void>& owner() const { return owner_; }

private:
    T* p_ = nullptr;  // not to be used without an owner
    std::shared_ptr<void> owner_;
};

// A handle that does not keep its object alive. An object uses it to refer back to its own holder.
template <class T>
class Weak {
public:
    Weak() = default;
    Weak(std::nullptr_t) {}
    template <class U>
    Weak(const Ref<U>& o) : p_(o.pointer()), owner_(o.owner()) {}
    Ref<T> get() const { return Ref<T>(p_, owner_.lock()); }
    // Whether this was ever given an object, which may be gone by now.
    bool isSet() const { return p_ != nullptr; }

private:
    T* p_ = nullptr;
    std::weak_ptr<void> owner_;
};

// The base of most shared objects; self() needs it.
struct Object : std::enable_shared_from_this<Object> {
    virtual ~Object() = default;
};

// Returns a handle to an object that make() has made. Methods write self(this).
template <class T>
Ref<T> self(T* t) {
    return Ref<T>(t, t->shared_from_this());
}

// Makes the owner of a new object. When the last handle goes, the engine destroys the object as soon as the running
// tick, event or repaint is over.
std::shared_ptr<void> makeOwner(Object* object);

// Makes an object, and hands the arguments to its create(...).
template <class T, class... A>
Ref<T> make(A&&... a) {
    T* const made = new T();
    Ref<T> r;
    if constexpr (std::derived_from<T, Object>)
        r = Ref<T>(made, makeOwner(made));
    else
        r = Ref<T>(std::shared_ptr<T>(made, [](T* t) { engine::Leaving::add(t); }));
    if constexpr (requires { r->create(std::forward<A>(a)...); })
        r->create(std::forward<A>(a)...);
    else
        static_assert(sizeof...(A) == 0, "no create() takes these");
    return r;
}

// Returns the same object as a T, or an empty handle when it is not a T.
template <class T, class U>
Ref<T> as(const Ref<U>& r) {
    return Ref<T>(dynamic_cast<T*>(r.pointer()), r.owner());
}

// A list of shared objects; its entries may be empty. The list itself is shared, too: several callers may hold it.
template <class T>
class mVector : public Object {
public:
    void addElement(Ref<T> t) { a_.push_back(std::move(t)); }
    void insertElementAt(Ref<T> t, int i) {
        if (i < 0 || i > size()) throw Failure("list index");
        a_.insert(a_.begin() + i, std::move(t));
    }
    // Returns an empty handle when there is no such entry.
    const Ref<T>& elementAt(int i) const {
        static const Ref<T> none;
        return i < 0 || i >= size() ? none : a_[size_t(i)];
    }
    void set(int i, Ref<T> t) {
        if (i >= 0 && i < size()) a_[size_t(i)] = std::move(t);
    }
    void setElementAt(Ref<T> t, int i) { set(i, std::move(t)); }
    void removeElementAt(int i) {
        if (i >= 0 && i < size()) a_.erase(a_.begin() + i);
    }
    template <class U>
    void removeElement(const Ref<U>& t) {
        removeElementAt(indexOf(t));
    }
    void removeAllElements() { a_.clear(); }
    template <class U>
    int indexOf(const Ref<U>& t) const {
        for (int i = 0; i < size(); i++)
            if (a_[size_t(i)] == t) return i;
        return -1;
    }
    template <class U>
    bool contains(const Ref<U>& t) const {
        return indexOf(t) >= 0;
    }
    int size() const { return int(a_.size()); }
    // Calls `run` with each entry that is not empty. `run` may add and remove entries, but the entry after a removed
    // one may then be left out.
    template <class F>
    void each(F&& run) const {
        for (int i = 0; i < size(); i++)
            if (const Ref<T> entry = a_[size_t(i)]) run(entry);
    }
    // Removes the empty entries and those for which `gone` returns true. `gone` may add and remove entries, too.
    template <class F>
    void removeIf(F&& gone) {
        for (int i = 0; i < size();) {
            const Ref<T> entry = a_[size_t(i)];
            if (entry && !gone(entry))
                i++;
            else
                removeElementAt(elementAt(i) == entry ? i : indexOf(entry));
        }
    }
    const Ref<T>& firstElement() const { return checked(0); }
    const Ref<T>& lastElement() const { return checked(size() - 1); }

private:
    const Ref<T>& checked(int i) const {
        if (i < 0 || i >= size()) throw Failure("empty list");
        return a_[size_t(i)];
    }
    std::vector<Ref<T>> a_;
};

// A list that throws when an index is out of range.
template <class T>
class Array {
public:
    Array() = default;
    explicit Array(int n, const T& value = {}) : a_(size_t(n < 0 ? throw Failure("negative size") : n), value) {}
    Array(std::initializer_list<T> list) : a_(list) {}
    Array(std::vector<T> list) : a_(std::move(list)) {}
    decltype(auto) operator[](int i) { return a_.at(size_t(i)); }
    decltype(auto) operator[](int i) const { return a_.at(size_t(i)); }
    int size() const { return int(a_.size()); }
    bool empty() const { return a_.empty(); }
    auto begin() { return a_.begin(); }
    auto end() { return a_.end(); }
    auto begin() const { return a_.begin(); }
    auto end() const { return a_.end(); }
    const std::vector<T>& list() const { return a_; }
    bool operator==(const Array&) const = default;

private:
    std::vector<T> a_;
};

// Division and remainder, for a divisor that a server or a file has given. A divisor of 0 throws; / would end the game.
template <class A, class B>
constexpr auto quot(A a, B b) {
    if (b == 0) throw Failure("division by zero");
    return a / b;
}
template <class A, class B>
constexpr auto mod(A a, B b) {
    if (b == 0) throw Failure("division by zero");
    return a % b;
}

// Runs a piece of work that may fail. If it does, this logs `what` and the error, and returns false; the game goes on.
template <class F>
bool guarded(const char* what, F&& work) {
    try {
        work();
        return true;
    } catch (const std::exception& e) {
        engine::logUnlessRepeated(std::string(what) + ": " + e.what());
        return false;
    }
}
