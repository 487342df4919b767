// A stage with one small layout: "figure.csb" has "show" (frames 0 to 10) and "idle" (20 to 30).
#pragma once

#include "engine/layout/layout.h"
#include "game/ui/resources_ex.h"
#include "tests/engine/stage.h"
#include "tests/game/core/given_files.h"

class LayoutStage : public Stage {
protected:
    LayoutStage() {
        Layout::forgetFiles();
        given.files["figure.csb"] =
            R"(<layout><node name="root"><text name="lblContent"/></node><node name="bg"/>
            <timeline frames="30"><range name="show" from="0" to="10"/><range name="idle" from="20" to="30"/>
            <event name="hit" at="5"/></timeline></layout>)";
    }
    ~LayoutStage() override { Layout::forgetFiles(); }

    cNodeAction* addFigure() {
        auto* action = layouts().createWithURL("figure.csb");
        action->addToParent(scene());
        return action;
    }
    auto note(const std::string& word) {
        return [this, word] { log += word + " "; };
    }

    GivenFiles given;
    std::string log;
};
