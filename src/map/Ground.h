#pragma once
#include <vector>

// The tiles of the map that one can walk to from a place.
class Ground {
public:
    Ground(int x, int y);
    bool contains(int x, int y) const;

private:
    std::vector<bool> reached;
};
