#include "Scripts/LevelFlow/OutOfMoves/OfferRules.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"

ContinueStep OfferRules::StepOf(const std::vector<ContinueStep>& configured, int count) {
  constexpr ContinueStep BuiltIn[] = {{5}, {5, 1}, {5, 1, 1}, {5, 1, 1, 1}, {5, 2, 2, 2}};
  int step = std::clamp<int>(count, 1, std::size(BuiltIn)) - 1;
  if (step < std::ssize(configured)) {
    ContinueStep offer = configured[step];
    if (offer.Moves < 1) offer.Moves = BuiltIn[step].Moves;
    return offer;
  }
  Log::Message("[Prefail] Missing bundles, using defaults");
  return BuiltIn[step];
}

RewardMap OfferRules::BoostersOf(const ContinueStep& step) {
  RewardMap boosters;
  for (auto [type, count] : {std::pair{BoosterType::MATCH4_RANDOM_REPLACEMENT, step.Rockets},
                             {BoosterType::MATCHL_RANDOM_REPLACEMENT, step.LavaCakes},
                             {BoosterType::MATCH5_RANDOM_REPLACEMENT, step.Sprinkles}}) {
    if (count > 0) boosters[ToText(type)] = count;
  }
  return boosters;
}

bool OfferRules::IsDealDue(const OutOfCoinsSpecialDealConfig& deal, int count, int coins,
                           int baseCost) {
  int threshold =
      deal.HardCurrencyBalanceThreshold != 0 ? deal.HardCurrencyBalanceThreshold : baseCost;
  return deal.BonusMoves > 0 && coins < threshold && count >= deal.OutOfMovesSurfacePoint;
}
