#pragma once
#include <memory>
#include <string>

namespace engine {

// One GET of a short text, fetched in the background while the game goes on. Dropping it ends the fetch.
class Http {
public:
    // Only http and https, also after being sent elsewhere; an answer of more than 4096 bytes is a failure.
    static std::shared_ptr<Http> get(const std::string& url);
    virtual ~Http() = default;
    virtual bool isDone() = 0;
    // The answer once it is done; "" for a failure.
    virtual std::string text() const = 0;
};

// Shows a page in the device's browser. Only http and https; anything else is refused, with false.
bool openUrl(const std::string& url);

}  // namespace engine
