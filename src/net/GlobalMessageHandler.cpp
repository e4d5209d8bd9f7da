/*
 * Turns the opcode list into a table of opcode, name and reader, and finds the row of each
 * received message by binary search. A message with a reader is numbered, shown to OnePress and
 * then read by GameCanvas::readMess inside guarded. Connection events go on to the current
 * GlobalLogicHandler.
 */
#include "net/GlobalMessageHandler.h"

#include <algorithm>
#include <iterator>

#include "net/GlobalLogicHandler.h"
#include "net/Message.h"
#include "net/OnePress.h"
#include "platform/mSystem.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"

namespace {

struct Row {
    int8_t command;
    const char* name;
    void (ReadMessenge::*read)(const Ref<Message>& msg);
};

constexpr Row rows[] = {
#define OPCODE(value, name, reader) {value, #name, reader},
#include "net/opcodes.inc"
};

// The binary search needs ascending opcodes, so an entry out of order in opcodes.inc stops the
// build.
static_assert(std::ranges::is_sorted(rows, {}, &Row::command));

const Row* find(int8_t command) {
    const auto row = std::ranges::lower_bound(rows, command, {}, &Row::command);
    // The search gives the first row that is not below the command, which may be a higher opcode
    // or the end.
    return row != std::end(rows) && row->command == command ? row : nullptr;
}

}  // namespace

GlobalMessageHandler::GlobalMessageHandler() : globalLogicHandler(GlobalLogicHandler::gI()) {}

GlobalMessageHandler* GlobalMessageHandler::gI() {
    static ofProgram<GlobalMessageHandler> instance;
    return &instance;
}

void GlobalMessageHandler::onMessage(const Ref<Message>& msg) {
    const Row* row = find(msg->command);
    if (!row || !row->read) return mSystem::outz(">>>>>>>>client k co cmd=" + std::to_string(msg->command));
    static ofProgram<int> received = 0;
    msg->number = ++received;
    OnePress::noteAnswer(*msg);
    guarded(row->name, [&] { ((*GameCanvas::readMess).*row->read)(msg); });
}

void GlobalMessageHandler::onConnectionFail() { globalLogicHandler->onConnectFail(); }

void GlobalMessageHandler::onDisconnected() { globalLogicHandler->onDisconnect(); }
