#include "game/battle/result/dialog_reward_end_game.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/battle/game_view.h"
#include "game/battle/result/dialog_end_game.h"
#include "game/battle/result/game_stats.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/misc.h"
#include "game/rules/shop/reports.h"
#include "game/screens/goods/equip_node.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/services/attribution.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/action_template.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"
#include "game/ui/node_effects.h"
#include "game/ui/scene_system.h"

void cDialogRewardEndGame::onEnter() {
    cDialog::onEnter();
    qmxAdReward::showAdBanner();
    _btnReward = getUI()->find<Widget>("root/btnReward");
    _listGift = getUI()->find("root/list_gift");
    _txtContinue = getUI()->find<Text>("txtContinue");
    if (auto* background = getUI()->find<Widget>("bg")) background->onClick([this] { leave(); });
    if (_btnReward) {
        _btnReward->onClick([this] { watchAd(); });
        setPartText(_btnReward, "lblNum", format("+%d", diamondsForAd()));
        if (Node* badge = _btnReward->find("ads_avail")) badge->addComponent(make<cSkipAdsAvail>());
    }
    show();
    if (!_txtContinue) return;
    cGameUtils::runActionScale(_txtContinue, 0.8f, true, 0.9f);
    _txtContinue->setVisible(false);
}

// --- May an ad follow?

// The maker says from which stage on, and on every how many-th: "3:2".
static bool isStageForAds(int level) {
    std::string rule = qmxSDKv2::getRemoteStr("intertial_ads", "0:1");
    auto parts = cUtils::cut(rule, ":");
    if (parts.size() != 2) return true;
    int64_t beyond = int64_t(level) - cUtils::toInt(parts[0], 0), step = cUtils::toInt(parts[1], 1);
    return beyond == 0 || (beyond > 0 && step != 0 && beyond % step == 0);
}

static std::string placementOfAd(const cGameStats& stats, bool isWin) {
    if (stats.isEndlessMode()) return "end_endless";
    return std::string(stats.isChallengeMode() ? "challenge" : "end_campaign") + (isWin ? "_win" : "_lose");
}

static void reportChanceForAd(const std::string& placement) {
    qmxAppflyer::trackEvent("in_app_advertise", "interstitial", "end_game");
    cGameUtils::trackIAA("interstitial", placement, "ad_shown_interstitial");
}

// --- It opens

void cDialogRewardEndGame::load(cGameStats* stats) {
    constexpr float kGlimpse = 12;  // seconds
    _gameStats = stats;
    _isWin = stats->isWon();
    _isShowInterstitial = !(_isWin && stats->isEndlessMode());
    if (_isShowInterstitial && !cMisc::isRemoveAds()) {
        _isShowInterstitial = isStageForAds(stats->getStage()->getLevel());
        bool isPlayed = _isWin || battle()._timePlayed > kGlimpse;
        if (_isShowInterstitial && isPlayed) reportChanceForAd(placementOfAd(*stats, _isWin));
    }
    playResult();
    popUpRewards();
    if (!_isWin || stats->getStage()->getModeGame() != cStage::CAMPAIGN) hideBtnReward();
    showRewards(stats->_settlement);
}

void cDialogRewardEndGame::playResult() {
    showPart(getUI(), "root/win_decor", _isWin);
    showPart(getUI(), "root/lose_decor", !_isWin);
    showPart(getUI(), "node_win", _isWin);
    showPart(getUI(), "node_lose", !_isWin);
    Node* place = getUI()->find(_isWin ? "node_win" : "node_lose");
    if (!place) return;
    auto* icon = cNodeAction::create(_isWin ? "layers/end_game/anim_win_lose_icon/Win_icon.csb"
                                            : "layers/end_game/anim_win_lose_icon/Lose_icon.csb");
    place->addComponent(icon);
    icon->playActionContinue("show", "idle");
}

void cDialogRewardEndGame::popUpRewards() {
    constexpr float kResultAlone = 1.5f;
    Node* root = getUI()->find("root");
    if (!root) return;
    root->setScale(0);
    root->run(act::sequence({act::delay(kResultAlone), cActionTemplate::createActionShow(1),
                             act::call([this] { askToContinue(); })}));
}

