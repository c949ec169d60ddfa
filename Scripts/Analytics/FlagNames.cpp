#include "Scripts/Analytics/FlagNames.h"

std::string NamesOfFlags(const EnumNames& names, std::int64_t flags) {
  std::string all;
  for (const auto& [name, value] : names.All()) {
    if ((value & flags) != 0) all += (all.empty() ? "" : ", ") + std::string(name);
  }
  return all.empty() ? std::string(names.NameOf(flags)) : all;
}
