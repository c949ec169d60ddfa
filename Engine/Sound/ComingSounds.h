#pragma once

#include <string>

/// Whether a sound is missing only because the content build has not made it yet. Until then it
/// plays as silence.
bool IsSoundComing(const std::string& key);
