#pragma once
#include <vector>

// The places to which a hero can walk from a point of the map without leaving the map.
class Ground {
public:
    Ground(int x, int y);
    // Whether a point is so near to an exit that the server may take a hero who stands there to the next map.
    static bool isAtExit(int x, int y);
    bool contains(int x, int y) const;

private:
    std::vector<bool> reached;
};
