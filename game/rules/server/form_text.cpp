#include "game/rules/server/form_text.h"

std::string formValue(std::string_view text) {
    std::string value;
    for (char sign : text) {
        if (sign == '&')
            value += "%26";
        else if (sign == '%')
            value += "%25";
        else if (sign == '+')
            value += "%2B";
        else
            value += sign;
    }
    return value;
}
