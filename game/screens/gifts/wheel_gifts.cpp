#include "game/screens/gifts/wheel_gifts.h"

#include "game/ui/layout_parts.h"

static void showPicture(Node* layout, const char* part, const std::string& picture) {
    if (Node* icon = showPart(layout, part)) icon->setPicture(picture);
}

// --- A sector

void cWheelGifts::setGifts(int kind, const cUnitContent& content) {
    hideParts(owner(), {"bg", "border", "spr_icon", "gift_icon", "equip"});
    switch (kind) {
        case JACKPOT:
            return showPicture(owner(), "spr_icon", "dialogs/dialog/wheel_gold.png");
        case FREE_SPIN:
            return showPicture(owner(), "spr_icon", "game_play/ui_purr/arrow_wheel.png");
        default:
            return showGift(content);
    }
}

void cWheelGifts::showGift(const cUnitContent& gift) {
    if (gift.getType() == content_material_skill) {
        showPicture(owner(), "border", gift.getBorderIcon());
        showPicture(owner(), "gift_icon", gift.getIconUrl());
    } else if (gift.getType() == content_gem || gift.isUnitEquip()) {
        if (Node* slot = showPart(owner(), "equip")) gift.bindEquipNode(slot);
    } else {
        showPicture(owner(), "spr_icon", gift.getIconUrl());
    }
}

// --- What has been won

void cWheelReward::onAdd() {
    _anim = cNodeAction::create("nodes/wheel_rewards.csb");
    owner()->addComponent(_anim);
    owner()->setVisible(false);
    hideParts(owner(), {"spr_reset"});
    if (Node* place = owner()->find("reward_node")) {
        auto* gift = make<cRaidGiftNode2>();
        place->addComponent(gift);
        _gift = gift;
    }
}

void cWheelReward::showGift(int kind, const cUnitContent& content) {
    bool isFreeSpin = kind == cWheelGifts::FREE_SPIN;
    showPart(owner(), "spr_reset", isFreeSpin);
    showPart(owner(), "reward_node", !isFreeSpin);
    if (!isFreeSpin && _gift) _gift->loadGift(content);
    owner()->setVisible(true);
    _anim->playActionNoLoop("show", [this] {
        owner()->setVisible(false);
        if (auto callback = _callBackEnd) callback();
    });
}

void cWheelReward::setBigWin(bool isBig) {
    cNodeAction::playEffect(showPart(owner(), "fireworks", isBig), "nodes/effect_fireworks.csb", "show");
}
