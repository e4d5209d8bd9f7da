#pragma once
#include <exception>

struct Out {
    // Writes an error to the game's log.
    static void printError(const std::exception& error);
};
