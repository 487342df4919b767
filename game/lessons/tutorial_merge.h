// The first battle with a new hybrid army: which two cards merge into it, in the hand, and then onto the
// field.
#pragma once

#include "game/lessons/battle_tutorial.h"

class cTutorialMergeAxe : public BattleTutorial {
public:
    cTutorialMergeAxe();
    static constexpr const char* MARK = "ShowTutNewAxe";  // in db_misc: 1 until the lesson has been given

    bool isTrue() const;  // for this player
    void addDialogComponent(Node* screen) override;
    void addTask() override;

protected:
    struct Lesson {
        const char* mark;
        const char *first, *second;  // the cards
        const char* next;            // the one to come, or null for any
        const char* tip[3];          // two armies, and what they become
        const char *mergeText, *placeText;
    };
    explicit cTutorialMergeAxe(const Lesson& lesson) : _lesson(lesson) {}

private:
    void showDialogNewTut() const;

    const Lesson _lesson;
};

class cTutorialMergeSwordCaster : public cTutorialMergeAxe {
public:
    cTutorialMergeSwordCaster();
    static constexpr const char* MARK = "ShowTutNewSwordCaster";
};

class cTutorialMergeSorcerer : public cTutorialMergeAxe {
public:
    cTutorialMergeSorcerer();
    static constexpr const char* MARK = "ShowTutNewSorcerer";
};
