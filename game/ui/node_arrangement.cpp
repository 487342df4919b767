#include "game/ui/node_arrangement.h"

#include <algorithm>
#include <cmath>

#include "engine/widgets/scroll_view.h"

static int visibleHeight(const Node& node) {
    int height = 0;
    for (auto& child : node.children())
        if (child->isVisible()) height += int(child->size().height);
    return height;
}

void cGameUtils::reArrangeHorizontal(Node* node, Vec2 start, int extraWidth, int spacing) {
    auto& children = node->children();
    float scale = children.size() > 1 ? children[0]->scale() : 0;
    float x = start.x;
    for (auto& child : children) {
        if (!child->isVisible()) continue;
        child->setPosition({x, start.y});
        x += std::trunc(scale * child->size().width + float(spacing));
    }
    if (auto* view = dynamic_cast<ScrollView*>(node))
        view->setInnerSize({float(extraWidth) + x - start.x, view->innerSize().height});
}

void cGameUtils::reArrangeVertical(ScrollView* view, Vec2 start, Size extra) {
    view->setInnerSize({view->innerSize().width, std::trunc(extra.height + float(visibleHeight(*view)))});
    float y = 0;
    auto& children = view->children();
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        if (!(*child)->isVisible()) continue;
        (*child)->setPosition({start.x, y});
        y += std::trunc((*child)->size().height);
    }
}

void cGameUtils::reArrangeVertical2(ScrollView* view, Vec2 start, Size extra) {
    float height = std::trunc(std::max(extra.height + float(visibleHeight(*view)), view->size().height));
    view->setInnerSize({view->innerSize().width, height});
    float y = height;
    auto& children = view->children();
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        if (!(*child)->isVisible()) continue;
        y -= std::trunc((*child)->size().height);
        (*child)->setPosition({start.x, y});
    }
}

// In a list that grows with the screen's width; else none.
static int columnsThatFit(const ScrollView& view, float cellWidth) {
    const LayoutMarks* marks = view.layoutMarks();
    return marks && marks->percentWidth && cellWidth > 0 ? int(view.size().width / cellWidth) : 0;
}

// `cells` counts for the height, though hidden children take no place.
static void arrangeGrid(ScrollView* view, int columns, Size extra, int cells, bool scaled) {
    auto sizeOf = [scaled](const Node& node) {
        return scaled ? Size{node.size().width * node.scaleX(), node.size().height * node.scaleY()}
                      : node.size();
    };
    auto& children = view->children();
    columns = std::max(columns, 1);
    Size cell = children.empty() ? Size{} : sizeOf(*children[0]);
    float left = 0;
    if (int fitting = columnsThatFit(*view, cell.width); fitting > columns) {
        columns = fitting;
        left = std::trunc((view->size().width - cell.width * float(columns)) / 2);
    }
    float rows = float((cells + columns - 1) / columns);
    float height = std::trunc(std::max(std::trunc(cell.height * rows + extra.height), view->size().height));
    int place = 0;
    for (auto& child : children) {
        if (!child->isVisible()) continue;
        Size size = sizeOf(*child);
        child->setPosition(
            {left + size.width * float(place % columns), height - size.height * float(place / columns + 1)});
        ++place;
    }
    view->setInnerSize({view->size().width + extra.width, height});
}

void cGameUtils::rearrangeScrollviewHVCenter(ScrollView* view, int columns, Size extra) {
    arrangeGrid(view, columns, extra, int(view->children().size()), false);
}

void cGameUtils::rearrangeScrollviewHVCenter2(ScrollView* view, int columns, Size extra) {
    auto& children = view->children();
    auto visible =
        std::count_if(children.begin(), children.end(), [](auto& child) { return child->isVisible(); });
    arrangeGrid(view, columns, extra, int(visible), true);
}
