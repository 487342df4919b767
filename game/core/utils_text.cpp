/*
 * Cuts, expands, joins and shortens text. Splitting, parsing and replacing rest on one cutter that
 * returns views into the caller's text, so those views must not outlive it. The splitter also
 * expands bracketed lists and ranges, calling itself on the text inside the brackets.
 */
#include "game/core/utils.h"

#include <algorithm>

// Gives at least one piece, and keeps empty ones: "a,,b" gives "a", "" and "b". An empty separator
// gives the text whole.
std::vector<std::string_view> cUtils::cut(std::string_view text, std::string_view separator) {
    std::vector<std::string_view> pieces;
    size_t at;
    while (!separator.empty() && (at = text.find(separator)) != text.npos) {
        pieces.push_back(text.substr(0, at));
        text.remove_prefix(at + separator.size());
    }
    pieces.push_back(text);
    return pieces;
}

// A mistyped end must not fill the memory.
static std::vector<int> numbersBetween(int first, int last) {
    // The count is made in 64 bits, since last - first + 1 can overflow an int. An end below the
    // start gives no numbers, and a longer range keeps its first 1000.
    constexpr int64_t kMost = 1000;
    std::vector<int> numbers(size_t(std::clamp<int64_t>(int64_t(last) - first + 1, 0, kMost)));
    for (size_t i = 0; i < numbers.size(); ++i) numbers[i] = first + int(i);
    return numbers;
}

// What "[5,6]" or "[5-8]" stands for; nothing for all else.
static std::vector<std::string> elementsOf(std::string_view piece) {
    size_t open = piece.find('['), close = piece.find(']');
    if (open == piece.npos || close == piece.npos) return {};
    std::string_view inner = piece.substr(open + 1, close > open ? close - open - 1 : piece.npos);

    bool isList = piece.find(',') != piece.npos;
    if (!isList && piece.find('-') == piece.npos) return {};
    auto elements = cUtils::split(inner, isList ? "," : "-");
    cUtils::RemoveSameValueInVector(elements);
    if (isList) return elements;

    int first = cUtils::leadingInt(elements.front());
    // "[5-5]" can come down to one element when repeats are removed, so the end falls back to the
    // start.
    int last = elements.size() > 1 ? cUtils::leadingInt(elements[1]) : first;
    elements.clear();
    // A reversed range keeps its start: "[8-5]" gives 8 alone.
    for (int number : numbersBetween(first, std::max(first, last)))
        elements.push_back(std::to_string(number));
    return elements;
}

std::vector<std::string> cUtils::split(std::string_view text, std::string_view separator) {
    auto pieces = cut(text, separator);
    std::vector<std::string> result;
    result.reserve(pieces.size());
    for (size_t i = 0; i < pieces.size(); ++i) {
        // Brackets are expanded when the number of pieces is a multiple of four; the two pieces
        // before and the one after are repeated for each element. Cut at ":", "a:b:[5,6]:c"
        // becomes a, b, 5, c, a, b, 6, c.
        bool hasNeighbours = i >= 2 && i + 1 < pieces.size();
        auto elements =
            pieces.size() % 4 == 0 && hasNeighbours ? elementsOf(pieces[i]) : std::vector<std::string>();
        if (elements.empty()) {
            result.emplace_back(pieces[i]);
            continue;
        }
        for (size_t k = 0; k < elements.size(); ++k) {
            if (k > 0) result.insert(result.end(), {std::string(pieces[i - 2]), std::string(pieces[i - 1])});
            result.push_back(elements[k]);
            result.emplace_back(pieces[i + 1]);
        }
        // The piece after the brackets was added with each element, so the loop must pass over it.
        ++i;
    }
    return result;
}

// "1,3-5" gives 1, 3, 4, 5. A piece that is neither a number nor a range is skipped.
std::vector<int> cUtils::splitNumberArray(std::string_view text) {
    std::vector<int> numbers;
    for (std::string_view piece : cut(text, ",")) {
        auto ends = cut(piece, "-");
        if (isNumber(piece)) {
            numbers.push_back(leadingInt(piece));
        } else if (ends.size() == 2 && isNumber(ends[0]) && isNumber(ends[1])) {
            auto range = numbersBetween(leadingInt(ends[0]), leadingInt(ends[1]));
            numbers.insert(numbers.end(), range.begin(), range.end());
        }
    }
    return numbers;
}

Vec2 cUtils::getSplitToVec2(std::string_view text) {
    auto pieces = cut(text, ";");
    return pieces.size() == 2 ? Vec2{toFloat(pieces[0], -1), toFloat(pieces[1], -1)} : Vec2();
}

Size cUtils::getSplitToSize(std::string_view text) {
    auto pieces = cut(text, ",");
    return pieces.size() == 2 ? Size{float(toInt(pieces[0], -1)), float(toInt(pieces[1], -1))} : Size();
}

int cUtils::FindSubStringInString(std::string_view text, std::string_view part) {
    // When nothing is found, npos turns into -1.
    return int(text.find(part));
}

// Inserted text is not searched again, so "a" can become "aa". An empty `from` changes nothing.
std::string cUtils::replaceString(std::string_view text, std::string_view from, std::string_view to) {
    auto pieces = cut(text, from);
    std::string result(pieces[0]);
    for (size_t i = 1; i < pieces.size(); ++i) result.append(to).append(pieces[i]);
    return result;
}

// Takes out carriage returns; tab characters stay.
std::string cUtils::removeTab(std::string_view text) {
    return replaceString(text, "\r", "");
}

std::string cUtils::lowerString(std::string_view text) {
    std::string result(text);
    for (char& c : result) {
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    }
    return result;
}

std::string cUtils::cutString(std::string_view text, int maxLength) {
    if (int(text.size()) <= maxLength) return std::string(text);
    // The limit counts bytes, without the dots. "aéb" has 4 bytes; a limit of 2 would cut through
    // the é, so the length drops to 1 and the result is "a...".
    auto length = size_t(std::max(maxLength, 0));
    while (length > 0 && (text[length] & 0xC0) == 0x80) --length;  // never through a letter
    return std::string(text.substr(0, length)) + "...";
}
