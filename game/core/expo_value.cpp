#include "game/core/expo_value.h"

#include <cmath>

#include "game/core/utils.h"

static float number(const std::string& text) {
    return cUtils::toFloat(text, -1);
}

void cExpoValue::setValue(std::string_view text) {
    if (text.empty()) return;
    _valueStr = text;
    auto plus = cUtils::split(text, "+"), minus = cUtils::split(text, "-");
    if (minus.size() == 2) {
        setTerm(minus, -1);
    } else if (plus.size() == 2) {
        setTerm(plus, 1);
    } else if (plus.size() == 1 && minus.size() == 1) {
        auto power = cUtils::split(text, "^");
        if (power.size() == 2) {
            _c = 0, _b = number(power[0]), _p = number(power[1]);
        } else {
            _c = number(_valueStr);
        }
    }
}

// The constant, and the term behind the sign: "b" or "b^p".
void cExpoValue::setTerm(const std::vector<std::string>& pieces, float sign) {
    _c = number(pieces[0]);
    auto power = cUtils::split(pieces[1], "^");
    if (power.size() > 2) return;
    _b = sign * number(power[0]);
    if (power.size() == 2) _p = number(power[1]);
}

float cExpoValue::getValue(int x) const {
    return valueOf(_b * float(x));
}

float cExpoValue::getValueUp(int x) const {
    return valueOf(std::ceil(_b * float(x)));
}

float cExpoValue::getValue() const {
    return valueOf(_b * _level);
}

float cExpoValue::valueOf(float base) const {
    if (_b == 0) return _c;
    return _p == 0 ? _c + 1 : _c + std::pow(base, _p);
}
