#pragma once

#include <algorithm>

#include "Engine/Interface/Dropdown.h"

/// Drop-down lists by the names of their options.
namespace UIValueUtils {

/// Shows the first option with this name, without calling listeners. Keeps the old one if there is
/// none.
inline void SetValue(const Ref<Dropdown>& dropdown, std::string_view option) {
  const std::vector<std::string>& options = dropdown->Options();
  auto found = std::ranges::find(options, option);
  if (found != options.end()) dropdown->SetValue(static_cast<int>(found - options.begin()), false);
}

/// Offers the names of an enumeration, in the order of their numbers.
template <class Enum>
void Offer(const Ref<Dropdown>& dropdown) {
  std::vector<std::string> options;
  for (const EnumNames::Entry& entry : NamesOf(Enum()).All()) options.emplace_back(entry.name);
  dropdown->SetOptions(std::move(options));
}

}  // namespace UIValueUtils
