#include "engine/scene/scene.h"

#include "engine/draw/view.h"

Scene::Scene() {
    View::beginScene();
    setSize(View::visibleSize());
}

void Scene::leaveStage() {
    exitTree();
    endAllBelow();
}
