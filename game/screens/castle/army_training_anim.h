// Brings the training ground on the lobby's map to life: the cats that train practise there, and a badge
// tells when one is ready, or when nobody trains.
#pragma once

#include "engine/scene/node.h"

class cArmyTrainingAnim : public Component {
public:
    void refesh();  // to what is saved

    void onAdd() override;

private:
    void watch();

    int _ready = 0;  // cats that have been shown so
};
