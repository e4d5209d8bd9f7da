/*
 * Fetches short texts over libcurl's multi interface and hands web addresses to the system's
 * browser. Both paths first pass the same address check. A transfer is set up in its constructor,
 * then advances only inside pollDone(), where curl calls take() to collect the bytes. A null
 * `multiHandle` is the shared sign that a transfer is over or was refused, and text() stays empty
 * until then.
 */
#include "engine/Http.h"

#include <curl/curl.h>
#include <SDL_misc.h>

#include <algorithm>

#include "engine/Log.h"

namespace engine {

namespace {

bool isWebAddress(const std::string& url) {
    // Capitals count as small letters: `b | ' '` turns a capital into its small letter.
    const auto begins = [&](std::string_view scheme) {
        return url.size() > scheme.size() &&
               std::equal(scheme.begin(), scheme.end(), url.begin(), [](char a, char b) { return a == (b | ' '); });
    };
    // The cast lets bytes above 127 pass where `char` is signed. Control characters must be
    // refused here, since `| ' '` turns 0x0F into a slash.
    return (begins("http://") || begins("https://")) &&
           std::all_of(url.begin(), url.end(), [](char c) { return uint8_t(c) > ' ' && c != 127 && c != '"'; });
}

// A transfer. Each call of pollDone() moves the transfer on without waiting, so that the game needs no thread for it.
class Transfer : public Http {
public:
    explicit Transfer(const std::string& url) {
        // Runs once per process, before the first handle is made; later transfers reuse the
        // result.
        static const bool ready = curl_global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK;
        if (!ready || !isWebAddress(url)) return;
        multiHandle = curl_multi_init();
        easyHandle = curl_easy_init();
        curl_easy_setopt(easyHandle, CURLOPT_URL, url.c_str());
        curl_easy_setopt(easyHandle, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(easyHandle, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(easyHandle, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(easyHandle, CURLOPT_MAXREDIRS, 5L);
        // Makes an HTTP status of 400 or more a failure, so an error page does not become the
        // answer.
        curl_easy_setopt(easyHandle, CURLOPT_FAILONERROR, 1L);
        curl_easy_setopt(easyHandle, CURLOPT_TIMEOUT, 20L);
        curl_easy_setopt(easyHandle, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(easyHandle, CURLOPT_QUICK_EXIT, 1L);
        curl_easy_setopt(easyHandle, CURLOPT_WRITEDATA, this);
        curl_easy_setopt(easyHandle, CURLOPT_WRITEFUNCTION, take);
        curl_multi_add_handle(multiHandle, easyHandle);
    }
    ~Transfer() override { end(); }

    bool pollDone() override {
        int running = 0;
        if (multiHandle && (curl_multi_perform(multiHandle, &running) != CURLM_OK || running == 0)) {
            int left = 0;
            // The result must be read before end() frees the handles. A failure also drops the
            // part that had already arrived.
            const CURLMsg* message = curl_multi_info_read(multiHandle, &left);
            if (!message || message->data.result != CURLE_OK) answer.clear();
            end();
        }
        return !multiHandle;
    }

    std::string text() const override { return multiHandle ? "" : answer; }

private:
    static size_t take(const char* data, size_t size, size_t count, void* to) {
        auto& self = *static_cast<Transfer*>(to);
        constexpr size_t mostBytes = 4096;
        // Returning fewer bytes than were offered makes curl abort: with 4000 bytes held, 96 more
        // fit, but 97 end the transfer.
        if (self.answer.size() + size * count > mostBytes) return 0;
        self.answer.append(data, size * count);
        return size * count;
    }
    void end() {
        if (!multiHandle) return;
        // The easy handle must leave the multi handle before either is freed.
        curl_multi_remove_handle(multiHandle, easyHandle);
        curl_easy_cleanup(easyHandle);
        curl_multi_cleanup(multiHandle);
        multiHandle = nullptr;
    }

    CURLM* multiHandle = nullptr;
    CURL* easyHandle = nullptr;
    std::string answer;
};

}  // namespace

std::shared_ptr<Http> Http::get(const std::string& url) { return std::make_shared<Transfer>(url); }

bool openUrl(const std::string& url) {
    if (!isWebAddress(url)) {
        log("not a web address, not opened");
        return false;
    }
    // This starts a program with the address as its argument. No shell reads the address, so no command in it is run.
    return SDL_OpenURL(url.c_str()) == 0;
}

}  // namespace engine
