// `./play cards`: every army as the lobby shows it, with card, border, class icon, name and figure.
#include "engine/draw/picture.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "game/rules/army/data_balance.h"
#include "host/gallery.h"
#include "host/run.h"
#include "host/script.h"
#include "host/start.h"

static void addCard(Node& screen, const cArmyData& army, int star, Vec2 at) {
    addPicture(screen, army.getBorder(), at, 58);
    addPicture(screen, army.getIconPromote(star, army.getRandomVariant()), at, 50);
    addPicture(screen, army.getClassTypeIcon(), at + Vec2{-24, 32}, 20);
    addLabel(screen, army.getName(), at + Vec2{24, -48})->setFontSize(12);
    if (!army.getRenderData().character->exists()) return;
    Node* figure = army.getAnim(star);
    figure->setPosition(at + Vec2{52, -28});
    figure->setScale(0.2f);
    screen.addChild(figure);
}

static void showCards(Words words) {
    awaitStart();
    Pictures::loadSheet("icons/promotion/promotions.plist");
    auto* scene = make<Scene>();
    int place = 0;
    for (auto* list : {&armies()._listArmy, &armies()._listSpirit}) {
        for (const std::string& id : *list) {
            addCard(*scene, *armies().getArmy(id), std::atoi(words[0].c_str()),
                    {36.f + float(place % 7) * 113, 410.f - float(place / 7) * 150});
            ++place;
        }
    }
    Loop::switchTo(scene);
    play(1.0 / 60);
}

static const AddStep s_step({"cards", {"STARS"}, "shows the card of every army", showCards});
