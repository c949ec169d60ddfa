#pragma once

#include "Engine/Data/Enum.h"

/// The names of all set flags, as in "MatchFour, MatchL"; the value's own name if none is set.
std::string NamesOfFlags(const EnumNames& names, std::int64_t flags);

template <NamedEnum E>
std::string NamesOfFlags(E flags) {
  return NamesOfFlags(NamesOf(flags), static_cast<std::int64_t>(flags));
}
