#pragma once
#include <exception>
#include <string>

struct Out {
    // Writes an error to the game's log.
    static void printError(const std::exception& error);
    static void printError(const std::string& error);
};
