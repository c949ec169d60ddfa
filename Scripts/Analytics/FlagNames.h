#pragma once

#include "Engine/Data/Enum.h"

/// Of all flags that are set, as in "MatchFour, MatchL"; the value's own name when none is.
std::string NamesOfFlags(const EnumNames& names, std::int64_t flags);

template <NamedEnum E>
std::string NamesOfFlags(E flags) {
  return NamesOfFlags(NamesOf(flags), static_cast<std::int64_t>(flags));
}
