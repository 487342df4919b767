#include "engine/base/log.h"

#include <cstdio>
#include <mutex>
#include <unordered_set>

static std::mutex s_lock;  // services log from their own threads

void writeLog(std::string_view level, const std::string& line) {
    std::lock_guard guard(s_lock);
    std::fprintf(stderr, "%.*s: %s\n", int(level.size()), level.data(), line.c_str());
}

bool isFirstLog(const std::string& line) {
    static std::unordered_set<std::string> seen;
    std::lock_guard guard(s_lock);
    return seen.insert(line).second;
}
