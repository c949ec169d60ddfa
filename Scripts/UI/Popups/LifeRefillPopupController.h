#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Popups/LifeRefillRules.h"
#include "Scripts/UI/Popups/StorePopupEventHandler.h"

class AdOfferPanel;
class Figure;
class TeamRequestLivesButton;
class Text;
struct AuthEvent;
struct MailUpdatedEvent;
struct MetaGameModeUpdatedEvent;
struct PlayerDataLoadedEvent;
struct PlayerLivesUpdatedEvent;

/// Offers every way to get lives back: coins, an advertisement, the inbox, team and friends; or
/// only a free refill that the player has. Closes by itself once there are enough lives.
class LifeRefillPopupController : public PopupController, public StorePopupEventHandler {
  FIELDS(PopupController, _title, _messageText, _buttonPriceText, _livesCounter,
         _unlimitedLivesIcon, _standardIconContent, _tenLayerIconContent, _tenLayerLadderCounter,
         _iconImage, _eventSprite, _buyButton, _closeButton, _fbConnect, _socialHub, _fbAskFriends,
         _claimButton, _useInboxLivesButton, _joinTeamButton, _requestLivesButton, _helpers,
         _adOffer, _diz)
  METHODS(OnConfirmRefill, OnUseInboxClick, OnTeamRequestClick, OnJoinTeamClick, FacebookConnect,
          SocialHub, RequestLives)

 public:
  void Init(bool claimFreeLife, std::function<void()> onCancel = {},
            std::function<void()> onPlayerLivesUpdated = {});
  /// The buttons' names in the analytics: "buy,close".
  std::string GetShownButtons() const;

  void OnConfirmRefill();
  void OnUseInboxClick();
  void OnTeamRequestClick();
  void OnJoinTeamClick();
  void FacebookConnect();
  void SocialHub();
  /// Asks the player's friends for lives.
  void RequestLives();
  void OnCancel() override;

  void StorePopupPurchaseCanceled() override { EnableButtons(); }
  void StorePopupPurchaseSucceeded() override;

 protected:
  std::vector<Ref<Control>> GetPopupInteractableElements() override;
  void TransitionOut(PopupAnimationState state) override;
  void Tick() override;

 private:
  /// A button, its name for analytics, and the part of an offer that shows it.
  struct Choice {
    Ref<Button> button;
    const char* name;
    bool LivesOffer::* isOffered;
  };
  std::vector<Choice> ButtonMapping() const;
  LivesSituation Situation() const;

  /// Offers everything except the free refill.
  void OfferOtherWays();
  void ShowKindOfLives();
  void Refresh();
  void ShowMood();
  void OfferAdvertisement();
  void Record(const std::string& buttonClicked) const;
  void Claim();
  void Buy();
  void RequestRefill();
  void EnableButtons();

  void OnPlayerLivesUpdated(const PlayerLivesUpdatedEvent& event);
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent& event);
  void OnMetaGameModeUpdated(const MetaGameModeUpdatedEvent& event);
  void OnAuthEvent(const AuthEvent& event);
  void OnMailUpdated(const MailUpdatedEvent& event) { Refresh(); }

  Ref<Text> _title, _messageText, _buttonPriceText, _livesCounter, _tenLayerLadderCounter;
  Ref<SceneObject> _unlimitedLivesIcon, _standardIconContent, _tenLayerIconContent;
  Ref<SceneObject> _helpers;  // the row of inbox, team and friends
  Ref<Image> _iconImage;
  Asset<Sprite> _eventSprite;
  Ref<Button> _buyButton, _closeButton, _fbConnect, _socialHub, _fbAskFriends, _claimButton,
      _useInboxLivesButton, _joinTeamButton;
  Ref<TeamRequestLivesButton> _requestLivesButton;
  Ref<AdOfferPanel> _adOffer;
  Ref<Figure> _diz;

  bool _claimFreeLife = false;
  std::function<void()> _onCancel, _onPlayerLivesUpdated;
  bool _announcesTenLayerRefill = false;
};
