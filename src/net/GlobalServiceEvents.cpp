/*
 * Passes the arguments of each call to `send` behind the constant of one message, without checking
 * them and without giving the caller a result. The values follow in the order written here, which
 * is not always that of the parameters: `Archi_Daily` puts `type` before `index`. Some methods
 * share a constant and differ in the values after it, as both forms of `TaiXiu` and `VotBanhChung`
 * do with EVENT.
 */
#include "net/GlobalService.h"
#include "platform/mSystem.h"
#include "readers/ReadMessenge.h"

// Requests of events, wheels, rewards, top-up, arena and bounties.

void GlobalService::Archi_Daily(int8_t index, int8_t type) { send(ARCHI_DAILY, type, index); }

void GlobalService::cmd_Event(int8_t action) {
    send(CMD_EVENT, action);
    // `std::to_string` takes the int8_t as an int, so action 5 is logged as "5" and not as a
    // control character.
    mSystem::outz("Send event=" + std::to_string(action));
}

void GlobalService::Quayso(int8_t action) { send(QUAY_SO, action); }

void GlobalService::Daily_Login(int8_t action) { send(DAILY_LOGIN, action); }

void GlobalService::cmd_TrangTri(int8_t type, int8_t action) { send(TRANG_TRI, type, action); }

void GlobalService::Quay_oc_sen(int8_t action) { send(QUAY_OC_SEN, action); }

void GlobalService::TaiXiu(int8_t type, int8_t action, int32_t tienDatCuoc, int8_t cuaDatCuoc, int8_t isTatTay) {
    mSystem::outz("Tai Xiu >>>>>>>>>>> goilen=" + std::to_string(action) +
                  " tienDatCuoc = " + std::to_string(tienDatCuoc) + " cua = " + std::to_string(cuaDatCuoc));
    send(EVENT, type, action, tienDatCuoc, cuaDatCuoc, isTatTay);
}

void GlobalService::TaiXiu(int8_t type, int8_t action) {
    mSystem::outz("Tai Xiu >>>>>>>>>>> goilen=" + std::to_string(action));
    send(EVENT, type, action);
}

void GlobalService::VotBanhChung(int8_t type, int8_t action, int8_t status) {
    mSystem::outz("Vot banh >>>>>>>>>>> action=" + std::to_string(action) + " status=" + std::to_string(status));
    send(EVENT, type, action, status);
}

void GlobalService::QuayWC(int8_t action) {
    mSystem::outz("vao nao>>>>>>>>>>> goilen=" + std::to_string(action));
    send(QUAY_WC, action);
}

// `id` goes out before `token`, the reverse of the parameters. Both are strings, so the compiler
// would not notice a swap.
void GlobalService::Thanh_Toan(const std::string& token, const std::string& id) { send(STORE_CMD, id, token); }

void GlobalService::PvP(int8_t action) { send(PVP, action); }

void GlobalService::Buy_Gem(const std::string& str1, const std::string& str2) { send(BUY_GEM, str1, str2); }

// The dialog's number is read from `ReadMessenge` at the moment of the call, so it must be set
// before this runs.
void GlobalService::Check_List_Pho_Bang(int8_t type) { send(CHECK_LIST_PHO_BANG, type, ReadMessenge::IDDialogPhoBang); }

void GlobalService::Room_Wanted(int8_t action) { send(ROOM_WANTED, action); }

void GlobalService::Chest_Wanted(int8_t action, int16_t ID) { send(CHEST_WANTED, action, ID); }

void GlobalService::Send_Wanted_Poster(int8_t type, int16_t id) { send(LENH_TRUY_NA, type, id); }

void GlobalService::Send_Wanted_Poster_Action(int8_t type, int16_t id, int8_t action) {
    send(LENH_TRUY_NA, type, id, action);
}

void GlobalService::Send_Nhan_NapTheScr(int8_t type, int8_t id) { send(TICH_LUY_NAP_THE, type, id); }

void GlobalService::Send_Nhan_TichTieuScr(int8_t type, int8_t id) { send(TICH_TIEU, type, id); }

// `cost` is an int16_t and holds at most 32767; a caller's 40000 would arrive here as -25536.
void GlobalService::Send_Nhan_TichLuyCongDon(int8_t type, int16_t cost) { send(TICH_LUY_CONG_DON, type, cost); }
