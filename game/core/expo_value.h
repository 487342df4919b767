// A value that grows with a level, as the tables write it: "100", "50+10^1.5", "10-2", "2^2".
#pragma once

#include <string>
#include <string_view>
#include <vector>

class cExpoValue {
public:
    cExpoValue() = default;
    explicit cExpoValue(std::string_view text) { setValue(text); }

    // Parts that the text doesn't name stay as they were; an empty text changes nothing.
    void setValue(std::string_view text);

    float getValue(int x) const;    // c + (b·x)^p, also for the minus forms: their b is negative
    float getValueUp(int x) const;  // with b·x rounded up
    float getValue() const;         // at the stored level
    float getConstant() const { return _c; }
    float getIncrease() const { return _b; }

    const std::string& getValueStr() const { return _valueStr; }
    void setValueStr(std::string text) { _valueStr = std::move(text); }

private:
    void setTerm(const std::vector<std::string>& pieces, float sign);
    float valueOf(float base) const;

    float _c = 0, _b = 0, _p = 1;
    float _level = 0;
    std::string _valueStr;
};
