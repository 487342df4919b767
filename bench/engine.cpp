// What the engine costs a tick, with nothing drawn. Goals on one core of the usual machine: actions 0.5 ms,
// timelines 0.4 ms, instantiate 20 µs, events 30 µs.
#include <benchmark/benchmark.h>

#include "engine/layout/layout_reader.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/timeline.h"
#include "engine/services/files.h"

static Scene* newScene() {
    Loop::reset();
    Loop::switchTo(make<Scene>());
    Loop::tick();
    return Loop::scene();
}

static void actions(benchmark::State& state) {
    Scene* scene = newScene();
    for (int i = 0; i < 2000; ++i) {
        if (i % 100 == 0) scene->addChild(make<Node>());
        auto* child = make<Node>();
        int c = i % 100;
        Vec2 home{16.f * (c % 10), 16.f * (c / 10)};
        float way = float(30 + i % 31) / 60;
        child->setPosition(home);
        child->run(
            act::forever(act::sequence({act::moveTo(way, home + Vec2{64, 32}), act::moveTo(way, home)})));
        child->run(act::forever(act::sequence({act::scaleTo(way, 1.5f), act::scaleTo(way, 1)})));
        scene->children().back()->addChild(child);
    }
    Loop::tick();
    for (auto _ : state) Loop::tick();
}
BENCHMARK(actions)->Unit(benchmark::kMillisecond);

static Ref<Animation> rigAnimation() {
    auto animation = makeRef<Animation>();
    animation->lastFrame = 60;
    animation->ranges["loop"] = {0, 60};
    constexpr float kShift[] = {0, 1, 2, 3, 2, 1, 0};
    for (int p = 0; p < 12; ++p) {
        Animation::Track position{"part" + std::to_string(p), Animation::Property::Position, {}};
        Animation::Track rotation = position, scale = position;
        rotation.property = Animation::Property::Rotation;
        scale.property = Animation::Property::Scale;
        for (int k = 0; k < 7; ++k) {
            float s = kShift[k];
            position.keys.push_back({k * 10, Ease::Linear, {16.f * p + 4 * s, 3 * s}});
            rotation.keys.push_back({k * 10, Ease::Linear, {0.1f * s * 57.29578f}});
            scale.keys.push_back({k * 10, Ease::Linear, {1 + 0.1f * s, 1 + 0.1f * s}});
        }
        for (auto* track : {&position, &rotation, &scale}) animation->tracks.push_back(*track);
    }
    return animation;
}

static void timelines(benchmark::State& state) {
    Scene* scene = newScene();
    auto animation = rigAnimation();
    for (int r = 0; r < 200; ++r) {
        auto* rig = make<Node>();
        for (int p = 0; p < 12; ++p) {
            auto* part = make<Node>();
            part->setName("part" + std::to_string(p));
            rig->addChild(part);
        }
        scene->addChild(rig);
        auto* timeline = make<Timeline>(animation);
        timeline->attachTo(rig);
        timeline->playFrames(0, 60, r * 60 / 200, true);
    }
    Loop::tick();
    for (auto _ : state) Loop::tick();
}
BENCHMARK(timelines)->Unit(benchmark::kMillisecond);

static void instantiate(benchmark::State& state) {
    Files::setFolders("build/assets", "build");
    std::string xml = "<layout><node name=\"root\">";
    for (int group = 0; group < 3; ++group) {
        xml += "<node name=\"group" + std::to_string(group) + "\" at=\"5 5\">";
        for (int leaf = 0; leaf < 12; ++leaf) {
            std::string place =
                " name=\"leaf" + std::to_string(leaf) + "\" at=\"" + std::to_string(leaf) + " 7\"";
            if (leaf < 6)
                xml += "<sprite picture=\"ui/button_green.png\"" + place + "/>";
            else if (leaf < 9)
                xml += "<text text=\"Archer\" font=\"fonts/content.ttf\"" + place + "/>";
            else
                xml += "<node" + place + "/>";
        }
        xml += "</node>";
    }
    LayoutFile file = readLayout("bench.csb", xml + "</node></layout>");
    Node* root = file.top->child("root");
    for (auto _ : state) {
        benchmark::DoNotOptimize(root->copy());
        ReleasePool::drain();
    }
}
BENCHMARK(instantiate)->Unit(benchmark::kMicrosecond);

static void events(benchmark::State& state) {
    Scene* scene = newScene();
    std::vector<int64_t> heard(1000);
    for (auto& place : heard) {
        auto* node = make<Node>();
        node->listen("number", [&place](const Event& event) { place = event.number; });
        scene->addChild(node);
    }
    int sent = 0;
    for (auto _ : state) sendEvent("number", ++sent);
    if (heard.back() != sent) state.SkipWithError("not heard");
}
BENCHMARK(events)->Unit(benchmark::kMicrosecond);
