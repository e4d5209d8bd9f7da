#include "platform/iOSPlugins.h"

#include "engine/Device.h"
#include "platform/iPhoneSettings.h"
#include "platform/ScaleGUI.h"

int iOSPlugins::Check() {
    if (engine::Device::platform == engine::Device::Ios) return checkCanSendSMS();
    devide = iPhoneSettings::name(iPhoneSettings::generation);
    const bool isTelephone = devide.size() > 6 && devide[2] == 'h';  // no other model has an h there
    if (isTelephone) {
        Myname = engine::Device::systemName();
        // Myname[10] is expected to be the first digit of the system's version.
        return Myname.size() > 10 && (Myname[10] == '2' || Myname[10] == '3') ? CAN_SEND_WITH_OLD_SYSTEM : CAN_SEND;
    }
    // An unknown model is taken for a telephone if its screen is smaller than a tablet's.
    return devide == "Unknown" && ScaleGUI::WIDTH * ScaleGUI::HEIGHT < 1024 * 768 ? CAN_SEND : CANNOT_SEND;
}

int iOSPlugins::checkCanSendSMS() {
    switch (iPhoneSettings::generation) {
        case iPhoneGeneration::iPhone3GS:
        case iPhoneGeneration::iPhone4:
        case iPhoneGeneration::iPhone4S:
        case iPhoneGeneration::iPhone5:
            return CAN_SEND;
        default:
            return CANNOT_SEND;
    }
}
