// A gift of the season event on its list: the materials that it takes, and how long it can be had.
#pragma once

#include "engine/scene/node.h"
#include "game/rules/season/event_season_obj.h"

class cEventSeasonNode : public Component {
public:
    static cEventSeasonNode* createNode(Ref<cEventSeasonObj> gift);  // on a node of its own, for the caller

    explicit cEventSeasonNode(Ref<cEventSeasonObj> gift) : _gift(std::move(gift)) {}
    void onAdd() override;
    void loadStats();

private:
    void countDown();
    void showMaterial(int slot, const cUnitContent& material);
    void showGift();
    void buyMissing(const cUnitContent& material);
    void claim();

    Ref<cEventSeasonObj> _gift;
};
