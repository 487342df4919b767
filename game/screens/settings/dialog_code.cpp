#include "game/screens/settings/dialog_code.h"

#include "engine/widgets/text_field.h"
#include "game/core/text.h"
#include "game/rules/server/http_server.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/messages.h"

void cDialogCode::onEnter() {
    cDialog::onEnter();
    _fieldCode = getUI()->find<TextField>("root/lblCode");
    onPressAlways("root/btnConfirm", [this] { send(); });
    onPressAlways("root/btnCancel", [this] { hide(); });
    show();
}

void cDialogCode::send() {
    std::string code = _fieldCode ? _fieldCode->value() : "";
    hide();
    if (code.empty()) return cGameUtils::showRefusal(cText::getText(text_main, "txt_input_your_code"));
    cGameUtils::showWaitingNetwork(WaitsFor::GiftCode);  // until the reply
    cSingleton<cHttpServer>::GetInstance()->requestGiftCode(code);
}
