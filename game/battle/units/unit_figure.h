// Who a unit is, and what is seen of it: its rig, and the bars, marks and colours around that. Castles and
// totems have none of these: what asks for one must take a null.
#pragma once

#include <string>
#include <string_view>
#include <unordered_map>

#include "game/battle/units/field_body.h"
#include "game/rules/army/hero_info.h"
#include "game/ui/colours.h"

class cArmyData;
class cBarBlood;
class cCharacterObj;
class cEffectBuff;
class cNodeAction;
class Shader;
class Sprite;

class UnitFigure : public FieldBody {
public:
    UnitFigure();
    ~UnitFigure() override;

    // --- Who it is
    const cHeroInfo& getInfo() const { return _info; }
    void setHeroInfo(const cHeroInfo& info) { _info = info; }  // reloads nothing
    const std::string& getHeroID() const { return _info.id; }
    const std::string& getHeroVariant() const { return _info.variant; }
    int getTeam() const { return _info.team; }
    int getStar() const { return _info.star; }
    const cArmyData* getArmyData() const { return _army; }
    bool isOrc() const;  // of an enemy army, whatever its team

    // --- Its parts
    cCharacterObj* getAnim() const;
    Node* getMarker(std::string_view name) const;  // a point of its rig
    Node* getWeapon() const { return _weapon; }
    Node* getHeroMarker() const { return _heroMarker; }  // above the rig
    Node* getNodeShadow() const { return _shadow; }
    Node* getNodeStatus() const { return _status; }
    cBarBlood* getBarBlood() const;
    cEffectBuff* getEffectBuff() const;
    float getTall() const override;  // with its ears

    // --- The way it faces
    void checkDirect(Vec2 direction);
    void checkDirect(const Node* other) { checkDirect(other->position() - position()); }
    void turnRight() { checkDirect(Vec2{1, 0}); }
    void turnLeft() { checkDirect(Vec2{-1, 0}); }
    bool isTurnRight() const;

    // --- Movements outside its behaviours
    void playIdle();
    void playCelebrity();
    void runActionScale();
    void fadeTo();

    // --- What is shown on it
    void setVisibleRender(bool visible);  // the figure with all that is around it
    void setColorMask(Color color);       // mixed into its own; alpha 0 for none
    void addAnimGetHit(Vec2 direction, const std::string& layout);
    void playEffectLightingHit(const std::string& name, const std::string& layout);
    void addEffectLight();

    // --- Around it
    void setFocus(bool show, bool red);
    void setVisibleTopBar(bool visible);
    void hideTopBar();  // shrinks away
    void hideSpecialUI();

protected:
    void initRenderTemplate();
    void createRender();
    void showGrade();
    void resetTopBar();
    void playHealEffect();

    cHeroInfo _info{"-1", 0};
    const cArmyData* _army = nullptr;
    Weak<cCharacterObj> _anim;
    Weak<cNodeAction> _template;

private:
    void initStatus();
    Node* gradeToShow() const;
    void wearOwnCloth();

    Weak<cNodeAction> _teamFlag, _mergeArrow, _healEffect;
    Weak<cBarBlood> _barBlood;
    Weak<cEffectBuff> _effectBuff;
    Weak<Node> _heroMarker, _shadow, _status, _weapon, _gradeEnemy;
    Weak<Sprite> _grade;
    std::unordered_map<std::string, Weak<cNodeAction>> _hitEffects;  // by layout, played again and again
    Ref<Shader> _tint;
    Color _colorMask = colours::kNothing;
    bool _isTurnRight = true;
};
