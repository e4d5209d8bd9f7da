/*
 * Does geometry, random choice and sorting in whole numbers. One table of 91 sines feeds all the
 * trigonometry: cosines and tangents are derived from it at compile time, getsin(), getcos() and
 * gettan() fold an angle into the range 0 to 90 to look it up, and angle() goes from a vector back
 * to degrees by searching the tangents in atan().
 */
#include "platform/CRes.h"

#include <algorithm>
#include <charconv>
#include <cstdlib>

#include "platform/Rms.h"
#include "ui/T.h"

namespace {

constexpr std::array<int16_t, 91> sines = {
    0,   18,  36,   54,   71,   89,   107,  125,  143,  160,  178,  195,  213,  230,  248, 265, 282, 299, 316,
    333, 350, 367,  384,  400,  416,  433,  449,  465,  481,  496,  512,  527,  543,  558, 573, 587, 602, 616,
    630, 644, 658,  672,  685,  698,  711,  724,  737,  749,  761,  773,  784,  796,  807, 818, 828, 839, 849,
    859, 868, 878,  887,  896,  904,  912,  920,  928,  935,  943,  949,  956,  962,  968, 974, 979, 984, 989,
    994, 998, 1002, 1005, 1008, 1011, 1014, 1016, 1018, 1020, 1022, 1023, 1023, 1024, 1024};

struct Tables {
    std::array<int16_t, 91> cos{};
    std::array<int32_t, 91> tan{};
};

// Mirrors the sines into cosines and divides the two: at 45 degrees the tangent is 724 * 1024 /
// 724 = 1024. At 90 the cosine is 0, so a huge number is used; it keeps the tangents ascending, as
// atan() needs.
constexpr Tables loadSinCos() {
    Tables made;
    for (size_t i = 0; i <= 90; i++) {
        made.cos[i] = sines[90 - i];
        made.tan[i] = i < 90 ? sines[i] * 1024 / made.cos[i] : 1'000'000'000;
    }
    return made;
}

constexpr auto cosines = loadSinCos().cos;
constexpr auto tangents = loadSinCos().tan;

}  // namespace

constinit const std::array<int16_t, 91> CRes::sin = sines;
constinit const std::array<int16_t, 91> CRes::cos = cosines;
constinit const std::array<int32_t, 91> CRes::tan = tangents;

int CRes::random_Am_0(int a) {
    if (a < 2) return 0;
    while (true) {
        const int m = r.nextInt(a);
        const int s = random(2);
        if (m != 0) return s == 1 ? m : -m;
    }
}

int CRes::random_Am(int a, int b) {
    const int v = random(a, b);
    return random(2) == 1 ? v : -v;
}

// The remainder keeps the sign of the angle, so -90 becomes 270. But -360 becomes 360, not 0, so
// the lookups below must accept 360.
int CRes::fixangle(int angle) {
    if (angle < 0) return angle % 360 + 360;
    return angle % 360;
}

int CRes::getsin(int a) {
    const int i = fixangle(a);
    if (i < 90) return sines[size_t(i)];
    if (i < 180) return sines[size_t(180 - i)];
    if (i < 270) return -sines[size_t(i - 180)];
    return -sines[size_t(360 - i)];
}

int CRes::getcos(int a) {
    const int i = fixangle(a);
    if (i < 90) return cosines[size_t(i)];
    if (i < 180) return -cosines[size_t(180 - i)];
    if (i < 270) return -cosines[size_t(i - 180)];
    return cosines[size_t(360 - i)];
}

// At 90 and at 270 degrees this returns -1000000000, the negated last entry.
int CRes::gettan(int a) {
    const int i = fixangle(a);
    if (i < 90) return tangents[size_t(i)];
    if (i < 180) return -tangents[size_t(180 - i)];
    if (i < 270) return tangents[size_t(i - 180)];
    return -tangents[size_t(360 - i)];
}

// From 350 to 10 the difference is -340, which becomes a turn of 20.
int CRes::subangle(int a1, int a2) {
    const int turn = a2 - a1;
    if (turn < -180) return turn + 360;
    return turn > 180 ? turn - 360 : turn;
}

int CRes::atan(int64_t a) {
    const auto at = std::lower_bound(tangents.begin(), tangents.end(), a);
    return at == tangents.end() ? 0 : int(at - tangents.begin());
}

