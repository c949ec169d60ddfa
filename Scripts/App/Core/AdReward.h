#pragma once

#include <cstdint>
#include <map>
#include <string>

/// What an advertisement pays, as amounts by key.
using AdReward = std::map<std::string, std::int64_t>;
