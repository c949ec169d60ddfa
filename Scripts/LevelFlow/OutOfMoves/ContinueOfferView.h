#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/LevelFlow/OutOfMoves/OfferRules.h"

class BundleItemsAddon;

/// Shows what the player gets for playing on, in one of three forms.
class ContinueOfferView : public Component {
  FIELDS(Component, _bonusBoostersRoot, _bonusBoosterMoves, _bonusBoosterMsg, _bonusBoosterPlus,
         _bonusBoosterBundleItems, _bonusBoosterMovesLoc, _buyTheseBonusesOld, _oldMoves,
         _outOfCoinsRoot, _dealMovesAddition, _boosterBonuses, _boosterMultiplier)

 public:
  void ShowMoves(int moves);
  void ShowBonus(int moves, const RewardMap& boosters);
  void ShowDeal(const OutOfCoinsSpecialDealConfig& deal);
  /// Returns a world position.
  Vector3 MovesPosition() const;

 private:
  void ShowForm(const Ref<SceneObject>& form, const Ref<Text>& label, int moves);

  Ref<SceneObject> _bonusBoostersRoot, _bonusBoosterPlus;
  Ref<Text> _bonusBoosterMoves, _bonusBoosterMsg;
  Ref<BundleItemsAddon> _bonusBoosterBundleItems;
  Ref<Rectangle> _bonusBoosterMovesLoc;

  Ref<SceneObject> _buyTheseBonusesOld;
  Ref<Text> _oldMoves;

  Ref<SceneObject> _outOfCoinsRoot;
  Ref<Text> _dealMovesAddition, _boosterMultiplier;
  std::vector<Ref<Image>> _boosterBonuses;

  Ref<SceneObject> _plusMovesLocation_purchase;
};
