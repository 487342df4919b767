#include "game/start/game_play.h"

#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/draw/shader.h"
#include "game/battle/arena/dialog_pvp_matching.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/dialog_exit.h"
#include "game/battle/units/tracking_data.h"
#include "game/core/random.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/stage.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/resources_ex.h"
#include "game/ui/scene_system.h"

sGamePlay::sGamePlay() = default;

sGamePlay::~sGamePlay() {
    if (_instance == this) _instance = nullptr;
}

// A layout without this place still gets the battle going.
static Node* place(Node* parent, const char* name) {
    if (auto* found = parent->find(name)) return found;
    auto* made = make<Node>();
    made->setName(name);
    parent->addChild(made);
    return made;
}

static cNodeAction* addEffect(Node* place, const char* url) {
    auto* effect = cNodeAction::create(url);
    place->addComponent(effect);
    return effect;
}

bool sGamePlay::init() {
    constexpr int kCurtainClosed = 30;  // frame of the layout
    cSingleton<cTrackingData>::GetInstance()->clear();
    _instance = this;
    Random::setSeed(int(Clock::unixTime()));
    Dice::setSeed(int(Clock::unixTime()));

    _layoutAction = layouts().createWithURL("scenes/game_play_test.csb");
    Node* ui = _layoutAction->owner();
    addChild(ui);
    cUtils::autoAlignment(this);
    _layoutAction->stop(kCurtainClosed);

    _birdsEffect = addEffect(place(ui, "anim_bird"), "anim/birds/Anim_Clan_BG_Birds.csb");
    _birdsEffect->setVisible(false);
    _startEffect = addEffect(place(ui, "anim_startgame"), "game_play/start_game_effect.csb");
    onBackKey([this] { return pauseByBackKey(); });
    return true;
}

// The field covers what the screen shows beyond the design size. The arena shows more of it, smaller.
static void fitField(Node* field, bool isArena) {
    constexpr float kArenaScale = 0.9f;
    if (isArena) {
        float castle = field->position().x;  // as much room as on the left
        field->setScale(kArenaScale);
        field->setSize((field->size() - Size{castle, 0}) / kArenaScale);
        return;
    }
    Size more = cUtils::getSizeMore();
    field->setSize(field->size() + more);
    field->setPosition(field->position() - cUtils::getPosMore());
}

void sGamePlay::setStage(cStage* stage) {
    _stage = stage;
    Node* frame = place(_layoutAction->owner(), "gameview");
    frame->setScale(0.9f);
    frame->run(act::ease(Ease::SineOut, act::scaleTo(1.5f, 1)));

    Node* field = place(frame, "gameview");
    fitField(field, stage->getModeGame() == cStage::ARENA);

    _gameView = make<cGameView>();
    field->addComponent(_gameView);
    _gameView->_layoutAction = _layoutAction;
    _gameView->startCampaign(stage);
}

static std::string screenName(const cStage& stage) {
    switch (stage.getModeGame()) {
        case cStage::CAMPAIGN:
            return format(SCREEN_NAME[screen_playing_classic], stage.getLocation(), stage.getLevel() + 1);
        case cStage::SPECIAL_MAP: {
            if (!stage.getIsRecord()) return format(SCREEN_NAME[screen_playing_custom], "Challenge");
            int best = cSingleton<cLocationMap>::GetInstance()->getBestEndless(stage.getLocation());
            return format(SCREEN_NAME[screen_playing_custom], format("Endless best:%d", best));
        }
        default:
            return format(SCREEN_NAME[screen_playing_other], "");
    }
}

void sGamePlay::onEnter() {
    if (!_gameView) return cSceneSystem::toLobby();  // nobody has said which battle
    qmxSDKv2::logScreen(screenName(*_stage));
    cSound::playMusic(_gameView->isPVPMode() ? "musics/bgm_1.mp3" : "musics/ig_music_0.mp3", true);
    setUpdating(true);
    _startEffect->playActionNoLoop("hide", [this] { startEffectEnded(); });
}

void sGamePlay::onExit() {
    cSound::stopMusic();
    if (_instance == this) _instance = nullptr;
}

void sGamePlay::update(float seconds) {
    _gameView->onUpdate(seconds);
}

void sGamePlay::startEffectEnded() {
    _startEffect->setVisible(false);
    _birdsEffect->setVisible(true);
    _birdsEffect->playActionNoLoop("show", [this] { _birdsEffect->setVisible(false); });
    if (_gameView->isPVPMode())
        cDialog::createDialog<cDialogPvPMatching>();  // which plays the curtain
    else
        playAnimShow();
}

void sGamePlay::playAnimShow() {
    _gameView->openCurtain();
}

cGameView* sGamePlay::getGameLogic() const {
    return _gameView;
}

bool sGamePlay::pauseByBackKey() {
    if (!_gameView || !_gameView->isPausable()) return false;
    cSound::playClick();
    cDialogExit::pauseBattle();
    return true;
}

void sGamePlay::initShaders() {
    Shader::registerAs("BloomEffect", Shader::fromFiles("", "shaders/example_Mix.fsh"));
}
