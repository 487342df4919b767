// What the host does with the game, step by step: words from the command line, each with its own arguments.
#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

using Words = std::span<const std::string>;

struct Step {
    std::string word;
    std::vector<std::string> arguments;  // their names, for the help
    std::string help;
    std::function<void(Words)> run;
};

std::vector<Step>& steps();

// Reports, galleries and the like add their steps from their own files.
struct AddStep {
    explicit AddStep(Step step) { steps().push_back(std::move(step)); }
};

void runScript(Words words);
