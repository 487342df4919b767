#include "engine/services/http.h"

#include <curl/curl.h>

#include <algorithm>
#include <atomic>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <memory>
#include <mutex>
#include <thread>
#include <unordered_map>
#include <vector>

#include "engine/base/log.h"
#include "engine/base/posted.h"
#include "engine/base/text.h"

namespace {
// One request on its way. The reply's closure may hold nodes, so it must end on the main thread: there is one
// owner at a time, and the worker only passes it on.
struct Exchange {
    HttpRequest request;
    std::function<void(const HttpReply&)> callback;
    HttpReply reply;
    curl_slist* headers = nullptr;

    ~Exchange() { curl_slist_free_all(headers); }
};
}

static constexpr size_t kLargestBody = 16 << 20;

static size_t takeBody(const char* bytes, size_t, size_t count, Exchange* exchange) {
    std::string& body = exchange->reply.body;
    if (body.size() + count > kLargestBody) return 0;  // ends the exchange with an error
    body.append(bytes, count);
    return count;
}

static std::string readRoots(const std::string& folder) {
    std::string roots, root;
    std::error_code missing;
    for (const auto& file : std::filesystem::directory_iterator(folder, missing))
        if (std::getline(std::ifstream(file.path()), root, '\0')) roots += root + '\n';
    return roots;
}

// Android has a file for each root certificate, by names under which OpenSSL doesn't look for them.
static void trustPhonesRoots(CURL* handle) {
    const char* system = std::getenv("ANDROID_ROOT");
    if (!system) return;
    std::string roots = readRoots("/apex/com.android.conscrypt/cacerts");  // since Android 14
    if (roots.empty()) roots = readRoots(system + std::string("/etc/security/cacerts"));
    if (roots.empty()) return;  // curl would trust nobody
    curl_blob blob{roots.data(), roots.size(), CURL_BLOB_COPY};
    curl_easy_setopt(handle, CURLOPT_CAINFO_BLOB, &blob);
}

static CURL* makeHandle(Exchange& exchange) {
    const HttpRequest& request = exchange.request;
    for (const std::string& header : request.headers)
        exchange.headers = curl_slist_append(exchange.headers, header.c_str());

    CURL* handle = curl_easy_init();
    curl_easy_setopt(handle, CURLOPT_URL, request.url.c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    trustPhonesRoots(handle);
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 5L);
    if (request.url.starts_with("https:")) curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "https");
    curl_easy_setopt(handle, CURLOPT_HTTPHEADER, exchange.headers);
    curl_easy_setopt(handle, CURLOPT_ACCEPT_ENCODING, "");
    curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, std::max(1L, long(request.timeout * 1000)));
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    // Each has its own connection: that of another may have died unnoticed, as phones change their network,
    // or is closed just then, and the request would be sent twice.
    curl_easy_setopt(handle, CURLOPT_FRESH_CONNECT, 1L);
    curl_easy_setopt(handle, CURLOPT_FORBID_REUSE, 1L);
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);  // a name look-up may hang for long without a network
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, takeBody);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, &exchange);
    curl_easy_setopt(handle, CURLOPT_PRIVATE, &exchange);
    if (request.method != "GET") {
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request.body.data());
        if (request.method != "POST") curl_easy_setopt(handle, CURLOPT_CUSTOMREQUEST, request.method.c_str());
    }
    return handle;
}

static void readResult(CURL* handle, CURLcode result, HttpReply& reply) {
    if (result != CURLE_OK) {
        reply.error = curl_easy_strerror(result);
        return;
    }
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    reply.status = int(status);
    reply.ok = status >= 200 && status < 300;
    if (!reply.ok) reply.error = format("status %d", reply.status);
}

namespace {
class CurlHttp : public Http {
public:
    CurlHttp() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        _multi = curl_multi_init();
        _worker = std::thread([this] { work(); });
    }

    ~CurlHttp() override {
        _ending = true;
        curl_multi_wakeup(_multi);
        _worker.join();
        for (auto& [handle, exchange] : _running) release(handle);
        curl_multi_cleanup(_multi);
        curl_global_cleanup();
    }

    void send(HttpRequest request, std::function<void(const HttpReply&)> callback) override {
        auto exchange = std::make_shared<Exchange>();
        exchange->reply.tag = request.tag;
        exchange->request = std::move(request);
        exchange->callback = std::move(callback);
        {
            std::lock_guard lock(_mutex);
            _waiting.push_back(std::move(exchange));
        }
        curl_multi_wakeup(_multi);
    }

private:
    void work() {
        while (!_ending) {
            startWaiting();
            int running;
            curl_multi_perform(_multi, &running);
            int left;
            while (CURLMsg* message = curl_multi_info_read(_multi, &left))
                finish(message->easy_handle, message->data.result);
            curl_multi_poll(_multi, nullptr, 0, 1000, nullptr);
        }
    }

    void startWaiting() {
        std::vector<std::shared_ptr<Exchange>> waiting;
        {
            std::lock_guard lock(_mutex);
            waiting.swap(_waiting);
        }
        for (auto& exchange : waiting) {
            CURL* handle = makeHandle(*exchange);
            curl_multi_add_handle(_multi, handle);
            _running[handle] = std::move(exchange);
        }
    }

    void finish(CURL* handle, CURLcode result) {
        auto exchange = std::move(_running.extract(handle).mapped());
        readResult(handle, result, exchange->reply);
        const std::string& url = exchange->request.url;
        if (!exchange->reply.ok)  // a query may tell who plays
            logWarning("%s: %s", url.substr(0, url.find('?')), exchange->reply.error);
        release(handle);
        Posted::add([exchange = std::move(exchange)] {
            if (exchange->callback) exchange->callback(exchange->reply);
        });
    }

    void release(CURL* handle) {
        curl_multi_remove_handle(_multi, handle);
        curl_easy_cleanup(handle);
    }

    CURLM* _multi;
    std::thread _worker;
    std::atomic<bool> _ending = false;
    std::unordered_map<CURL*, std::shared_ptr<Exchange>> _running;  // the worker's, until it ends
    std::mutex _mutex;
    std::vector<std::shared_ptr<Exchange>> _waiting;
};
}

Http& Http::own() {
    static CurlHttp http;
    return http;
}
