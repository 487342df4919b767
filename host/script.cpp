#include "host/script.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

#include "engine/draw/view.h"
#include "engine/layout/layout.h"
#include "engine/platform/window.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/timeline.h"
#include "game/core/utils.h"
#include "host/find_node.h"
#include "host/run.h"

std::vector<Step>& steps() {
    static std::vector<Step> all;
    return all;
}

void runScript(Words words) {
    for (size_t at = 0; at < words.size();) {
        auto step =
            std::find_if(steps().begin(), steps().end(), [&](auto& s) { return s.word == words[at]; });
        if (step == steps().end()) fail("unknown step " + words[at] + "; --help lists them");
        size_t needed = step->arguments.size();
        if (at + needed >= words.size()) fail(words[at] + " needs " + std::to_string(needed) + " words more");
        step->run(words.subspan(at + 1, needed));
        at += 1 + needed;
    }
}

namespace {
Vec2 placeOf(const std::string& text) {
    float x = 0, y = 0;
    if (std::sscanf(text.c_str(), "%f,%f", &x, &y) == 2) return {x, y};
    Node* node = findShown(Loop::scene(), text);
    if (!node) fail("nothing visible is called " + text);
    return node->toWorld({node->size().width / 2, node->size().height / 2});
}

void tap(Words words) {
    Vec2 point = placeOf(words[0]);
    Input::finger(0, TouchPhase::Began, point);
    play(0.1);
    Input::finger(0, TouchPhase::Ended, point);
    play(0.1);
}

Vec2 s_finger;

void hold(Words words) {
    constexpr int kMoves = 18;
    Vec2 from = placeOf(words[0]);
    s_finger = placeOf(words[1]);
    Input::finger(0, TouchPhase::Began, from);
    for (int i = 1; i <= kMoves; ++i) {
        play(1.0 / 60);
        Input::finger(0, TouchPhase::Moved, from + (s_finger - from) * (float(i) / kMoves));
    }
    play(0.1);
}

void lift(Words) {
    Input::finger(0, TouchPhase::Ended, s_finger);
    play(0.1);
}

void drag(Words words) {
    hold(words);
    lift({});
}

void back(Words) {
    Input::key({Key::Back}, true);
    Input::key({Key::Back}, false);
    play(0.1);
}

void type(Words words) {
    Input::typed(words[0]);
    play(0.1);
}

void shot(Words words) {
    if (!Window::savePicture(words[0])) fail("can't write " + words[0]);
}

void printTree(const Node& node, int depth) {
    std::printf("%*s%s", depth * 2, "", node.name().empty() ? "-" : node.name().c_str());
    if (!node.picture().empty()) std::printf(" [%s]", node.picture().c_str());
    std::printf("  at %g,%g  size %gx%g%s\n", node.position().x, node.position().y, node.size().width,
                node.size().height, node.isVisible() ? "" : "  hidden");
    for (auto& child : node.children()) printTree(*child, depth + 1);
}

void showTree(Words) {
    if (!Loop::scene()) play(0.1);
    printTree(*Loop::scene(), 0);
}

void showLayout(Words words) {
    auto* node = Layout::load(words[0]);
    Size room = View::visibleSize() - node->size();
    if (node->size() == GAME_SIZE)
        cUtils::autoAlignment(node);  // it fills the screen, whatever its shape
    else
        node->setPosition({room.width / 2, room.height / 2});
    auto* timeline = Layout::loadTimeline(words[0]);
    timeline->attachTo(node);
    if (words[1] == "all")
        timeline->playFrom(0, true);
    else if (words[1] != "-")
        timeline->play(words[1], false);
    auto* scene = make<Scene>();
    scene->addChild(node);
    Loop::switchTo(scene);
    play(1.0 / 60);
}

const AddStep s_steps[] = {
    AddStep(
        {"wait", {"SECONDS"}, "lets the game run", [](Words words) { play(std::atof(words[0].c_str())); }}),
    AddStep({"tap",
             {"WHERE"},
             "a finger on a point (400,240, counted from the bottom left) or a node, by name or path "
             "(root/btnPlay)",
             tap}),
    AddStep({"drag", {"FROM", "TO"}, "a finger from one place to another", drag}),
    AddStep({"hold", {"FROM", "TO"}, "the same, and the finger stays there", hold}),
    AddStep({"lift", {}, "until it is lifted", lift}),
    AddStep({"back", {}, "the back key", back}),
    AddStep({"type", {"TEXT"}, "types into the field that was tapped", type}),
    AddStep({"shot", {"FILE.png"}, "saves a picture of the screen", shot}),
    AddStep({"tree", {}, "prints the nodes of the screen", showTree}),
    AddStep({"layout",
             {"PATH", "RANGE"},
             "shows one layout, playing a range of it (- none, all everything)",
             showLayout}),
};
}
