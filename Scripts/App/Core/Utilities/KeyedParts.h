#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Interface/Text.h"

// Parts of an interface by text keys, for fields that scenes and templates fill: what a theme
// colours or replaces.

using StringImageDict = std::map<std::string, Ref<Image>>;
using StringImageListDict = std::map<std::string, std::vector<Ref<Image>>>;
using StringTextDict = std::map<std::string, std::vector<Ref<Text>>>;
