#include "game/battle/view/ig_tips.h"

// TODO: these are still empty.
void cIGTips::onAdd() {}
void cIGTips::showTips(const std::string&, const std::string&) {}
