// How a received message finds its reader, and the notice that is fetched over HTTP.
#include <gtest/gtest.h>

#include "net/GlobalLogicHandler.h"
#include "net/GlobalMessageHandler.h"
#include "net/Message.h"
#include "net/Net.h"
#include "platform/IKAction.h"
#include "readers/ReadMessenge.h"
#include "tests/support/Wire.h"
#include "ui/GameCanvas.h"

namespace {

// Returns what `work` wrote to stderr. `work` must not throw, or the capture stays open, and only
// one can run at a time.
std::string logOf(const std::function<void()>& work) {
    testing::internal::CaptureStderr();
    work();
    return testing::internal::GetCapturedStderr();
}

TEST(Dispatch, AnOpcodeWithoutAReaderIsOnlyLogged) {
    const auto& handler = *GlobalMessageHandler::gI();
    // The first opcode has a name but no reader, the others have neither.
    for (const int opcode : {102, -98, 127})
        EXPECT_EQ(logOf([&] {
                      receive(opcode, Bytes{1, 2});
                  }),
                  ">>>>>>>>client k co cmd=" + std::to_string(opcode) + "\n");
    // An opcode without a name is given as its number.
    EXPECT_EQ(handler.nameOf(-2), "LOGIN");
    EXPECT_EQ(handler.nameOf(-98), "-98");
}

TEST(Dispatch, AFailingReaderIsNamedAndEndsAlone) {
    // Without this object the reader fails on an empty handle. The failure must end inside
    // `receive`, because an exception would leave `logOf` too.
    GameCanvas::readMess = nullptr;
    EXPECT_EQ(logOf([] { receive(Op::OBJ_MOVE, Bytes{}); }), "OBJ_MOVE: empty handle\n");
}

TEST(Dispatch, ANoticeOfMoreThanTenCharactersIsShownOnce) {
    // Ten characters but 13 bytes in UTF-8, so the limit must count characters. A notice this
    // short is passed over and left in place.
    GameCanvas::infoDisConnect = "Đóng 5 phú";
    EXPECT_EQ(GlobalLogicHandler::takeNoticeOr("standard"), "standard");
    EXPECT_EQ(GameCanvas::infoDisConnect, "Đóng 5 phú");
    GameCanvas::infoDisConnect = "Đóng 5 phút";
    EXPECT_EQ(GlobalLogicHandler::takeNoticeOr("standard"), "Đóng 5 phút");
    EXPECT_EQ(GlobalLogicHandler::takeNoticeOr("standard"), "standard");
}

TEST(Notice, AFailedFetchGivesAnEmptyText) {
    // Keeps each answer, so that a second call or a call to the wrong receiver shows.
    struct Answer : IKAction {
        void perform(const std::string& text) override { texts.push_back(text); }
        std::vector<std::string> texts;
    };
    const auto first = make<Answer>(), second = make<Answer>();
    // Nobody listens at port 1. The second request takes the place of the first.
    EXPECT_NE(logOf([&] {
                  Net::connectHTTP("http://127.0.0.1:1/a", first);
                  Net::connectHTTP("http://127.0.0.1:1/b", second);
              }).find("GET HTTP BUSY"),
              std::string::npos);
    while (second->texts.empty()) Net::update();
    // Exactly one answer, and it is empty. The first receiver is dropped without hearing of the
    // failure.
    EXPECT_EQ(second->texts, std::vector<std::string>{""});
    EXPECT_TRUE(first->texts.empty());
}

}  // namespace
