// Assets that a test writes down itself, in place of those on the disk.
#pragma once

#include <map>
#include <string>

#include "engine/layout/layout.h"
#include "engine/services/files.h"
#include "game/core/base64.h"
#include "game/core/data_files.h"

class GivenFiles : public Files {
public:
    std::map<std::string, std::string> files;  // by path; own files, too
    int reads = 0;
    int64_t since = 0;

    ~GivenFiles() override { Layout::forgetFiles(); }  // those that were missing here

    void addScrambled(const std::string& path, const std::string& text) {
        std::string& file = files[path] = encodeBase64(text);
        caesar_cipher(file.begin(), file.end(), file.begin(), -ulo::kShift);
    }

    std::string read(const std::string& path) override {
        ++reads;
        auto found = files.find(path);
        return found == files.end() ? "" : found->second;
    }
    bool exists(const std::string& path) override { return files.contains(path); }
    std::string assetPath(const std::string& path) override { return path; }
    std::string readOwn(const std::string& name) override { return read(name); }
    bool writeOwn(const std::string& name, const std::string& content) override {
        files[name] = content;
        return true;
    }
    bool writeInto(const std::string& name, size_t place, const std::string& content) override {
        bool hasRoom = place + content.size() <= files[name].size();
        if (hasRoom) files[name].replace(place, content.size(), content);
        return hasRoom;
    }
    std::string ownFolder() override { return ""; }
    int64_t ownSince() override { return since; }

private:
    Replace<Files> _inPlace{*this};
};
