#include "engine/services/bridge.h"

#include <algorithm>
#include <mutex>
#include <unordered_map>

#include "engine/base/log.h"
#include "engine/base/posted.h"
#include "engine/services/files.h"
#include "engine/services/scripted_bridge.h"
#include "engine/services/settings.h"

static std::string fullName(const std::string& javaClass, const std::string& method,
                            const std::string& signature) {
    return javaClass + "." + method + signature;
}

void ScriptedBridge::answer(const std::string& javaClass, const std::string& method,
                            const std::string& signature, Answer answer) {
    _methods[fullName(javaClass, method, signature)] = std::move(answer);
}

void ScriptedBridge::answer(const std::string& javaClass, const std::string& method,
                            const std::string& signature, BridgeValue value) {
    answer(javaClass, method, signature, [value](auto&) { return value; });
}

std::optional<BridgeValue> ScriptedBridge::call(const std::string& javaClass, const std::string& method,
                                                const std::string& signature,
                                                const std::vector<BridgeValue>& arguments) {
    auto found = _methods.find(fullName(javaClass, method, signature));
    if (found == _methods.end()) return {};
    Answer answer = found->second;  // which may script a new one for itself
    return answer(arguments);
}

static std::unordered_map<std::string, std::function<void(const BridgeInbox::Arguments&)>> listeners;
static bool isHeld = false;

void BridgeInbox::hold(bool on) {
    isHeld = on;
}

static bool tell(const std::string& name, const BridgeInbox::Arguments& arguments) {
    auto listener = listeners[name];  // a copy: it may replace itself
    if (listener) listener(arguments);
    return listener != nullptr;
}

void BridgeInbox::deliver(const std::string& name, Arguments arguments) {
    Posted::add([name, arguments = std::move(arguments)] {
        if (isHeld) return deliver(name, arguments);  // in the next tick
        if (!tell(name, arguments)) warnOnce("nobody listens to the Java side's %s", name);
    });
}

// --- What lies on the disk: of each the name and its texts, and a mark for its end. Behind them is room for
// more, which also holds what a power cut has left of one.

static constexpr const char* kFile = "unheard";
static constexpr char kTextEnd = '\x1F', kEnd = '\x1E', kRoom = '\0';
static std::mutex fileGuard;

static std::string readKept() {
    std::string content = Files::get().readOwn(kFile);
    return content.substr(0, content.rfind(kEnd) + 1);
}

// The file keeps the size that it has, and so the room. On a full disk, too, when all has been heard.
static bool writeKept(std::string entries, size_t room = 0) {
    bool isEmpty = entries.empty();
    entries.resize(std::max(entries.size() + room, Files::get().readOwn(kFile).size()), kRoom);
    return Files::get().writeOwn(kFile, entries) || (isEmpty && Files::get().writeInto(kFile, 0, entries));
}

bool BridgeInbox::makeRoom() {
    constexpr size_t kPayment = 4096;
    std::lock_guard lock(fileGuard);
    std::string entries = readKept();
    return Files::get().readOwn(kFile).size() >= entries.size() + kPayment || writeKept(entries, kPayment);
}

static std::string takePiece(std::string& text, char end) {
    size_t length = text.find(end);
    std::string piece = text.substr(0, length);
    text.erase(0, length == text.npos ? length : length + 1);
    return piece;
}

static bool tellKept(std::string entry) {
    std::string name = takePiece(entry, kTextEnd);
    BridgeInbox::Arguments arguments;
    while (!entry.empty()) arguments.push_back(takePiece(entry, kTextEnd));
    return tell(name, arguments);
}

static void tellAllKept() {
    if (isHeld) return Posted::add(&tellAllKept);
    std::unique_lock lock(fileGuard);
    std::string before = readKept(), left;
    lock.unlock();  // a listener may take its time
    for (std::string entries = before; !entries.empty();)
        if (std::string entry = takePiece(entries, kEnd); !tellKept(entry)) left += entry + kEnd;
    if (left == before || !Settings::get().commitForSure()) return;
    lock.lock();
    writeKept(left + readKept().substr(before.size()));
}

void BridgeInbox::deliverForSure(const std::string& name, const std::vector<std::string>& texts) {
    std::string entry = name + kTextEnd;
    for (const std::string& text : texts) entry += text + kTextEnd;
    entry += kEnd;
    std::unique_lock lock(fileGuard);
    std::string before = readKept();
    bool isKept = Files::get().writeInto(kFile, before.size(), entry) || writeKept(before + entry);
    lock.unlock();
    isKept ? Posted::add(&tellAllKept) : deliver(name, {texts.begin(), texts.end()});
}

void BridgeInbox::listen(const std::string& name, std::function<void(const Arguments&)> callback) {
    listeners[name] = std::move(callback);
    Posted::add(&tellAllKept);
}
