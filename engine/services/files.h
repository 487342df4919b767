// Files: the assets, to read, and the game's own folder, to write.
#pragma once

#include <cstdint>
#include <string>

#include "engine/services/service.h"

class Files : public Service<Files> {
public:
    // By path relative to the assets; a missing file is empty, and reported once.
    virtual std::string read(const std::string& path) = 0;
    virtual bool exists(const std::string& path) = 0;
    virtual std::string assetPath(const std::string& path) = 0;  // for libraries that open files on their own

    virtual std::string readOwn(const std::string& name) = 0;
    virtual bool writeOwn(const std::string& name, const std::string& content) = 0;  // whole or not at all
    // Over what the file has from there on. It doesn't grow, so that a full disk takes this, too.
    virtual bool writeInto(const std::string& name, size_t place, const std::string& content) = 0;
    virtual std::string ownFolder() = 0;  // ends with "/"
    // When it began here, in seconds since 1970; 0 if the disk can't tell. A phone's backup brings what is in
    // it to another phone, or to a new installation, where it begins again.
    virtual int64_t ownSince() = 0;

    static Files& own();
    static void setFolders(const std::string& assets, const std::string& own);  // before first use
};
