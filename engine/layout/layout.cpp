#include "engine/layout/layout.h"

#include <memory>
#include <unordered_map>

#include "engine/base/log.h"
#include "engine/layout/layout_reader.h"
#include "engine/scene/timeline.h"
#include "engine/services/files.h"
#include "engine/widgets/text.h"

namespace {
auto& files() {
    static std::unordered_map<std::string, std::unique_ptr<LayoutFile>> all;
    return all;
}

std::function<std::string(const std::string&)>& translator() {
    static std::function<std::string(const std::string&)> current;
    return current;
}

void translate(Node& node) {
    if (auto* marks = node.layoutMarks(); marks && !marks->textKey.empty())
        if (std::string words = translator()(marks->textKey); !words.empty())
            if (auto* text = dynamic_cast<Text*>(&node)) text->changeWords(words);
    for (auto& child : node.children()) translate(*child);
}
}

const LayoutFile& LayoutFile::get(const std::string& path) {
    auto& file = files()[path];
    if (!file) {
        file = std::make_unique<LayoutFile>();  // known before it is read: a layout may not contain itself
        *file = readLayout(path, Files::get().read(path));
    }
    return *file;
}

namespace Layout {
Node* load(const std::string& path) {
    auto& file = LayoutFile::get(path);
    Node* node = file.top->copy();
    if (file.hasTextKeys && translator()) translate(*node);
    return node;
}

Timeline* loadTimeline(const std::string& path) {
    return make<Timeline>(LayoutFile::get(path).animation);
}

void setTranslator(std::function<std::string(const std::string&)> newTranslator) {
    translator() = std::move(newTranslator);
}

void forgetFiles() {
    files().clear();
}
}
