#pragma once

#include "Scripts/Store/Shop/StoreItemComponent.h"

/// The store's cell for the premium pass. When the moves of a level have run out, the pass pays for
/// more of them too.
class SeasonPassStoreComponent : public StoreItemComponent {
  FIELDS(StoreItemComponent, _moves, _movesText, _lives, _outfitName)

 public:
  /// A player who can buy the pass now.
  static bool IsOffered();
  void Init(const StoreItem& item, const std::string& context,
            StorePopupEventHandler* eventHandler) override;
  void OnPurchaseSuccess() override;

 private:
  Ref<SceneObject> _moves;
  Ref<Text> _movesText, _lives, _outfitName;
  bool _outOfMoves = false;
};
