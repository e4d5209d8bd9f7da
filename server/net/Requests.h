#pragma once
#include <map>
#include <string>
#include <vector>

#include "platform/myReader.h"

namespace server {

// One request of a client, taken apart by the table of layouts in Requests.cpp.
struct Request {
    struct Field {
        std::string name;
        int64_t number = 0;
        std::string text;  // for a text or a block of bytes
        char kind = 'B';   // its letter in the table of layouts
        bool secret = false;
    };

    int connection = 0;  // 1 for the server's first connection
    int opcode = 0;
    std::string name;  // for the log: "LOGIN"; empty for an opcode that no client sends
    Bytes payload;
    std::vector<Field> fields;
    // What does not fit the layout, such as "3 bytes too many". Such a request is logged and not answered.
    std::string fault;

    bool isKnown() const { return !name.empty(); }
    // number() and text() return the first field of that name, or 0 or an empty text if the request has none;
    // numbers() and texts() return all such fields.
    int64_t number(std::string_view field) const;
    std::string text(std::string_view field) const;
    std::vector<int> numbers(std::string_view field) const;
    std::vector<std::string> texts(std::string_view field) const;
    // Returns a line such as "LOGIN type=0 user=*** pass=*** zoom=2", which never shows a secret. The log prints this
    // line. Game::sendFixedAnswer uses it to find the answer in answers.json.
    std::string line() const;
};

Request decode(int opcode, Bytes payload);

}  // namespace server
