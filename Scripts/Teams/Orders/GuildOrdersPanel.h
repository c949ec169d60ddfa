#pragma once

#include <optional>
#include <vector>

#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Popup/GuildPanel.h"
#include "Scripts/UI/Lists/ListRows.h"
#include "Scripts/UI/Popups/StorePopupEventHandler.h"

class CustomTimer;
class GuildOrderCardAddon;
class GuildOrderListComponent;
class Image;
class ScrollView;
class Text;
struct TeamEventDataUpdate;

/// The orders that the team can fill now. The player takes one, buys more when the free ones are
/// used up, sees the progress, and can give the order back. Shows only the team service's record.
class GuildOrdersPanel : public GuildPanel, public StorePopupEventHandler {
  FIELDS(GuildPanel, _contentHeaderText, _teamScore, _eventTimeRemaining, _pano, _orderScrollRect,
         _orderList, _personalLogHeader, _personalLog, _detailParent, _topClip, _selectTaskText,
         _objectiveScoreDetail, _objectivePoints, _previewCard, _activeOrder, _spinner,
         _claimTaskButton, _purchaseTaskButton, _purchaseTaskText, _playButton,
         _playerOrdersComplete)
  METHODS(OnClaimTaskButton, OnPurchaseTaskButton, OnPlayButton)

 public:
  void SetPanorama(const std::string& sprite) override;
  Ref<SceneObject> FindForTutorial(const std::string& part) override;

  void OnClaimTaskButton();
  void OnPurchaseTaskButton();
  void OnPlayButton();
  void StorePopupPurchaseCanceled() override;
  void StorePopupPurchaseSucceeded() override;

 protected:
  void OnActivated() override;

 private:
  // Display (GuildOrdersPanel.cpp)
  void OnEventUpdate(const TeamEventDataUpdate& event) { Refresh(); }
  void Refresh();
  void RefreshOrders();
  void RefreshPersonalLog();
  void RefreshInstruction();
  void RefreshTeamScore();
  void RefreshCards();
  void RefreshButtons();
  void StartEventTimer();
  Task<> AskForDelivery();
  void Select(std::optional<TeamEventTask> order);
  void ScrollToPersonalLog();

  // Actions (OrderActions.cpp)
  void ClaimSelected(bool isBought);
  void OnQuitTaskButton();
  void QuitTask();
  void BeginCall();
  void EndCall();
  void SetLocked(bool isLocked);

  Ref<Text> _contentHeaderText, _teamScore, _personalLogHeader, _selectTaskText, _objectivePoints,
      _purchaseTaskText;
  Ref<CustomTimer> _eventTimeRemaining;
  Ref<Image> _pano;
  Ref<ScrollView> _orderScrollRect;
  Ref<SceneObject> _orderList, _personalLog, _detailParent, _topClip, _objectiveScoreDetail,
      _spinner, _claimTaskButton, _purchaseTaskButton, _playButton, _playerOrdersComplete;
  Ref<GuildOrderCardAddon> _previewCard, _activeOrder;

  ListRows _orderRows, _logRows;
  std::vector<Ref<GuildOrderListComponent>> _orders;  // the rows made so far
  std::size_t _listed = 0, _logged = 0;               // requested rows
  std::optional<TeamEventTask> _selected;             // none while the player has an order
  bool _isCalling = false;
  bool _justClaimed = false, _justTrashed = false;  // to animate the card, once
};
