#pragma once
#include <array>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/handles.h"
#include "platform/MyRandom.h"
#include "platform/myReader.h"

// Whole-number geometry, random choices, sorting and shortcuts to the record store. Angles are whole degrees: 0 points
// right, 90 down the screen. Sines, cosines and tangents are scaled by 1024.
struct CRes {
    // The text by which the login request names this client.
    static constexpr std::string_view sign = "skerrow client for desktops and telephones";
    static_assert(sign.size() == 42, "the server reads 42 characters");
    // The sines, cosines and tangents of the degrees 0 to 90.
    static const std::array<int16_t, 91> sin;
    static const std::array<int16_t, 91> cos;
    static const std::array<int32_t, 91> tan;

    inline static ofProgram<MyRandom> r;
    // Returns a random number from 0 to a - 1, and 0 for an `a` below 2.
    static int random(int a) { return a < 2 ? 0 : r.nextInt(a); }
    static int random_2(int a) { return random(a); }
    // Returns a random number from a to b - 1, and `a` when `b` is not greater.
    static int random(int a, int b) { return b > a ? a + r.nextInt(b - a) : a; }
    // Returns a random number from -(a - 1) to a - 1 that is not 0. For an `a` below 2 it returns 0.
    static int random_Am_0(int a);
    // Returns a random number from a to b - 1 with either sign.
    static int random_Am(int a, int b);

    static int fixangle(int angle);  // returns the same angle, brought into the range 0 to 360
    static int getsin(int a);
    static int getcos(int a);
    static int gettan(int a);
    // Returns the shorter turn from direction a1 to a2: -180 to 180 degrees, above 0 clockwise. Both directions must
    // lie between 0 and 360.
    static int subangle(int a1, int a2);
    // Returns the smallest whole degree whose tangent is at least a / 1024; 0 when `a` is above a thousand million.
    static int atan(int64_t a);
    // Returns the direction of the vector (dx, dy), from 0 to 360 degrees; 270 for (0, 0).
    static int angle(int dx, int dy);

    static int abs(int a) { return a < 0 ? int(-int64_t(a)) : a; }
    static int64_t absLong(int64_t a) { return a < 0 ? int64_t(0 - uint64_t(a)) : a; }
    // Returns the square root of `a`, wrong by up to 1.5. The game's distances rely on exactly these values.
    static int sqrt(int a);
    // Returns the sum of the distances along both axes.
    static int setDis(int x1, int y1, int x2, int y2) { return abs(x1 - x2) + abs(y1 - y2); }

    // Stores a record. When that fails, the old record stays and the error is only logged.
    static void saveRMS(const std::string& name, const Bytes& data);
    static std::optional<Bytes> loadRMS(const std::string& name);
    // Is this the name of a record that holds a numbered picture from the server?
    static bool CheckDelRMS(const std::string& name) { return name.starts_with("SUB_image"); }

    // Sorts figures or scenery into the order in which they are painted.
    template <class V>
    static void quickSort(const Ref<mVector<V>>& list) {
        sortBy(list, [](const V& v) { return int(v.ySort); });
    }
    // Sorts the people of a list by their rank, the smallest first.
    template <class V>
    static void quickSortMemList(const Ref<mVector<V>>& list) {
        sortBy(list, [](const V& v) { return int(v.rank); });
    }

    // Do two rectangles overlap? Touching edges count, except when the first one lies right below the second.
    static bool setVaCham(int x, int y, int w, int h, int x2, int y2, int w2, int h2);
    // The same for two ships.
    template <class B>
    static bool setVaCham(const Ref<B>& b, const Ref<B>& b2) {
        return setVaCham(b->xset, b->yset, b->wset, b->hset, b2->xset, b2->yset, b2->wset, b2->hset);
    }

    // Returns a number of minutes as "3 days", "5 hours" or "20 minutes", in the player's language.
    static std::string getDay(int64_t minutes);
    // Does the text read as a 32-bit whole number?
    static bool checkNumber(const std::string& text);

private:
    // The keys that sortBy() sorts. The list keeps its memory, so that sorting in each tick need not allocate.
    inline static ofProgram<std::vector<int>> keys;
    template <class V, class Key>
    static void sortBy(const Ref<mVector<V>>& list, Key key) {
        guarded("sort", [&] {
            keys.clear();
            for (int i = 0; i < list->size(); i++) keys.push_back(key(*list->elementAt(i)));
            sortKeys(keys, [&](int i, int j) {
                const auto moved = list->elementAt(i);
                list->set(i, list->elementAt(j));
                list->set(j, moved);
            });
        });
    }
    // Sorts `keys`, and calls exchanged(i, j) whenever it exchanges two of them.
    static void sortKeys(std::vector<int>& keys, const std::function<void(int, int)>& exchanged);
};
