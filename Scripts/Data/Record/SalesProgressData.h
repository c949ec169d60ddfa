#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"

/// What the player has seen and bought of one timed sale.
struct SalesProgressData {
  bool IntroPlayed = false;
  bool IntroPlayed24Remaining = false;  ///< shown again on the last day
  std::optional<std::vector<std::string>> SelectedSaleBundles;
  std::vector<std::string> PurchasedBundles;
  bool LastChanceDeclined = false;

  bool operator==(const SalesProgressData&) const = default;

  RECORD(IntroPlayed, IntroPlayed24Remaining, SelectedSaleBundles, PurchasedBundles,
         LastChanceDeclined)
};
