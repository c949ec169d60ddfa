#pragma once

#include <string>

#include "Scripts/App/Commands/FTUETriggerEvent.h"
#include "Scripts/App/Core/RewardMap.h"

/// The definitions of all tutorials: which one belongs to which moment. The first that fits counts.
struct FTUEData {
  using Definitions = ItemMap<FTUETriggerData>;

  Definitions Ftues;
  RECORD(Ftues)

  /// None if the text has no definitions.
  static std::optional<FTUEData> ParseFTUEData(const std::string& text);

  const FTUETriggerData* Find(const std::string& name) const;
  /// Empty if no definition fits.
  std::string GetFTUEbyTrigger(const FTUETriggerData& moment) const;
  static bool CheckFTUETriggerEquality(const FTUETriggerData& definition,
                                       const FTUETriggerData& moment);
  /// The first tutorial whose name contains `part`; empty if there is none.
  std::string GetFtueVariations(const std::string& part) const;
  /// Replaces definitions of the same name, which keep their place.
  void Merge(const Definitions& others);
};
