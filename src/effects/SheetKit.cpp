/*
 * Hands out pictures by path from a kept map, creating one only when its entry is still empty.
 */
#include "effects/SheetKit.h"

#include <map>
#include <string>

#include "platform/mImage.h"
#include "platform/spans.h"

namespace {
std::map<std::string, Ref<mImage>>& pictures = spans::kept<std::map<std::string, Ref<mImage>>>(spans::Map);
}  // namespace

const Ref<mImage>& sheetkit::picture(const std::string& path) {
    auto& kept = pictures[path];
    if (!kept) kept = mImage::createImage(path);
    return kept;
}
