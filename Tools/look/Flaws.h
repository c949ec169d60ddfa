#pragma once

#include <string>

struct Sight;

/// What a player would find wrong with what is shown, as a sentence; empty when nothing is.
std::string FlawOf(const Sight& sight);
