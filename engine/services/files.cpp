#include "engine/services/files.h"

#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <optional>

#include "engine/base/log.h"

namespace fs = std::filesystem;

static std::string assetFolder = "./", writableFolder = "./";

static std::string withSlash(std::string folder) {
    if (!folder.ends_with('/')) folder += '/';
    return folder;
}

void Files::setFolders(const std::string& assets, const std::string& own) {
    assetFolder = withSlash(assets);
    writableFolder = withSlash(own);
    std::error_code error;
    fs::create_directories(writableFolder, error);
}

// Where a name lies in a folder; empty when it leads out of it.
static std::string pathIn(const std::string& folder, const std::string& name) {
    fs::path path = name;
    bool inside = path.is_relative() && std::ranges::find(path, "..") == path.end();
    return inside ? folder + name : "";
}

static std::optional<std::string> contentOf(const std::string& path) {
    std::error_code error;
    auto size = fs::file_size(path, error);
    if (error) return {};
    std::string content(size, '\0');
    if (!std::ifstream(path, std::ios::binary).read(content.data(), std::streamsize(size))) return {};
    return content;
}

// Returns only once the disk has it.
static bool writeThrough(const std::string& path, const std::string& content, const char* mode = "wb",
                         size_t place = 0) {
    FILE* file = std::fopen(path.c_str(), mode);
    if (!file) return false;
    bool written = std::fseek(file, long(place), SEEK_SET) == 0 &&
                   std::fwrite(content.data(), 1, content.size(), file) == content.size() &&
                   std::fflush(file) == 0 && fsync(fileno(file)) == 0;
    return std::fclose(file) == 0 && written;
}

namespace {
class DiskFiles : public Files {
public:
    std::string read(const std::string& path) override {
        auto content = contentOf(assetPath(path));
        if (!content) warnOnce("missing file: %s", path);
        return content.value_or("");
    }

    bool exists(const std::string& path) override {
        std::error_code error;
        return fs::is_regular_file(assetPath(path), error);
    }

    std::string assetPath(const std::string& path) override { return pathIn(assetFolder, path); }

    std::string readOwn(const std::string& name) override {
        return contentOf(pathIn(writableFolder, name)).value_or("");
    }

    bool writeOwn(const std::string& name, const std::string& content) override {
        std::string path = pathIn(writableFolder, name), fresh = path + ".new";
        if (!path.empty() && writeThrough(fresh, content) && std::rename(fresh.c_str(), path.c_str()) == 0)
            return true;
        logWarning("can't write %s", name);
        return false;
    }

    bool writeInto(const std::string& name, size_t place, const std::string& content) override {
        std::string path = pathIn(writableFolder, name);
        return place + content.size() <= readOwn(name).size() && writeThrough(path, content, "r+b", place);
    }

    std::string ownFolder() override { return writableFolder; }

    // No backup can set back when a file itself was last changed, and nothing here changes this one.
    int64_t ownSince() override {
        constexpr const char* kMark = "since";
        struct stat file{};
        auto find = [&] { return stat((writableFolder + kMark).c_str(), &file) == 0; };
        return find() || (writeOwn(kMark, "") && find()) ? int64_t(file.st_ctime) : 0;
    }
};
}

Files& Files::own() {
    static DiskFiles files;
    return files;
}
