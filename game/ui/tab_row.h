// The tabs of a page, one of which is chosen: only that one shows its "tab_sel".
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/object.h"

class Node;

class TabRow {
public:
    void init(Node& page, const std::vector<std::string>& paths, std::function<void(int tab)> tapped);
    bool choose(int tab);  // false when it was chosen already
    int chosen() const { return _chosen; }
    Node* tab(int index) const;  // null where the layout lacks it

private:
    void mark(int tab, bool isChosen);

    std::vector<Weak<Node>> _tabs;
    int _chosen = -1;
};