int CRes::angle(int dx, int dy) {
    if (dx == 0) return dy >= 1 ? 90 : 270;
    // Multiplying in 64 bits avoids an overflow. The signs of dx and dy then choose the quarter:
    // (-5, 5) gives atan(1024) = 45 and so 135.
    const int a = atan(std::llabs(int64_t(dy) * 1024 / dx));
    if (dy >= 0) return dx > 0 ? a : 180 - a;
    return dx < 0 ? 180 + a : 360 - a;
}

// Newton's method, until a step changes the result by at most 1. For 100 it goes 50, 26, 14, 10,
// 10. b can't become 0, because halving a b of 2 or more leaves at least 1.
int CRes::sqrt(int a) {
    if (a < 1) return 0;
    int64_t b = (int64_t(a) + 1) / 2;
    while (true) {
        const int64_t next = a / (2 * b) + b / 2;
        if (std::llabs(b - next) <= 1) return int(next);
        b = next;
    }
}

void CRes::saveRMS(const std::string& name, const Bytes& data) {
    guarded("save a record", [&] { Rms::saveRMS(name, data); });
}

std::optional<Bytes> CRes::loadRMS(const std::string& name) { return Rms::loadRMS(name); }

bool CRes::setVaCham(int x, int y, int w, int h, int x2, int y2, int w2, int h2) {
    const bool overlapsInX = (x2 <= x && x <= x2 + w2) || (x <= x2 && x2 <= x + w);
    // The first half is strict: y = 10, y2 = 0, h2 = 10 don't overlap, but with the rectangles
    // exchanged they do.
    const bool overlapsInY = (y2 < y && y < y2 + h2) || (y <= y2 && y2 <= y + h);
    return overlapsInX && overlapsInY;
}

// Divisions drop the rest, so 1439 minutes are 23 hours; exactly 60 still read as minutes.
std::string CRes::getDay(int64_t minutes) {
    if (minutes > 1439) return std::to_string(minutes / 1440) + " " + T::day;
    if (minutes > 60) return std::to_string(minutes / 60) + " " + T::hour;
    return std::to_string(minutes) + " " + T::minute;
}

bool CRes::checkNumber(const std::string& text) {
    constexpr auto blanks = " \t\n\v\f\r";
    const auto first = text.find_first_not_of(blanks);
    if (first == std::string::npos) return false;
    const char* begin = text.data() + first;
    const char* end = text.data() + text.find_last_not_of(blanks) + 1;
    // from_chars accepts a minus but no plus, so a plus is skipped here, except in "+-5", which
    // must fail.
    if (*begin == '+' && end - begin > 1 && begin[1] != '-') begin++;
    int value = 0;
    const auto [stop, error] = std::from_chars(begin, end, value);
    return error == std::errc() && stop == end;
}

// A quicksort with the last key as its pivot. Things with equal keys are drawn in the order in which these very steps
// leave them, so don't change the steps. Whatever is in order already is skipped, and only the shorter side is sorted
// by recursion, which keeps the stack small.
void CRes::sortKeys(std::vector<int>& keys, const std::function<void(int, int)>& exchanged) {
    // Equal keys stay put without a call of exchanged(), so the caller's list keeps in step with
    // the keys.
    const auto exchange = [&](int i, int j) {
        if (keys[size_t(i)] == keys[size_t(j)]) return;
        std::swap(keys[size_t(i)], keys[size_t(j)]);
        exchanged(i, j);
    };
    // {3, 1, 2} with pivot 2 becomes {1, 3, 2}, then {1, 2, 3}, and 1 is returned. The pivot waits
    // at `right` until the end and so stops the scan of a.
    const auto partition = [&](int left, int right) {
        const int pivot = keys[size_t(right)];
        int a = left;
        int b = right;
        while (true) {
            while (keys[size_t(a)] < pivot) a++;
            // b may step just below left, where an earlier pivot, not greater than this one, stops
            // it. At index 0 the test of b does.
            while (b > 0 && keys[size_t(--b)] > pivot) {
            }
            if (a >= b) break;
            exchange(a++, b);
        }
        exchange(a, right);
        return a;
    };
    const auto sort = [&](const auto& again, int left, int right) -> void {
        while (left < right && !std::is_sorted(keys.begin() + left, keys.begin() + right + 1)) {
            const int p = partition(left, right);
            if (p - left < right - p) {
                again(again, left, p - 1);
                left = p + 1;
            } else {
                again(again, p + 1, right);
                right = p - 1;
            }
        }
    };
    sort(sort, 0, int(keys.size()) - 1);
}
