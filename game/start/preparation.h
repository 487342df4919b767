// Loads what the next scene shows first, while another one is still on the screen: its layouts one a tick,
// and their pictures on other threads. As a child of that scene, it keeps them for what appears later.
#pragma once

#include <string>
#include <vector>

#include "engine/draw/texture.h"
#include "engine/scene/node.h"

class cStage;

class Preparation : public Node {
public:
    static Preparation* forSplash();
    static Preparation* forLobby();
    static Preparation* forBattle(const cStage& stage);
    Preparation() { setUpdating(true); }

    void update(float seconds) override;

private:
    void addUnit(const std::string& id);
    void addPicture(const std::string& name);
    void addPicturesBelow(const Node& node);

    std::vector<std::string> _layouts;  // still to be read
    std::vector<Ref<Texture>> _textures;
};
