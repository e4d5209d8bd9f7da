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

// Whole-number geometry, random choices, sorting and short cuts to the record store. Angles are whole degrees: 0 points
// right, 90 down the screen. Sines and cosines are scaled by 1024.
struct CRes {
    // The client's tag in the login request.
    static constexpr std::string_view sign = "skerrow client for desktops and telephones";
    static_assert(sign.size() == 42, "the server reads 42 characters");
    // One entry a degree, 0 to 90.
    static const std::array<int16_t, 91> sin;
    static const std::array<int16_t, 91> cos;
    static const std::array<int32_t, 91> tan;

    inline static ofProgram<MyRandom> r;
    // 0 to a - 1; 0 for an `a` below 2.
    static int random(int a) { return a < 2 ? 0 : r.nextInt(a); }
    static int random_2(int a) { return random(a); }
    // a to b - 1; a when there is nothing between.
    static int random(int a, int b) { return b > a ? a + r.nextInt(b - a) : a; }
    // From -(a - 1) to a - 1, but never 0, unless `a` is below 2.
    static int random_Am_0(int a);
    // a to b - 1 with either sign.
    static int random_Am(int a, int b);

    static int fixangle(int angle);
    static int getsin(int a);
    static int getcos(int a);
    static int gettan(int a);
    // The shorter turn from one direction to another, -180 to 180.
    static int subangle(int a1, int a2);
    // The smallest whole degree whose tangent reaches a / 1024.
    static int atan(int64_t a);
    // The direction of a vector, 0 to 360.
    static int angle(int dx, int dy);

    static int abs(int a) { return a < 0 ? int(-int64_t(a)) : a; }
    static int64_t absLong(int64_t a) { return a < 0 ? int64_t(0 - uint64_t(a)) : a; }
    // Near the root, by up to one and a half; distances in the game count on exactly these values.
    static int sqrt(int a);
    // The distance along the axes.
    static int setDis(int x1, int y1, int x2, int y2) { return abs(x1 - x2) + abs(y1 - y2); }

    // Stores a record; a failure leaves the old one and is only logged.
    static void saveRMS(const std::string& name, const Bytes& data);
    static std::optional<Bytes> loadRMS(const std::string& name);
    // Is this the record of a picture that the server sent?
    static bool CheckDelRMS(const std::string& name) { return name.starts_with("SUB_image"); }

    // World objects by the y at which they are drawn, people by their rank, smallest first.
    template <class V>
    static void quickSort(const Ref<mVector<V>>& list) {
        sortBy(list, [](const V& v) { return int(v.ySort); });
    }
    template <class V>
    static void quickSortMemList(const Ref<mVector<V>>& list) {
        sortBy(list, [](const V& v) { return int(v.rank); });
    }

    // Do two rectangles meet? Touching edges do, but for the first one's top on the second one's bottom.
    static bool setVaCham(int x, int y, int w, int h, int x2, int y2, int w2, int h2);
    // The same for two ships.
    template <class B>
    static bool setVaCham(const Ref<B>& b, const Ref<B>& b2) {
        return setVaCham(b->xset, b->yset, b->wset, b->hset, b2->xset, b2->yset, b2->wset, b2->hset);
    }

    // A number of minutes as "3 days", "5 hours" or "20 minutes", in the player's language.
    static std::string getDay(int64_t minutes);
    // Does the text read as a 32-bit whole number?
    static bool checkNumber(const std::string& text);

private:
    // Of the last sorting. The room is used again, as the world sorts in each tick.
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
    // Sorts `keys` and tells each exchange of two places.
    static void sortKeys(std::vector<int>& keys, const std::function<void(int, int)>& exchanged);
};
