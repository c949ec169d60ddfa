#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/App/Modes/MetaGameMode.h"
#include "Scripts/LevelFlow/OutOfMoves/OfferRules.h"

struct StoreItem;

/// Knows what a player is offered whose moves have run out, and what he loses if he gives up.
class PreFailManager : public SingletonObject<PreFailManager> {
 public:
  INNER_ENUM(ObjectiveType, Unknown, Level, Streak, Guild, Collection, FirstAttempt, BakingPass,
             FirstTryTreasures, InfiniteStreakLeague, CakeDecorator)
  using Bundle = ContinueStep;

  /// The remote value "smartPreFail".
  struct Config {
    bool ShowGiveUpButton = false;       ///< nothing depends on it
    int Variant = 0;                     ///< 1 shows only the greatest loss; 0 is invalid
    std::vector<std::string> SortOrder;  ///< objective types, the most important first
    std::vector<Bundle> Bundles;         ///< for each continue of an attempt
    RECORD(ShowGiveUpButton, Variant, SortOrder, Bundles)
  };

  /// What giving up takes of one objective or one event.
  struct LostItem {
    struct ItemDetails {
      std::string ItemKey;
      int Count = 0;
      ObjectiveType Type = ObjectiveType::Unknown;
    };
    std::vector<ItemDetails> Details;  ///< one at least, all of one type

    ObjectiveType Type() const { return Details.front().Type; }
  };

  PreFailManager();

  const Config& PreFailConfig() const { return _config; }
  void UpdateConfig(Config config);

  // The offer that the running level has come to.
  int Moves() const { return CurrentStep().Moves; }
  RewardMap BoosterRewards() const { return OfferRules::BoostersOf(CurrentStep()); }
  /// The board places them once it is at rest.
  void RewardBoosters() const;
  bool HoldsFreeContinue() const;
  /// None when the player holds a free continue, and when the catalogue lacks the bundle.
  const StoreItem* GetPlayOnStoreItem() const;
  /// The price of the first paid continue.
  int GetPlayOnBaseCost() const;
  /// The deal that takes the place of a paid continue now.
  std::optional<OutOfCoinsSpecialDealConfig> SpecialDeal() const;

  // What giving up loses.
  /// In the level's order, with 0 for those that are met.
  std::vector<LostItem> GetLevelObjectivesLost() const;
  /// In the configured order; kinds that it does not name come last.
  std::vector<LostItem> GetEventObjectivesLost() const;
  /// Whether quitting needs a warning.
  bool ShouldShow() const { return !GetEventObjectivesLost().empty(); }

 private:
  Bundle CurrentStep() const;

  Config _config;
  std::map<ObjectiveType, int> _objectiveSortOrder;
};
