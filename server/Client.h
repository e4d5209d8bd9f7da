#pragma once
#include <functional>
#include <memory>

#include "platform/myWriter.h"
#include "server/Requests.h"

namespace server {

struct Hero;
struct Account;

// One connection as the game sees it.
class Client {
public:
    virtual ~Client() = default;
    virtual void send(int opcode, const myWriter& message = {}) = 0;
    // Ends the connection when everything sent so far has left.
    virtual void close() = 0;
    // Does it later, if the connection is still there.
    virtual void later(int milliseconds, std::function<void()> work) = 0;

    int id = 0;
    std::shared_ptr<Account> account;  // after the login
    std::shared_ptr<Hero> hero;        // once one is chosen
};

}  // namespace server
