/*
 * Passes on only the exception's text, without the place where it was caught.
 */
#include "platform/Out.h"

#include "engine/Log.h"

void Out::printError(const std::exception& error) { engine::logUnlessRepeated(error.what()); }
