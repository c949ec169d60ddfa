// The content build makes bundles of the cakes' prizes. This reports a mistyped one where it is
// written.

#include "Engine/Content/ContentCheck.h"

namespace {

const ContentRule prizes("Cakes", [](ContentCheck& check) {
  auto file = ContentFiles::Read("Cakes", "Cakes");
  const Value table = file ? file->ParseJson() : Value();
  for (const Value& episode : table["episodes"].Items()) check.Read("prize", episode["prize"]);
  for (const auto& [name, cake] : table["cakes"].Entries()) check.Read("prize", cake["prize"]);
  for (const auto& [name, prize] : table["otherPrizes"].Entries()) check.Read("prize", prize);
});

}  // namespace
