// What the game makes of the model of a phone.
#include <gtest/gtest.h>

#include <chrono>
#include <future>

#include "engine/Device.h"
#include "engine/MainThread.h"
#include "platform/iPhoneSettings.h"
#include "platform/SMS.h"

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
    const auto send = [] { return SMS::send("Ahoy", "5550100") >= 0; };
    engine::MainThread::claim();
    for (const auto& row : rows) {
        Device::platform = row.platform;
        iPhoneSettings::generation = row.model;
        EXPECT_EQ(send(), row.sends) << iPhoneSettings::name(row.model);
        auto elsewhere = std::async(std::launch::async, send);
        while (elsewhere.wait_for(std::chrono::milliseconds(1)) != std::future_status::ready) {
            engine::MainThread::serve();
            SMS::update();
        }
        EXPECT_EQ(elsewhere.get(), row.sends) << iPhoneSettings::name(row.model) << ", from another thread";
    }
    iPhoneSettings::generation = iPhoneGeneration::Unknown;
    Device::platform = Device::Pc;
}

}  // namespace
