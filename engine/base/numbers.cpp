#include "engine/base/numbers.h"

#include <fast_float/fast_float.h>  // phones' own from_chars knows no fractions

size_t readNumbers(std::string_view text, std::span<float> into) {
    const char *at = text.data(), *end = at + text.size();
    for (size_t i = 0; i < into.size(); ++i) {
        while (at < end && *at == ' ') ++at;
        auto [next, error] = fast_float::from_chars(at, end, into[i]);
        if (error != std::errc()) return i;
        at = next;
    }
    return into.size();
}
