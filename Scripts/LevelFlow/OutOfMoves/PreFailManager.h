#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/App/Modes/MetaGameMode.h"
#include "Scripts/LevelFlow/OutOfMoves/OfferRules.h"

struct StoreItem;

/// Knows what the player is offered when the moves run out, and what giving up loses.
class PreFailManager : public SingletonObject<PreFailManager> {
 public:
  INNER_ENUM(ObjectiveType, Unknown, Level, Streak, Guild, Collection, FirstAttempt, BakingPass,
             FirstTryTreasures, InfiniteStreakLeague, CakeDecorator)
  using Bundle = ContinueStep;

  /// The remote value "smartPreFail".
  struct Config {
    bool ShowGiveUpButton = false;       ///< not used
    int Variant = 0;                     ///< 1 shows only the greatest loss; 0 is invalid
    std::vector<std::string> SortOrder;  ///< objective types, the most important first
    std::vector<Bundle> Bundles;         ///< for each continue of an attempt
    RECORD(ShowGiveUpButton, Variant, SortOrder, Bundles)
  };

  /// What giving up loses of one objective or event.
  struct LostItem {
    struct ItemDetails {
      std::string ItemKey;
      int Count = 0;
      ObjectiveType Type = ObjectiveType::Unknown;
    };
    std::vector<ItemDetails> Details;  ///< at least one, all of one type

    ObjectiveType Type() const { return Details.front().Type; }
  };

  PreFailManager();

  const Config& PreFailConfig() const { return _config; }
  void UpdateConfig(Config config);

  // The running level's present offer.
  int Moves() const { return CurrentStep().Moves; }
  RewardMap BoosterRewards() const { return OfferRules::BoostersOf(CurrentStep()); }
  /// The board places the boosters when it is at rest.
  void RewardBoosters() const;
  bool HoldsFreeContinue() const;
  /// Null if the player holds a free continue, or the catalogue lacks the bundle.
  const StoreItem* GetPlayOnStoreItem() const;
  /// The price of the first paid continue.
  int GetPlayOnBaseCost() const;
  /// The deal that now replaces a paid continue, if any.
  std::optional<OutOfCoinsSpecialDealConfig> SpecialDeal() const;

  // What giving up loses.
  /// In the level's order. Met objectives have 0 left.
  std::vector<LostItem> GetLevelObjectivesLost() const;
  /// In the configured order. Kinds without a place in it come last.
  std::vector<LostItem> GetEventObjectivesLost() const;
  /// Whether quitting needs a warning.
  bool ShouldShow() const { return !GetEventObjectivesLost().empty(); }

 private:
  Bundle CurrentStep() const;

  Config _config;
  std::map<ObjectiveType, int> _objectiveSortOrder;
};
