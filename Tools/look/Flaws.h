#pragma once

#include <string>

struct Sight;

/// What a player would find wrong with `sight`, as a sentence. Empty if nothing is.
std::string FlawOf(const Sight& sight);
