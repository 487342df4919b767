#include "game/ui/tab_row.h"

#include <utility>

#include "engine/widgets/widget.h"
#include "game/ui/layout_parts.h"

void TabRow::init(Node& page, const std::vector<std::string>& paths, std::function<void(int)> tapped) {
    for (const std::string& path : paths) {
        int index = int(_tabs.size());
        auto* button = page.find<Widget>(path);
        if (button) button->onClick([tapped, index] { tapped(index); });
        _tabs.emplace_back(button);
        mark(index, false);
    }
}

bool TabRow::choose(int tab) {
    if (tab == _chosen) return false;
    mark(std::exchange(_chosen, tab), false);
    mark(tab, true);
    return true;
}

Node* TabRow::tab(int index) const {
    return index >= 0 && index < int(_tabs.size()) ? _tabs[size_t(index)].get() : nullptr;
}

void TabRow::mark(int index, bool isChosen) {
    if (Node* button = tab(index)) showPart(button, "tab_sel", isChosen);
}
