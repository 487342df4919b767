#include "host/gallery.h"

#include "engine/draw/picture.h"
#include "engine/layout/layout.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "engine/widgets/image_view.h"
#include "game/core/utils.h"
#include "game/rules/screens.h"
#include "game/ui/spare/scroll_view_col.h"
#include "host/run.h"
#include "host/script.h"
#include "host/start.h"

Node* addPicture(Node& stage, const std::string& picture, Vec2 at, float width) {
    auto* image = ImageView::create(picture);
    image->setPosition(at);
    image->setSize(image->size() * (width / image->size().width));
    stage.addChild(image);
    return image;
}

Text* addLabel(Node& stage, const std::string& text, Vec2 at) {
    Text* label = Text::create(text, "fonts/content.ttf", 16);
    label->setAlign(Text::Align::Center, Text::VerticalAlign::Center);
    label->setOutline(Color::fromHex("#2B1B2E"), 1.5f);
    label->setPosition(at);
    stage.addChild(label);
    return label;
}

static void showPage(Node* screen, cScrollViewCol* menu, std::span<const Exhibit> exhibits) {
    Node* stage = screen->find("root/stage");
    auto* sample = screen->find<Widget>("root/sample");
    menu->clear();
    menu->_createItem = [=](int index) {
        const Exhibit& exhibit = exhibits[size_t(index)];
        auto* button = static_cast<Widget*>(sample->copy());
        button->setVisible(true);
        button->setName(exhibit.title);
        button->find<Text>("lblTitle")->setText(exhibit.title);
        button->onClick([stage, show = exhibit.show] {
            stage->removeAllChildren();
            show(*stage);
        });
        return button;
    };
    for (int i = 0; i < int(exhibits.size()); ++i) menu->getByIndex(i);
    menu->reArrange();
    stage->removeAllChildren();
}

void openGallery() {
    Pictures::loadSheet("icons/promotion/promotions.plist");  // as the splash screen does
    Node* screen = Layout::load("host/gallery.csb");
    cUtils::autoAlignment(screen);
    auto* menu = make<cScrollViewCol>();
    screen->find("root/menu")->addComponent(menu);
    menu->load(3, {3, 3}, {98, 41});
    screen->find<Widget>("btnPage1")->onClick([=] { showPage(screen, menu, kUsedExhibits); });
    screen->find<Widget>("btnPage2")->onClick([=] { showPage(screen, menu, kSpareExhibits); });
    screen->find<Widget>("btnPage3")->onClick([=] { showPage(screen, menu, kRewardExhibits); });
    showPage(screen, menu, kUsedExhibits);
    auto* scene = make<Scene>();
    scene->addChild(screen);
    scene->run(act::forever(act::call(&Screens::tellWhatWaits)));  // no lobby will
    Loop::switchTo(scene);
}

static void showGallery(Words) {
    awaitStart();  // which brings the data, and would replace it
    openGallery();
    play(0.1);
}

static const AddStep s_gallery({"gallery", {}, "shows the toolkit's effects and controls", showGallery});
