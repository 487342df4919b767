#include <cmath>

#include "engine/draw/shader.h"
#include "engine/draw/view.h"
#include "engine/widgets/sprite.h"
#include "game/core/utils.h"

static bool isWide() {
    return View::policy() == FitPolicy::FixedHeight;
}

// --- Screen fitting

void cUtils::checkMultiScreen() {
    Size frame = View::frameSize();
    bool wide = frame.width / GAME_SIZE.width > frame.height / GAME_SIZE.height;
    View::setDesignSize(GAME_SIZE, wide ? FitPolicy::FixedHeight : FitPolicy::FixedWidth);
}

Size cUtils::getSizeMore() {
    Size more = View::visibleSize() - GAME_SIZE;
    return isWide() ? Size{std::trunc(more.width), 0} : Size{0, std::trunc(more.height)};
}

Vec2 cUtils::getPosMore() {
    Size more = getSizeMore();
    return {more.width / 2, more.height / 2};
}

Size cUtils::getSizeExpand() {
    return GAME_SIZE + getSizeMore();
}

static void align(Node& node, const LayoutMarks& marks) {
    Size screen = View::visibleSize();
    if (marks.percentX && isWide())
        node.setX(marks.position.x * screen.width + marks.morePosition.x);
    else if (marks.percentY)
        node.setY(marks.position.y * screen.height + marks.morePosition.y);
    if (marks.percentWidth)
        node.setSize({marks.size.width * screen.width + marks.moreSize.width, node.size().height});
    if (marks.percentHeight)
        node.setSize({node.size().width, marks.size.height * screen.height + marks.moreSize.height});
}

void cUtils::autoAlignment(Node* node) {
    if (!node) return;
    if (auto* marks = node->layoutMarks()) align(*node, *marks);
    for (auto& child : node->children()) autoAlignment(child);
}

void cUtils::expandBackground(Node* node) {
    node->setSize(getSizeExpand());
}

void cUtils::expandBackgroundWidth(Node* node) {
    node->setSize(node->size() + Size{getSizeMore().width, 0});
}

void cUtils::expandScaleBG(Node* node, Size size) {
    Size screen = View::visibleSize();
    float ratio = isWide() ? screen.width / size.width : screen.height / size.height;
    if (ratio > 1) node->setScale(node->scaleX() * ratio, node->scaleY() * ratio);
}

// --- Places of nodes

Vec2 cUtils::getCenterPos() {
    return getPosPercent({50, 50});
}

Vec2 cUtils::getPosPercent(Vec2 percent) {
    Size screen = View::visibleSize();
    return {percent.x / 100 * screen.width, percent.y / 100 * screen.height};
}

void cUtils::setPositionPercent(Node* node, Vec2 percent) {
    node->setPosition(getPosPercent(percent));
}

void cUtils::setPositionPercentRect(Node* node, Vec2 fraction, Rect rect) {
    Size size = rect.size() + getSizeMore();
    node->setPosition(
        {std::trunc(rect.x + size.width * fraction.x), std::trunc(rect.y + size.height * fraction.y)});
}

void cUtils::alignCenter(Node* node, float scale) {
    int sum = 0;
    float cell = 0;
    for (auto& child : node->children()) {
        if (!child->isVisible()) continue;
        cell = child->size().width * (scale == 0 ? child->scale() : scale);
        sum += int(cell);
    }
    float room = node->size().width, shrink = std::min(1.f, room / std::max(float(sum), 1.f));
    float x = std::max(0, int((room - float(sum)) / 2));
    cell *= shrink;
    for (auto& child : node->children()) {
        if (!child->isVisible()) continue;
        float height = child->size().height * child->scale();
        child->setScale(child->scale() * shrink);
        child->setPosition({x, height * (1 - shrink) / 2});
        x += cell;
    }
}

// --- Looks of nodes

void cUtils::setVisibleAll(Node* node, bool visible) {
    for (auto& child : node->children()) child->setVisible(visible);
}

void cUtils::setBright(Node* node, bool bright) {
    node->setGrey(!bright);
}

void cUtils::setGlProgramEffect(Node* node, const std::string& programName) {
    if (auto* sprite = dynamic_cast<Sprite*>(node)) sprite->setShader(Shader::byName(programName));
    for (auto& child : node->children()) setGlProgramEffect(child, programName);
}

void cUtils::setBloom(Node* node, bool on) {
    setGlProgramEffect(node, on ? "BloomEffect" : "");
}
