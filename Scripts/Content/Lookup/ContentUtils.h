#pragma once

#include <string>

struct SingleLevelProfile;

namespace ContentUtils {

/// The id of the picture, and the key of the sentence, that tell what a level is about.
std::string GetGameModeContentID(const SingleLevelProfile& levelData);

}  // namespace ContentUtils
