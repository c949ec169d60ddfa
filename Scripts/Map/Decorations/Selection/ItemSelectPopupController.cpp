#include "Scripts/Map/Decorations/Selection/ItemSelectPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Depth/IsoObject.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Camera/PlaceFraming.h"
#include "Scripts/Map/Decorations/Arrivals/Shape.h"
#include "Scripts/Map/Decorations/CustomPropGroup.h"
#include "Scripts/Map/Decorations/PropUtils.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

REGISTER(ItemSelectPopupController)

namespace {

/// The area of the map that the slot's looks cover.
Rect AreaOf(const CustomPropGroup& slot) {
  Rect area;
  for (const PropData& look : slot.propConfigurations()) {
    auto picture = look.Sprite.Get();
    const Rect seen = picture ? Shape::Of(*picture) : Rect();
    for (const IsoLocator& place : slot.isoLocators()) {
      const Vector2 at = place.ModelLocators.front()->Object()->Position().Flat();
      area = Shape::Join(area, {seen.x + at.x, seen.y + at.y, seen.width, seen.height});
    }
  }
  return area;
}

}  // namespace

void ItemSelectPopupController::Init(const Ref<CustomPropGroup>& propGroup, bool questReward,
                                     int selectIndexOverride) {
  _propGroup = propGroup;
  _questReward = questReward;
  _ftueReward = propGroup->isOwned() && FTUEManager::Instance()->InFtueSequence();
  Prepare();
  StartRoutine(&ItemSelectPopupController::Build, selectIndexOverride);
}

Task<> ItemSelectPopupController::Build(int selectIndexOverride) {
  std::vector<Choice> choices;
  const auto& looks = _propGroup->propConfigurations();
  for (int i = 1; i < std::ssize(looks); ++i) {
    if (looks[i].State == PropConfigState::Enabled || PropUtils::IsOwned(_propGroup->PropName, i))
      choices.push_back({i, looks[i].Sprite, _propGroup->PropName});
  }
  co_await BuildGrid(std::move(choices));

  // A quest's reward has to be taken, if there is anything to take.
  ShowCloseButton(!_questReward || Items().empty());
  EnableConfirming(false);
  if (!_questReward) {
    ShowMapBottom(false);
    BringIntoSight();
  }
  int shown = _questReward && selectIndexOverride >= 0
                  ? selectIndexOverride
                  : PropUtils::GetEquippedConfig(_propGroup->PropName);
  if (!_questReward || _propGroup->isOwned()) SelectPosition(PositionOf(shown));
  PopupController::Init();
}

void ItemSelectPopupController::BringIntoSight() {
  MapGeometryManager::Instance()->MapCamera()->PlaceView()->Show(AreaOf(*_propGroup), _covered,
                                                                 Object());
}

void ItemSelectPopupController::Preview(const ItemSelectComponent& cell) {
  if (_propGroup) _propGroup->SetupProps(cell.ConfigId(), false);
}

void ItemSelectPopupController::FillLabel(const ItemSelectComponent& cell) {
  const PropData& look = _propGroup->propConfigurations()[cell.ConfigId()];
  _itemNameText->SetText(LanguageManager::GetLocalizedText(look.DescKey));
  bool tellsCost = !_questReward || _ftueReward;
  bool isOwned = PropUtils::IsOwned(_propGroup->PropName, cell.ConfigId());
  _purchasedTextGroup->SetActive(tellsCost && isOwned);
  _costGroup->SetActive(tellsCost && !isOwned);
  if (!tellsCost || isOwned) return;

  const StoreItem* bundle = _questReward ? nullptr : PurchasableItemBundle();
  _itemCostText->SetText(
      bundle ? ToText(bundle->GetBundleCurrencyCost(Constants::HardCurrencyId, true))
             : LanguageManager::GetLocalizedText(_freeCostText));
}

const StoreItem* ItemSelectPopupController::PurchasableItemBundle() const {
  return EconomyManager::Instance().GetBundleInfo(
      PropUtils::GetInventoryItemBundleName(_propGroup->PropName, SelectedConfig()));
}

// Confirming.

void ItemSelectPopupController::OnConfirm() {
  SetInteractablesEnabled(false);
  const std::string& name = _propGroup->PropName;
  bool isOwned = PropUtils::IsOwned(name, SelectedConfig());
  if (_questReward) {
    _propGroup->SetupProps(SelectedConfig(), true);
    ClosePopup();
    if (isOwned) ThePlayer().RequestEquipProp(name, SelectedConfig());
  } else if (isOwned) {
    ThePlayer().RequestEquipProp(name, SelectedConfig(), Bind([this] { OnSuccess(); }),
                                 Bind([this] { OnEquipFailure(); }));
  } else if (EconomyManager::Instance().CanAffordBundle(PurchasableItemBundle())) {
    Buy();
  } else {
    StorePopupController::Open("lowfunds_prop", this);
  }
}

void ItemSelectPopupController::Buy() {
  ThePlayer().RequestPurchaseAndEquipPropItem(_propGroup->PropName, SelectedConfig(),
                                              Bind([this] { OnSuccess(); }),
                                              Bind([this] { EnableChoosing(); }));
}

void ItemSelectPopupController::StorePopupPurchaseSucceeded() {
  if (EconomyManager::Instance().CanAffordBundle(PurchasableItemBundle()))
    Buy();
  else
    EnableChoosing();
}

void ItemSelectPopupController::OnSuccess() {
  _propGroup->Refresh(false);
  ReleaseMap();
  ClosePopup();
}

void ItemSelectPopupController::OnEquipFailure() {
  EnableChoosing();
  ShowMessage({.MsgKey = "UI_Purchase_Error", .TitleKey = "Error"});
}

// Leaving.

void ItemSelectPopupController::OnCancel() {
  SetInteractablesEnabled(false);
  PopupController::OnCancel();
  if (_propGroup) _propGroup->Refresh(false);
  ReleaseMap();
}

void ItemSelectPopupController::HandleBackSoftButton() {
  if (!_questReward || Items().empty()) PopupController::HandleBackSoftButton();
}
