#pragma once
#include <concepts>
#include <string>
#include <unordered_map>

#include "platform/handles.h"

// A table of shared objects, whose keys are texts. A number stands for its decimal text: get(7) finds what lies under
// "7". Never change a table while walking through it: collect the keys first.
template <class V>
class MyHashTable : public Object {
public:
    // `link` is the resource folder of the pictures that the table holds, if it holds pictures.
    void create(std::string link = {}) { linkImage = std::move(link); }

    void put(const std::string& key, Ref<V> value) { h.insert_or_assign(key, std::move(value)); }
    // Returns an empty handle when the table has no such key.
    const Ref<V>& get(const std::string& key) const {
        static const Ref<V> none;
        const auto it = h.find(key);
        return it == h.end() ? none : it->second;
    }
    bool containsKey(const std::string& key) const { return h.contains(key); }
    void remove(const std::string& key) { h.erase(key); }

    void put(std::integral auto key, Ref<V> value) { put(std::to_string(key), std::move(value)); }
    const Ref<V>& get(std::integral auto key) const { return get(std::to_string(key)); }
    bool containsKey(std::integral auto key) const { return containsKey(std::to_string(key)); }
    void remove(std::integral auto key) { remove(std::to_string(key)); }

    // Removes every entry for which gone(value) returns true.
    template <class F>
    void removeIf(F&& gone) {
        std::erase_if(h, [&](const auto& entry) { return gone(entry.second); });
    }
    void clear() { h.clear(); }
    int size() const { return int(h.size()); }

    // Loop by `for (auto& [key, value] : *table)`. The order is not defined.
    auto begin() const { return h.begin(); }
    auto end() const { return h.end(); }

    std::string linkImage;

private:
    std::unordered_map<std::string, Ref<V>> h;
};
