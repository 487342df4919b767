// The folder that the game writes to while this lives, and reads its assets from unless told otherwise.
#pragma once

#include "engine/services/files.h"
#include "tests/temp_folder.h"

class GameFolder : public TempFolder {
public:
    explicit GameFolder(const std::string& assets = "") {
        Files::setFolders(assets.empty() ? path : assets, path);
    }
    ~GameFolder() { Files::setFolders(_assetsBefore, _ownBefore); }

private:
    std::string _assetsBefore = Files::own().assetPath(""), _ownBefore = Files::own().ownFolder();
};
