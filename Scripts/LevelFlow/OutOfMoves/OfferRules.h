#pragma once

#include <map>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/RewardMap.h"

/// What the player gets for one continue of a level.
struct ContinueStep {
  int Moves = 0, Rockets = 0, LavaCakes = 0, Sprinkles = 0;
  RECORD(Moves, Rockets, LavaCakes, Sprinkles)
};

/// A better offer for players with few coins; the remote value "outOfCoinsSpecialDeal".
struct OutOfCoinsSpecialDealConfig {
  int BonusMoves = 0;
  std::map<BoosterType, int> BonusBoosters;
  int OutOfMovesSurfacePoint = 0;        ///< possible from this offer of an attempt on
  int HardCurrencyBalanceThreshold = 0;  ///< 0 for the price of the first continue
  RECORD(BonusMoves, BonusBoosters, OutOfMovesSurfacePoint, HardCurrencyBalanceThreshold)
};

/// What is offered when the moves run out for the `count`th time in one attempt, from 1.
namespace OfferRules {

/// The fifth step is the last. A built-in step replaces a missing one, and built-in moves those of
/// a step without any.
ContinueStep StepOf(const std::vector<ContinueStep>& configured, int count);
RewardMap BoostersOf(const ContinueStep& step);
/// Whether the deal replaces a continue that costs coins. One without moves never does.
bool IsDealDue(const OutOfCoinsSpecialDealConfig& deal, int count, int coins, int baseCost);

}  // namespace OfferRules
