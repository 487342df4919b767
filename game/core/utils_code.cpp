#include <cmath>
#include <numeric>

#include "engine/base/chance.h"
#include "engine/services/files.h"
#include "game/core/base64.h"
#include "game/core/random.h"
#include "game/core/utils.h"

static std::string untilZero(std::string text) {
    text.resize(std::min(text.find('\0'), text.size()));
    return text;
}

std::string cUtils::convertToBase64(std::string_view text) {
    return encodeBase64(text);
}

std::string cUtils::decodeFromBase64(std::string_view text) {
    return untilZero(decodeBase64(text).value_or(""));
}

std::string cUtils::generateUUID() {
    uint8_t bytes[16];
    Chance::fillFromSystem(bytes, sizeof bytes);
    bytes[6] = uint8_t((bytes[6] & 0x0F) | 0x40);  // version 4
    bytes[8] = uint8_t((bytes[8] & 0x3F) | 0x80);  // the usual variant
    std::string text;
    for (size_t i = 0; i < sizeof bytes; ++i) {
        if (i == 4 || i == 6 || i == 8 || i == 10) text += '-';
        text += "0123456789ABCDEF"[bytes[i] >> 4];
        text += "0123456789ABCDEF"[bytes[i] & 15];
    }
    return text;
}

bool cUtils::writeData(const std::string& fileName, std::string_view content) {
    return Files::get().writeOwn(fileName, std::string(content));
}

std::string cUtils::getData(const std::string& fileName) {
    return untilZero(Files::get().readOwn(fileName));
}

int cUtils::getRandomIdx(const std::vector<int>& weights) {
    int64_t total = std::accumulate(weights.begin(), weights.end(), int64_t(0));
    int64_t draw = Random::between(0, int(total - 1));
    for (size_t i = 0; i < weights.size(); ++i) {
        draw -= weights[i];
        if (draw < 0) return int(i);
    }
    return 0;
}

float cUtils::Probability(int ratingA, int ratingB) {
    return float(1 / (1 + std::pow(10, (ratingA - ratingB) / 400.0)));
}

int cUtils::EloRating(float ratingA, float ratingB, int k, bool won) {
    ratingA += 1000;
    float expected = Probability(int(ratingB + 1000), int(ratingA));
    return int(ratingA + float(k) * (float(won) - expected) - 1000);
}
