// What the game makes of the model of a phone.
#include <gtest/gtest.h>

#include "engine/Device.h"
#include "platform/iOSPlugins.h"
#include "platform/iPhoneSettings.h"

namespace {

TEST(Handsets, OnlyTelephonesSendTextMessages) {
    using engine::Device;
    const struct {
        Device::Platform platform;
        iPhoneGeneration model;
        bool sends;
    } rows[] = {
        {Device::Ios, iPhoneGeneration::iPhone4, true},
        {Device::Ios, iPhoneGeneration::iPad2Gen, false},
        {Device::Pc, iPhoneGeneration::iPhone5, true},
        {Device::Pc, iPhoneGeneration::iPodTouch4Gen, false},
    };
    for (const auto& row : rows) {
        Device::platform = row.platform;
        iPhoneSettings::generation = row.model;
        EXPECT_EQ(iOSPlugins::Check() >= 0, row.sends) << iPhoneSettings::name(row.model);
    }
    iPhoneSettings::generation = iPhoneGeneration::Unknown;
}

}  // namespace
