// What the analytics hear of ads and purchases, always with the player's stage.
#pragma once

#include <string>

namespace cGameUtils {
void trackIAA(const std::string& kind, const std::string& placement,
              const std::string& event);  // what an ad was for
void trackIAP(const std::string& product, const std::string& placement);
void trackingFirstPayment();                      // once in a player's life, as the next one
void trackFirstBuyItem(const std::string& item);  // in the shop
}
