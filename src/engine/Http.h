#pragma once
#include <memory>
#include <string>

namespace engine {

// Fetches a short text from the web while the game goes on. When the object is dropped, the transfer ends.
class Http {
public:
    // Starts a transfer. It fails when the address, or a redirection, is neither http nor https, when the answer has
    // more than 4096 bytes, or after 20 seconds.
    static std::shared_ptr<Http> get(const std::string& url);
    virtual ~Http() = default;
    // Moves the transfer on, so it must be called again and again until it returns true.
    virtual bool pollDone() = 0;
    // Returns the answer once pollDone() is true; "" after a failure.
    virtual std::string text() const = 0;
};

// Shows a page in the device's browser. Returns false when no browser starts or the address is neither http nor https.
bool openUrl(const std::string& url);

}  // namespace engine
