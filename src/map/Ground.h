#pragma once
#include <vector>

// Where one can walk to from a place, and stays on this map.
class Ground {
public:
    Ground(int x, int y);
    // Would the server take whoever stands there to the next map?
    static bool isAtExit(int x, int y);
    bool contains(int x, int y) const;

private:
    std::vector<bool> reached;
};
