#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "platform/handles.h"
#include "platform/IKAction.h"
#include "platform/myReader.h"

class GameCanvas;

// The application: what kind of device it runs on, the canvas, and small services of the device.
class GameMidlet : public Object {
public:
    // Kinds of devices. JAVA is a handset with a keypad.
    static constexpr uint8_t JAVA = 0, ANDROID = 1, PC = 2, IOS = 3, WP = 4, ANDROID_STORE = 5, IOS_STORE = 6;
    inline static ofProgram<uint8_t> DEVICE = ANDROID;
    inline static ofProgram<bool> isPC = false;

    inline static ofProgram<Ref<GameMidlet>> instance;
    inline static ofProgram<Ref<GameCanvas>> gameCanvas;

    inline static ofProgram<Array<std::string>> store_productIds, store_productIds_Eng;
    // Captions of the store's packs of gems.
    inline static ofProgram<Array<std::string>> store_listGems;
    // The device's place on the earth, for servers that ask. Nothing sets it, so both texts are empty.
    inline static ofProgram<std::string> LONG, LAT;
    inline static ofProgram<bool> isTest = false;  // not used
    inline static ofProgram<int> numTest = 0;      // not used

    void create() { initGame(); }
    void initGame();
    // Restarts the game with its first screen, once this tick is over.
    static void restart() { isRestarting = true; }
    static void updateRestart();
    static void destroy();
    static void notifyDestroyed() { destroy(); }

    // Shows a web page in the device's browser; other kinds of addresses are refused.
    static void openUrl(const std::string& url);

    static void saveRMS(const std::string& filename, const Bytes& data);
    static std::optional<Bytes> loadRMS(const std::string& filename);
    static void delRMS(const std::string& name);
    static void delRMS();  // deletes the numbered pictures that the server has sent for this zoom level
    static void delAllRms();

    // Returns `strformat` with {0}, {1}, ... replaced. When that fails, the variant with a list of texts returns
    // "loi ghep chuoi", and the variant with a single text throws.
    static std::string format(const std::string& strformat, const std::string& str);
    static std::string format(const std::string& strformat, const std::vector<std::string>& args);
    // Returns the text from the index `begin` on, but at most `end` - 1 characters. `end` is not an index.
    static std::string SubStr(const std::string& str, int begin, int end);
    static std::string fixString(const std::string& chat) { return chat; }
    static std::string loginPlus() { return ""; }

    // The address of the notice for players who cannot connect.
    static std::string getThongBao();
    // Fetches a notice, which the next dialog about a failed or lost connection shows. Always returns "".
    static std::string connectHTTP(const std::string& url);
    struct connectOk : IKAction {
        void perform(const std::string& text) override;
    };
    static void CheckPerGPS();  // sends the device's place to the server

    // These do nothing.
    static void CheckThanhToan(const std::string& str) {}
    static void loginOk() {}
    static void removeEditText() {}

private:
    inline static ofProgram<bool> isRestarting = false;
};
