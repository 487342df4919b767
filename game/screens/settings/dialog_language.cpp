#include "game/screens/settings/dialog_language.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/widget.h"
#include "game/core/data_base.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/ui/layout_parts.h"
#include "game/ui/widget_touch_state.h"

static constexpr const char* kChosen = "default_lang";

void cDialogLanguage::onEnter() {
    cDialog::onEnter();
    show();
    load();
    if (auto* button = getUI()->find<Widget>("root/btnClose")) {
        button->addComponent(make<cWidgetTouchState>());
        button->onClick([this] {
            cSound::playClick();
            hide();
        });
    }
    if (auto* button = getUI()->find<Widget>("btnConfirm")) button->onClick([this] { confirm(); });
}

Node* cDialogLanguage::mark(int index) const {
    return getUI()->find(format("root/cbLang%d/check", index));
}

void cDialogLanguage::load() {
    for (int i = 0; i < int(cText::LIST_LANG.size()); ++i) {
        if (auto* option = getUI()->find<Widget>(format("root/cbLang%d", i)))
            option->onClick([this, i] {
                cSound::playClick();
                selectLanguage(i);
            });
        if (Node* check = mark(i)) check->setVisible(false);
    }
    auto chosen = std::ranges::find(cText::LIST_LANG, cDataBase::getTable(db_misc)->getString(kChosen),
                                    [](const Language& language) { return std::string(language.code); });
    selectLanguage(chosen == cText::LIST_LANG.end() ? 0 : int(chosen - cText::LIST_LANG.begin()));
}

void cDialogLanguage::selectLanguage(int index) {
    if (Node* before = mark(_curLang)) before->setVisible(false);
    _curLang = index;
    if (Node* check = mark(index)) {
        check->setVisible(true);
        check->stopAllActions();
        check->setScale(0);
        check->run(act::ease(Ease::QuintOut, act::scaleTo(0.5f, 0.8f)));
    }
    setPartText(getUI(), "btnConfirm/lblTitle",
                cText::getTextLang(text_ui, "btn_confirm", cText::LIST_LANG.at(size_t(index)).code));
}

void cDialogLanguage::confirm() {
    if (isHiding()) return;
    cSound::playClick();
    std::string code = cText::LIST_LANG.at(size_t(_curLang)).code;
    cDataBase::getTable(db_misc)->updateString(kChosen, code);
    hide();
    if (auto callback = _callBackSelect) callback(code);
}

void cDialogLanguage::hideClose() {
    showPart(getUI(), "root/btnClose", false);
}
