// What the game makes of a device: its model, its network and its sound.
#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <future>
#include <set>
#include "engine/Audio.h"
#include "engine/Clock.h"
#include "engine/Device.h"
#include "engine/Files.h"
#include "engine/MainThread.h"
#include "game/Main.h"
#include "platform/iOSPlugins.h"
#include "platform/iPhoneSettings.h"
#include "platform/mSound.h"
#include "platform/MyAudioClip.h"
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
        // The launch policy forces a real second thread. A deferred task would run only in get(),
        // and the loop below would wait for it forever.
        auto elsewhere = std::async(std::launch::async, send);
        // The sender on the other thread depends on work done by the main thread, so this one
        // keeps serving requests and updates between short waits. A plain get() here would leave
        // both waiting.
        while (elsewhere.wait_for(std::chrono::milliseconds(1)) != std::future_status::ready) {
            engine::MainThread::runRequestedWork();
            SMS::update();
        }
        EXPECT_EQ(elsewhere.get(), row.sends) << iPhoneSettings::name(row.model) << ", from another thread";
    }
    iPhoneSettings::generation = iPhoneGeneration::Unknown;
    Device::platform = Device::Pc;
}

TEST(Handsets, TheHardwareAddressIsThatOfANetworkInterface) {
    std::set<std::string> known;
    for (const auto& one : std::filesystem::directory_iterator("/sys/class/net")) {
        std::string address;
        std::ifstream(one.path() / "address") >> address;
        // Linux writes an address as "0a:1b:2c:3d:4e:5f", while the game gives "0A1B2C3D4E5F", so
        // both are brought to one form before they are compared.
        std::erase(address, ':');
        std::ranges::transform(address, address.begin(), [](char c) { return char(std::toupper(c)); });
        // An unreadable file leaves an empty text and the loopback interface has zeros only;
        // neither counts as an address. If nothing else is found, the game must return an empty
        // text.
        if (address.find_first_not_of('0') != std::string::npos) known.insert(address);
    }
    const auto found = Main::GetMacAddress();
    EXPECT_TRUE(known.empty() ? found.empty() : known.contains(found)) << found;
}

TEST(Handsets, ASingleSoundPlaysOnceAndKnowsWhen) {
    engine::Resources::open("build/res");
    // The clock stands still at 5000, so the start time of the clip can be compared exactly. It is
    // noted even when the sound file does not exist.
    engine::Clock::set(5000);
    mSound::init(0, 0);
    // This is a tune of more than a minute. A sound of a tenth of a second could be over before the next line.
    for (const auto& [name, sounds] : {std::pair{"res/sound/m5", true}, {"res/sound/none", false}}) {
        const auto clip = make<MyAudioClip>(name);
        clip->Play();
        EXPECT_EQ(mSound::player->isPlaying(), sounds) << name;
        EXPECT_EQ(clip->timeStart, 5000);
        EXPECT_FALSE(clip->isPlaying());
        // Without this the long tune would still be playing when the missing sound is tried, and
        // the player would seem to play that one.
        mSound::stopSoundAll();
    }
    mSound::close();
    engine::Clock::release();
}

}  // namespace
