// Measures how much time the game takes for long texts, also for those with bytes that are no letters.
#include <benchmark/benchmark.h>

#include "engine/App.h"
#include "net/Cmd_Message.h"
#include "net/GlobalMessageHandler.h"
#include "net/Message.h"
#include "platform/mFont.h"
#include "ratio.h"
#include "ui/GameCanvas.h"

namespace {

constexpr size_t length = 32'000;

// Returns a function that reads a message with a long text, and opens and closes the dialog with it.
auto dialogOf(char byte) {
    myWriter out;
    out.writeUTF(std::string(length, byte));
    out.writeShort(20);
    return [payload = out.getData()] {
        GlobalMessageHandler::gI()->onMessage(make<Message>(Cmd_Message::DIALOG_TIME, payload));
        if (!GameCanvas::currentDialog) std::abort();
        GameCanvas::end_Dialog();
        engine::Leaving::destroyAll();
    };
}

// Returns a function that breaks a text of so many letters into lines.
auto lineBreakingOf(size_t letters) {
    return [text = std::string(letters, 'a')] {
        benchmark::DoNotOptimize(mFont::sans_7_white->splitFontArray(text, 180));
    };
}

}  // namespace

bool measureLongTexts() {
    bool good = ratio("a dialog with 32,000 bad bytes / with 32,000 letters", 3, dialogOf('\xFF'), dialogOf('a'));
    good &= ratio("a dialog with 32,000 zero bytes / with 32,000 letters", 3, dialogOf('\0'), dialogOf('a'));
    good &= ratio("breaking 32,000 letters into lines / 4,000", 12, lineBreakingOf(length), lineBreakingOf(length / 8));
    return good;
}
