#include "game/battle/hud/ui_game.h"

#include "engine/base/text.h"
#include "engine/widgets/image_view.h"
#include "engine/widgets/sprite.h"
#include "engine/widgets/text.h"
#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/dialog_exit.h"
#include "game/battle/hud/dialog_surrender.h"
#include "game/battle/hud/ig_tips.h"
#include "game/battle/hud/pvp_time_left.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/ui/fly_obj_effect.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

// --- Its widgets

static cNodeAction* addHiddenEffect(Node* root, const char* place, const char* layout) {
    Node* node = root->find(place);
    if (!node) return nullptr;
    auto* effect = layouts().createWithURL(layout);
    node->addChild(effect->owner());
    effect->setVisible(false);
    return effect;
}

void cUIGame::init(Node* root) {
    _root = root;
    _background = root->find<ImageView>("gameview/bg");
    if (_background) cUtils::expandScaleBG(_background, _background->size());
    _lblStage = root->find<Text>("node_spawn_timeline/lblStage");
    _zoneWarning = root->find("warning_zone");
    _zoneWarningRight = root->find("gameview/warning_zone_right");
    _manaNode = root->find("bot_bar/mana_node");
    _bossWarning = addHiddenEffect(root, "anim_warning", "nodes/warning_boss.csb");
    if (Node* box = root->find("tip_trash")) box->addComponent(_tips = make<cIGTips>());
    if (Node* banner = root->find("pvp_time_left")) _timeLeft = banner->obtain<cPvPTimeLeft>();

    static constexpr const char* kHidden[] = {
        "warning_army", "btnSurrender", "node_spawn_timeline",
        "node_wave",    "warning_zone", "gameview/warning_zone_right",
    };
    for (const char* name : kHidden)
        if (Node* node = root->find(name)) node->setVisible(false);
    wireButtons();
}

void cUIGame::wireButtons() {
    _btnSurrender = _root->find<Widget>("btnSurrender");
    _btnMenu = _root->find<Widget>("btnIGM");
    if (_btnMenu) {
        _btnMenu->onClick([] {
            if (!battle().isPausable()) return;
            cSound::playClick();
            cDialogExit::pauseBattle();
        });
    }
    if (_btnSurrender) {
        _btnSurrender->onClick([] {
            cSound::playClick();
            cDialog::createDialog<cDialogSurrender>()->_callBackConfirm = [] {
                if (auto* battle = cGameView::_gameViewInstance) battle->endGame(cGameView::LOST, true);
            };
        });
    }
}

// --- The stage and its waves

void cUIGame::updateStage(int location, int level) {
    if (_lblStage)
        _lblStage->setText(format(cText::getText(text_main, "txt_stage_arg"), location, level + 1));
}

void cUIGame::updateRound(int round, int rounds) {
    showWave(format(cText::getText(text_main, "wave_round"), round, rounds));
}

void cUIGame::updateWave(int wave) {
    showWave(format(cText::getText(text_main, "wave"), wave));
}

void cUIGame::showWave(const std::string& text) {
    if (!_btnMenu) return;
    setPartText(_btnMenu, "lblCurNum", text);
    showPart(_btnMenu, "lblCurNum");
}

// --- Warnings

void cUIGame::playAfter(const Weak<cNodeAction>& other, std::function<void()> play) {
    constexpr float kOften = 0.1f;
    if (battle().isEndGame()) return;
    bool isOtherSeen = other && other->isVisible();
    if (!isOtherSeen && !battle().isPause()) return play();
    _root->run(act::sequence({act::delay(kOften), act::call([=, this] { playAfter(other, play); })}));
}

void cUIGame::showWarning() {
    if (!_bossWarning || battle().isChallengeMode()) return;
    playAfter(_lastRoundWarning, [this] { playBossWarning(); });
}

void cUIGame::playBossWarning() {
    constexpr float kShown = 2;
    cSound::playSFX("sounds/sfx_warning.mp3");
    Weak<cNodeAction> warning = _bossWarning;
    auto hide = [warning] { warning->playActionNoLoop("hide", [warning] { warning->setVisible(false); }); };
    warning->setVisible(true);
    warning->playActionNoLoop("show", [warning, hide] {
        warning->playActionNoLoop("idle");
        warning->owner()->run(act::sequence({act::delay(kShown), act::call(hide)}));
    });
}

void cUIGame::showFinalWave() {
    playAfter(_bossWarning, [this] { playLastRoundWarning(); });
}

void cUIGame::playLastRoundWarning() {
    cSound::playSFX("sounds/zeb_sfx_ingame_wave_notice.mp3");
    _lastRoundWarning = layouts().createWithURL("nodes/warning_last_round.csb");
    _root->addChild(_lastRoundWarning->owner(), kOverDialogs);
    if (Node* place = _root->find("anim_warning")) _lastRoundWarning->setPosition(place->position());
    _lastRoundWarning->setAutoHide(0);
}

// --- Where cards may be dropped

static void showFully(Node* zone) {
    zone->stopAllActions();
    zone->setOpacity(255);
    zone->setVisible(true);
}

static void fadeAway(Node* zone) {
    zone->run(act::sequence({act::fadeTo(1, 0), act::hide()}));
}

void cUIGame::showWarningZone() {
    if (!_zoneWarning) return;
    showFully(_zoneWarning);
    fadeAway(_zoneWarning);
}

void cUIGame::checkShowWarningZoneRight(Vec2 point) {
    auto& view = battle();
    if (!view.isPVPMode() || !_zoneWarningRight || _zoneWarningRight->isVisible()) return;
    if (view.isInGameView(point)) showFully(_zoneWarningRight);
}

void cUIGame::hideWarningZoneRight() {
    if (_zoneWarningRight) fadeAway(_zoneWarningRight);
}

// --- The rest

void cUIGame::showTipTrash(int seconds) {
    if (!_tips) return;
    _tips->showTips(cText::getText(text_main, "txt_title_tip_trash"),
                    format(cText::getText(text_main, "txt_content_tip_trash"), seconds));
}

void cUIGame::runEffectBonusMana(int count, Vec2 from, std::function<void()> onDone) {
    auto* flight = make<cFlyObjEffect>();
    _root->addChild(flight, kOverDialogs);
    flight->_createIcon = [] {
        auto* icon = Sprite::create("game_play/ui_purr/army/ic_mana.png");
        icon->setScale(0.49f);
        return icon;
    };
    Vec2 to = _manaNode ? _manaNode->toWorld({}) : Vec2{};
    flight->generateNodesMana(count, flight->toNode(from), flight->toNode(to), std::move(onDone));
}

void cUIGame::playScaleOut() {
    if (Node* frame = _root->find("gameview")) frame->run(act::ease(Ease::SineOut, act::scaleTo(1.5f, 0.9f)));
}
