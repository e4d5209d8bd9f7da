#pragma once
#include <gtest/gtest.h>

#include <cstdio>
#include <sstream>
#include <string>

// Returns the lines "what: why" that guarded() has logged during `work`. For the reader of a message, "what" is the
// name of the opcode.
template <class Work>
std::string errorsOf(Work work) {
    testing::internal::CaptureStderr();
    try {
        work();
    } catch (...) {
        std::fputs(testing::internal::GetCapturedStderr().c_str(), stderr);
        throw;
    }
    std::istringstream log(testing::internal::GetCapturedStderr());
    std::string errors;
    for (std::string line; std::getline(log, line);) {
        const auto colon = line.find(": ");
        if (colon == std::string::npos || colon == 0) continue;
        const auto isMadeOf = [&](const char* letters) { return line.find_first_not_of(letters) == colon; };
        if (isMadeOf("abcdefghijklmnopqrstuvwxyz ,'-") || isMadeOf("ABCDEFGHIJKLMNOPQRSTUVWXYZ_"))
            errors += line + "\n";
    }
    return errors;
}
