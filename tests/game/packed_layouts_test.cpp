#include <gtest/gtest.h>

#include <filesystem>

#include "engine/base/text.h"
#include "engine/draw/picture.h"
#include "engine/layout/layout.h"
#include "engine/scene/timeline.h"
#include "game/core/json.h"
#include "tests/game_folder.h"

// Layouts and units of this project, as tools/pack has left them.
class PackedLayouts : public testing::Test {
protected:
    // Calls back with the asset path of each file below a folder.
    template <class Check>
    static void forEach(const std::string& folder, const std::string& ending, Check check) {
        const std::filesystem::path root = "build/assets";
        for (auto& entry : std::filesystem::recursive_directory_iterator(root / folder))
            if (entry.path().extension() == ending) check(relative(entry.path(), root).string());
    }

    GameFolder folder{"build/assets"};
};

TEST_F(PackedLayouts, LoadWithoutAComplaint) {
    int count = 0;
    forEach("", ".csb", [&](const std::string& path) {
        testing::internal::CaptureStderr();
        Layout::load(path);
        EXPECT_EQ(testing::internal::GetCapturedStderr(), "") << path;
        ++count;
    });
    EXPECT_GT(count, 50);
}

TEST_F(PackedLayouts, OfUnitsHaveWhatTheirCharacterFilesName) {
    int count = 0;
    forEach("jsons/character_package", ".ulo", [&](const std::string& path) {
        SCOPED_TRACE(path);
        ulo::Json character(path);
        std::string layout = character.toString("anim_file");
        Node* figure = Layout::load(layout);
        Timeline* timeline = Layout::loadTimeline(layout);
        for (auto& action : character.at("actions")) {
            std::string range = action.toString("anim");
            EXPECT_TRUE(timeline->hasRange(range)) << range;
            bool isFall = range.ends_with("die") || range == "start_game";
            EXPECT_FALSE(isFall && action.at("frame_call_back").exists()) << range << " would be silent";
            for (auto& frame : action.at("frame_call_back")) {
                EXPECT_GE(frame.toInt(), timeline->startFrame(range)) << range;
                EXPECT_LE(frame.toInt(), timeline->endFrame(range)) << range;
            }
        }
        for (auto& part : character.at("skin")) {
            EXPECT_TRUE(figure->find(part.toString("node")));
            for (int star = 1; star <= 5; ++star)
                EXPECT_TRUE(Pictures::exists(format(part.toString("url"), star))) << part.toString("url");
        }
        ++count;
    });
    EXPECT_GT(count, 30);
}
