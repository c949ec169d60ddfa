#pragma once

#include <map>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/RewardMap.h"

/// What one continue of a level brings.
struct ContinueStep {
  int Moves = 0, Rockets = 0, LavaCakes = 0, Sprinkles = 0;
  RECORD(Moves, Rockets, LavaCakes, Sprinkles)
};

/// A better offer for players who are short of coins; the remote value "outOfCoinsSpecialDeal".
struct OutOfCoinsSpecialDealConfig {
  int BonusMoves = 0;
  std::map<BoosterType, int> BonusBoosters;
  int OutOfMovesSurfacePoint = 0;        ///< the first offer of an attempt at which it may come
  int HardCurrencyBalanceThreshold = 0;  ///< 0: the price of the first continue
  RECORD(BonusMoves, BonusBoosters, OutOfMovesSurfacePoint, HardCurrencyBalanceThreshold)
};

/// What is offered when the moves run out for the `count`th time in one attempt, from 1.
namespace OfferRules {

/// The fifth step is the last. Where the list has no entry for a step, a built-in one stands in.
ContinueStep StepOf(const std::vector<ContinueStep>& configured, int count);
/// Rockets, bombs and colour bonuses, as far as it has any.
RewardMap BoostersOf(const ContinueStep& step);
/// For a continue that costs coins.
bool IsDealDue(const OutOfCoinsSpecialDealConfig& deal, int count, int coins, int baseCost);

}  // namespace OfferRules
