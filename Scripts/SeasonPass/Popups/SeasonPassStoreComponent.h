#pragma once

#include "Scripts/Store/Shop/StoreItemComponent.h"

/// The store's cell for the premium pass. In the out-of-moves offer, the pass brings moves too.
class SeasonPassStoreComponent : public StoreItemComponent {
  FIELDS(StoreItemComponent, _moves, _movesText, _lives, _outfitName)

 public:
  /// Whether the player can buy the pass now.
  static bool IsOffered();
  void Init(const StoreItem& item, const std::string& context,
            StorePopupEventHandler* eventHandler) override;
  void OnPurchaseSuccess() override;

 private:
  Ref<SceneObject> _moves;
  Ref<Text> _movesText, _lives, _outfitName;
  bool _outOfMoves = false;
};
