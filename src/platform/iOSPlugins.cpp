#include "platform/iOSPlugins.h"

#include "engine/Device.h"
#include "platform/iPhoneSettings.h"
#include "platform/ScaleGUI.h"

int iOSPlugins::Check() {
    if (engine::Device::platform == engine::Device::Ios) return checkCanSendSMS();
    devide = iPhoneSettings::name(iPhoneSettings::generation);
    // Only the names of telephones have an h in the third place. The version of the system is expected after the first
    // ten characters of its name.
    if (devide.size() > 6 && devide[2] == 'h') {
        Myname = engine::Device::systemName();
        return Myname.size() > 10 && (Myname[10] == '2' || Myname[10] == '3') ? 1 : 0;
    }
    // A device with a screen as large as a tablet's is taken for one without a telephone.
    return devide == "Unknown" && ScaleGUI::WIDTH * ScaleGUI::HEIGHT < 1024 * 768 ? 0 : -1;
}

int iOSPlugins::checkCanSendSMS() {
    switch (iPhoneSettings::generation) {
        case iPhoneGeneration::iPhone3GS:
        case iPhoneGeneration::iPhone4:
        case iPhoneGeneration::iPhone4S:
        case iPhoneGeneration::iPhone5:
            return 0;
        default:
            return -1;
    }
}
