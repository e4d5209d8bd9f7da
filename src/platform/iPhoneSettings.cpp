/*
 * Turns a device model into a fixed name, which iOSPlugins::Check() reads to tell telephones from
 * other devices.
 */
#include "platform/iPhoneSettings.h"

// The spelling matters to iOSPlugins::Check(), which takes a name for a telephone's if it has more
// than 6 letters and an 'h' as its third: "iPhone3G" passes, "iPad1Gen" does not, and neither does
// "iPhone" with exactly 6. The result is a string literal, so nobody has to free it.
const char* iPhoneSettings::name(iPhoneGeneration generation) {
    switch (generation) {
        case iPhoneGeneration::Unknown:
            return "Unknown";
        case iPhoneGeneration::iPhone:
            return "iPhone";
        case iPhoneGeneration::iPhone3G:
            return "iPhone3G";
        case iPhoneGeneration::iPhone3GS:
            return "iPhone3GS";
        case iPhoneGeneration::iPodTouch1Gen:
            return "iPodTouch1Gen";
        case iPhoneGeneration::iPodTouch2Gen:
            return "iPodTouch2Gen";
        case iPhoneGeneration::iPodTouch3Gen:
            return "iPodTouch3Gen";
        case iPhoneGeneration::iPad1Gen:
            return "iPad1Gen";
        case iPhoneGeneration::iPhone4:
            return "iPhone4";
        case iPhoneGeneration::iPodTouch4Gen:
            return "iPodTouch4Gen";
        case iPhoneGeneration::iPad2Gen:
            return "iPad2Gen";
        case iPhoneGeneration::iPhone4S:
            return "iPhone4S";
        case iPhoneGeneration::iPad3Gen:
            return "iPad3Gen";
        case iPhoneGeneration::iPhone5:
            return "iPhone5";
        case iPhoneGeneration::iPodTouch5Gen:
            return "iPodTouch5Gen";
        case iPhoneGeneration::iPadMini1Gen:
            return "iPadMini1Gen";
        case iPhoneGeneration::iPad4Gen:
            return "iPad4Gen";
        case iPhoneGeneration::iPhoneUnknown:
            return "iPhoneUnknown";
        case iPhoneGeneration::iPadUnknown:
            return "iPadUnknown";
        case iPhoneGeneration::iPodTouchUnknown:
            return "iPodTouchUnknown";
    }
    // Reached only by a number that is not in the enum. Without a `default`, compilers can warn
    // when a new model has no case.
    return "Unknown";
}
