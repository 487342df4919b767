// The game's data files. All but plain ".json" files are scrambled: base64 whose letters are moved back by
// kShift places along the alphabet.
#pragma once

#include <string>

namespace ulo {

constexpr int kShift = 7;

namespace Files {
// A missing file is empty.
std::string getTextFromFile(const std::string& path);
std::string getUloFromFile(const std::string& path);  // unscrambled
}

}

// Moves every letter by some places and leaves the rest alone; may write over what it reads.
template <class In, class Out>
Out caesar_cipher(In first, In last, Out out, int shift) {
    shift = (shift % 26 + 26) % 26;
    auto moved = [shift](char c, char a) { return char(a + (c - a + shift) % 26); };
    for (; first != last; ++first, ++out) {
        char c = *first;
        *out = c >= 'a' && c <= 'z' ? moved(c, 'a') : c >= 'A' && c <= 'Z' ? moved(c, 'A') : c;
    }
    return out;
}
