#include "engine/base/log.h"

#include <SDL_log.h>

#include <mutex>
#include <unordered_set>

void writeInfo(const std::string& line) {
    SDL_LogInfo(SDL_LOG_CATEGORY_APPLICATION, "%s", line.c_str());
}

void writeWarning(const std::string& line) {
    SDL_LogWarn(SDL_LOG_CATEGORY_APPLICATION, "%s", line.c_str());
}

bool isFirstLog(const std::string& line) {
    static std::mutex lock;  // services log from their own threads
    static std::unordered_set<std::string> seen;
    std::lock_guard guard(lock);
    return seen.insert(line).second;
}
