/*
 * Turns each call into one message, mostly through send, where the C++ type of an argument fixes
 * its width on the wire. Changing a parameter type or a cast here therefore changes the bytes that
 * the server gets.
 */
#include "net/GlobalService.h"

#include "platform/mGraphics.h"
#include "platform/mSystem.h"

// Requests for data tables, pictures and settings.

GlobalService* GlobalService::gI() {
    static ofProgram<GlobalService> instance;
    return &instance;
}

void GlobalService::get_DATA(int8_t type) {
    send(GET_DATA, type);
    mSystem::outz("getdata=" + std::to_string(type));
}

void GlobalService::GetTemplate(int8_t type, int16_t value) { send(CMD_GET_TEMPLATE, type, value); }

void GlobalService::getDataPart(int16_t index) { send(GET_DATA_PART, index); }

void GlobalService::getDataInfoPotion(int16_t index) { send(GET_DATA_INFO_POTION, index); }

void GlobalService::getDataEffAuto(int16_t id) { send(EFF_AUTO, id); }

void GlobalService::getDataSkillEFf(int8_t type, int16_t id) { send(GET_BYTE_DATA_EFF, type, id); }

// The server numbers the pictures of body parts (`cat` 10000) in two ranges: the first 10,000 from 10000 on, the others
// from 26000 on.
void GlobalService::load_image(int16_t id, int16_t cat) {
    const bool isInSecondRange = cat == 10000 && id >= 10000;
    // For `cat` 10000, id 9999 gives 19999 and id 10000 gives 26000. The sum is an int, and
    // without the cast it would go out as four bytes.
    send(LOAD_IMAGE, int16_t(isInSecondRange ? 26000 + (id - 10000) : cat + id));
}

void GlobalService::Load_Image_New(int8_t type, int16_t id) { send(LOAD_IMAGE_NEW, type, id); }

void GlobalService::Request_Image_Android() { send(REQUEST_IMAGE_ANDROID, int8_t(mGraphics::zoomLevel)); }

void GlobalService::Save_RMS_Server(int8_t type, int8_t id, const std::optional<Bytes>& mdata) {
    writeAndSend(SAVE_RMS, [&](myWriter& out) {
        out.writeByte(type);
        out.writeByte(id);
        // Without `mdata` the message ends after the two bytes, whereas an empty array still sends
        // a length of 0.
        if (!mdata) return;
        // The length is a signed short. The exception must be a length_error, as writeAndSend
        // would still send the first two bytes after another one.
        if (mdata->size() > 32767) throw std::length_error("settings too long to send");
        out.writeShort(int(mdata->size()));
        out.write(*mdata);
    });
}

void GlobalService::Send_Type(int8_t cmd, int8_t type) { send(cmd, type); }

void GlobalService::Send_Type_ID(int8_t cmd, int8_t type, int8_t id) { send(cmd, type, id); }
