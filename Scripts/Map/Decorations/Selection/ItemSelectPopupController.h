#pragma once

#include "Scripts/Map/Decorations/Selection/SelectionPopupController.h"
#include "Scripts/Store/Shop/StorePopupController.h"

class CustomPropGroup;
class Text;
struct StoreItem;

/// Lets the player choose the look of a place on the map: one that is owned, for sale, or given by
/// a quest. A touched look is shown on the map at once.
class ItemSelectPopupController : public SelectionPopupController, public StorePopupEventHandler {
  FIELDS(SelectionPopupController, _itemNameText, _itemCostText, _costGroup, _purchasedTextGroup,
         _freeCostText, _covered)

 public:
  /// `selectIndexOverride` is the look to begin with; -1 is the current one.
  void Init(const Ref<CustomPropGroup>& propGroup, bool questReward, int selectIndexOverride);
  void OnConfirm() override;
  void OnCancel() override;
  void StorePopupPurchaseCanceled() override { EnableChoosing(); }
  void StorePopupPurchaseSucceeded() override;

 protected:
  void Preview(const ItemSelectComponent& cell) override;
  void FillLabel(const ItemSelectComponent& cell) override;
  void HandleBackSoftButton() override;

 private:
  Task<> Build(int selectIndexOverride);
  /// Shows the place beside the notices and the popup's own sheet.
  void BringIntoSight();
  /// The chosen look's bundle. Null if it is not for sale. The catalogue may change while the popup
  /// is open.
  const StoreItem* PurchasableItemBundle() const;
  void Buy();
  void OnSuccess();
  void OnEquipFailure();

  Ref<Text> _itemNameText, _itemCostText;
  Ref<SceneObject> _costGroup, _purchasedTextGroup;
  std::string _freeCostText = "Btn_Free";
  Insets _covered;  // at the screen's edges, by the popup and the map's display
  Ref<CustomPropGroup> _propGroup;
  bool _questReward = false;
  bool _ftueReward = false;  // a tutorial explains it
};