void cDialogRewardEndGame::askToContinue() {
    if (!_txtContinue) return;
    if (_isWin && !_isShowInterstitial) {
        _txtContinue->after(0.75f, "show", [text = _txtContinue] { text->setVisible(true); });
        return;
    }
    _txtContinue->setText(cText::getText(text_ui, "tap_to_continue"));
    _txtContinue->setVisible(true);
}

// --- The row of rewards

static cResultIcon* iconOf(const cUnitContent& gift) {
    if (gift.getType() == content_gem || gift.isUnitEquip()) return cEquipNode::createEquip(gift);
    if (gift.getType() == content_material) return cScrollBookNode::createNode(gift);
    if (gift.getType() != content_material_army) return cMaterialNode::createNode(gift);
    auto* army = cArmyNode::createNode(gift.getId());
    army->setNum(gift._amount);
    return army;
}

static cResultIcon* iconOf(const Settlement::News& news) {
    if (news.kind == Settlement::News::SPELL) return cSpellNode::createNode(news.id);
    return news.kind == Settlement::News::ARMY ? cArmyNode::createNode(news.id) : nullptr;
}

void cDialogRewardEndGame::showRewards(const Settlement& paid) {
    if (paid.gold > 0) addIcon(cNodeMoney::createNode(cUnitContent("money", "gold", paid.gold)));
    if (paid.premiumGold > 0)
        addIcon(cNodeMoney::createNodePremium(cUnitContent("money", "gold", paid.premiumGold)));
    cListUnitContent goods;  // wood may have been dropped, and be the stage's gift as well
    for (auto& [content, amount] : paid.drops) goods._list.emplace_back(format("%s:%d", content, amount));
    for (const std::string& gift : paid.gifts) goods._list.emplace_back(gift);
    goods.makeUnique();
    for (const cUnitContent& content : goods._list) {
        bool isDrop = paid.drops.contains(format("%s:%s", content.getTypeName(), content.getId()));
        addIcon(isDrop ? cNodeMoney::createNode(content) : iconOf(content));
    }
    for (const Settlement::News& news : paid.news)
        if (cResultIcon* icon = iconOf(news)) addIcon(icon);
    if (paid.giftPoints > 0)
        addIcon(cNodeMoney::createNode(cUnitContent("misc", "win_point", paid.giftPoints)));
    if (_listGift) cUtils::alignCenter(_listGift);
    showPart(getUI(), "root", _iconCount > 0);
}

void cDialogRewardEndGame::addIcon(cResultIcon* icon) {
    constexpr float kFirst = 1.8f, kNext = 0.25f;  // seconds
    if (!_listGift) return;
    icon->owner()->setScale(0.8f);
    _listGift->addChild(icon->owner());
    icon->playShow(kFirst + kNext * float(_iconCount++));
}

// --- An ad for a few diamonds

void cDialogRewardEndGame::hideBtnReward() {
    if (_btnReward) _btnReward->setVisible(false);
    if (Node* button = getUI()->find("root/btnClose")) button->setX(0);
}

void cDialogRewardEndGame::watchAd() {
    cGameUtils::watchAd([self = Weak(this)](bool isSkipped) {
        payForAd();
        if (!isSkipped) cGameUtils::trackIAA("ad_reward", "double_gold_reward", "in_app_advertise");
        if (!self) return;
        self->_isShowInterstitial = false;  // one ad is enough
        self->hideBtnReward();
        cGameUtils::afterAd(isSkipped, [self] {
            if (self) self->showDiamonds();
        });
    });
}

void cDialogRewardEndGame::showDiamonds() {
    auto* effect = cGameUtils::createDiamondEffect(diamondsForAd(), "diamond");
    effect->setPosition(toNode(_btnReward->worldPosition()));
    addChild(effect->owner(), 999);
}

// --- On to what follows

void cDialogRewardEndGame::leave() {
    if (!_txtContinue || !_txtContinue->isVisible() || isHiding()) return;
    cSound::playClick();
    if (_gameStats->isChallengeMode()) sLobby::_defaultDialog = sLobby::CHALLENGES;
    qmxAdReward::hideAdBanner();
    if (_gameStats->_settlement.training.empty())
        cSceneSystem::toLobby();
    else
        showArmies();
    hide();
}

void cDialogRewardEndGame::showArmies() {
    if (!cMisc::isRemoveAds() && _isShowInterstitial) qmxAdReward::isDelayShowInter();
    createDialog<cDialogEndGame>()->load(*_gameStats);
}
