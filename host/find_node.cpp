#include "host/find_node.h"

#include <algorithm>
#include <vector>

#include "engine/scene/node.h"

static bool endsLike(const Node* node, std::string_view path) {
    while (node) {
        size_t cut = path.rfind('/');
        if (node->name() != path.substr(cut == path.npos ? 0 : cut + 1)) return false;
        if (cut == path.npos) return true;
        path = path.substr(0, cut);
        node = node->parent();
    }
    return false;
}

Node* findShown(Node* from, std::string_view path) {
    if (!from || !from->isVisible()) return nullptr;
    std::vector<Node*> children(from->children().begin(), from->children().end());
    std::stable_sort(children.begin(), children.end(), [](Node* a, Node* b) { return a->z() < b->z(); });
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        if (Node* found = findShown(*child, path)) return found;
    return endsLike(from, path) ? from : nullptr;
}
