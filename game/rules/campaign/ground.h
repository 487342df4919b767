// The picture of the place where a battle is fought.
#pragma once

#include <string>

class cStage;

// Every ten stages of a map have their time of day, season or weather; stages count from 0.
std::string groundOf(int location, int stage);
std::string groundOf(const cStage& stage);
std::string weatherOf(const std::string& ground);  // the layout of what falls there, or nothing
