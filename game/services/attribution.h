// Tells the advertising services how far the players come whom they have brought: one service knows events by
// token, the other by name.
#pragma once

#include <string>

class qmxAdjust {
public:
    static void trackEvent(const std::string& token);
};

class qmxAppflyer {
public:
    static void trackEvent(const std::string& name, const std::string& first, const std::string& second);
    static void trackRevenue(float amount, const std::string& product, const std::string& sku,
                             const std::string& currency);
};
