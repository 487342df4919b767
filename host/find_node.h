#pragma once

#include <string_view>

class Node;

// The topmost visible node below `from` whose path ends like this: "btnPlay", "root/btnPlay".
Node* findShown(Node* from, std::string_view path);
