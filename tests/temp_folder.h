// A folder of its own for one test.
#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

class TempFolder {
public:
    TempFolder() {
        std::string name = std::filesystem::temp_directory_path() / "test-XXXXXX";
        path = mkdtemp(name.data()) + std::string("/");
    }
    ~TempFolder() { std::filesystem::remove_all(path); }
    TempFolder(const TempFolder&) = delete;

    std::string path;  // ends with "/"
};
