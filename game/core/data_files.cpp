/*
 * Reads files as they are or unscrambled; text that doesn't decode comes back empty, like a
 * missing file.
 */
#include "game/core/data_files.h"

#include "engine/services/files.h"
#include "game/core/base64.h"

std::string ulo::Files::getTextFromFile(const std::string& path) {
    return ::Files::get().read(path);
}

std::string ulo::Files::getUloFromFile(const std::string& path) {
    std::string text = getTextFromFile(path);
    // Works in place; a stored T becomes A.
    caesar_cipher(text.begin(), text.end(), text.begin(), kShift);
    return decodeBase64(text).value_or("");
}
