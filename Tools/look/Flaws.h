#pragma once

#include <string>

struct Sight;

/// What a player would find wrong with a text or a control, as a sentence; empty when nothing is.
std::string FlawOf(const Sight& sight);
