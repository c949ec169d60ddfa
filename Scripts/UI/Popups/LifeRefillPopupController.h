#pragma once

#include <functional>
#include <string>

#include "Scripts/UI/Framework/PopupController.h"

class Text;
struct MetaGameModeUpdatedEvent;
struct PlayerDataLoadedEvent;
struct PlayerLivesUpdatedEvent;

/// Offers a player who has too few lives to refill them: for coins, or for a free refill that the
/// player holds. Closes by itself once there are enough.
class LifeRefillPopupController : public PopupController {
  FIELDS(PopupController, _title, _messageText, _buttonPriceText, _livesCounter,
         _unlimitedLivesIcon, _buyButton, _claimButton, _closeButton, _okayButton)
  METHODS(OnConfirmRefill)

 public:
  void Init(bool claimFreeLife, std::function<void()> onCancel = {},
            std::function<void()> onPlayerLivesUpdated = {});
  void OnConfirmRefill();
  void OnCancel() override;

 private:
  void Refresh();
  std::string MessageKey() const;
  void Claim();
  void Buy();
  void OnPlayerLivesUpdated(const PlayerLivesUpdatedEvent& event);
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent& event);
  void OnMetaGameModeUpdated(const MetaGameModeUpdatedEvent& event);

  Ref<Text> _title, _messageText, _buttonPriceText, _livesCounter;
  Ref<SceneObject> _unlimitedLivesIcon, _buyButton, _claimButton, _closeButton, _okayButton;
  bool _claimFreeLife = false;
  std::function<void()> _onCancel, _onPlayerLivesUpdated;
};
