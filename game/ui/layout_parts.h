// What the parts of a layout show, by path. A part that the layout lacks is reported, and all else goes on.
#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

class Node;
class Text;

Node* showPart(Node* layout, std::string_view path,
               bool isShown = true);  // null when it is missing or hidden
void hideParts(Node* layout, std::initializer_list<std::string_view> paths);
void setPartPicture(Node* layout, std::string_view path, const std::string& picture);
void setPartText(Node* layout, std::string_view path, const std::string& text);  // and shows it

// Moves a sign of this width and the text at its right, which begins at its anchor, to a button's middle.
void centerTogether(Node* button, Node* sign, float width, Text* label);

namespace cGameUtils {
inline void localizeNode(Node*) {}  // layouts translate themselves
}
