#include "game/screens/arena/dialog_input_name.h"

#include "engine/widgets/text_field.h"
#include "game/core/data_base.h"
#include "game/core/data_csv.h"
#include "game/core/text.h"
#include "game/rules/player/user_profiler.h"
#include "game/ui/layout_parts.h"
#include "game/ui/messages.h"
#include "game/ui/node_effects.h"

void cDialogInputName::onEnter() {
    cDialog::onEnter();
    setZ(OVER_LESSONS);
    _fieldName = getUI()->find<TextField>("root/lblUserName");
    onPressAlways("root/btnRefesh", [this] { updateNameDefault(true); });
    updateNameDefault(false);
    onPress("root/btnCancel", [this] { hide(); });
    onPressAlways("root/btnConfirm", [this] { confirm(); });
    onPressAlways("root/btnBuy", [this] { buy(); });
    show();
    showPart(getUI(), "root/btnBuy", false);
}

void cDialogInputName::setBuyInput() {
    if (_fieldName) _fieldName->setValue("");
    showPart(getUI(), "root/btnConfirm", false);
    setPartText(getUI(), "root/btnBuy/lblPrice", std::to_string(cUserProfiler::getRenamePrice()));
    showPart(getUI(), "root/btnBuy");
}

void cDialogInputName::updateNameDefault(bool renew) {
    constexpr const char* kSuggestion = "default_player_name";
    cDataSet& misc = *cDataBase::getTable(db_misc);
    std::string name = misc.getString(kSuggestion);
    if (name.empty() || renew) {
        const cSheetData* row = cDataCSV::getSheet(sheet_users).getRandom();
        if (!row) return;
        name = row->toString("Name");
        misc.updateString(kSuggestion, name);
    }
    if (_fieldName) _fieldName->setValue(name);
}

// Others will read it: without blanks around it, and without colour marks.
static std::string cleaned(std::string name) {
    std::erase(name, '#');
    size_t first = name.find_first_not_of(' ');
    return first == name.npos ? "" : name.substr(first, name.find_last_not_of(' ') - first + 1);
}

std::string cDialogInputName::typedName() const {
    std::string name = _fieldName ? cleaned(_fieldName->value()) : "";
    if (name.empty()) cGameUtils::showRefusal(cText::getText(text_main, "txt_input_your_name"));
    return name;
}

void cDialogInputName::confirm() {
    std::string name = typedName();
    if (!name.empty()) {
        player().setPlayerName(name);
        if (auto callback = _callBackName) callback();
    }
    removeFromParent();
}

void cDialogInputName::buy() {
    std::string name = typedName();
    if (name.empty()) return;
    int diamonds = player().getCurDiamond();
    if (!player().buyPlayerName(name)) return;
    if (auto callback = _callBackName) callback();
    int paid = diamonds - player().getCurDiamond();
    if (Node* button = getUI()->find("root/btnBuy"); button && paid > 0)
        cGameUtils::runEffectDiamondReduce(-paid, "diamond", button->worldPosition());
    removeFromParent();
}
