#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/SeasonPass/TeammateGift.h"
#include "Scripts/SeasonPass/Themes/SeasonPassThemeManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Chat/Entries/EarnedCoins.h"
#include "Scripts/Teams/Chat/Entries/Teammate.h"
#include "Scripts/Teams/Chat/GuildChatComponent.h"
#include "Scripts/Teams/Kit/TeamMemberFace.h"
#include "Scripts/UI/Framework/ShowPopup.h"

namespace {

/// A teammate has bought the season pass, which brings a gift for all others.
class GuildChatSeasonPassListComponent : public GuildChatComponent {
  FIELDS(GuildChatComponent, _face, _messageText, _collectButton, _coinImage)
  METHODS(OnCollectPressed, OnPortraitPressed)

 public:
  void Init(const ChatUIItem& uiItem, bool expandIn) override {
    _buyerId = uiItem.UserId;
    bool isOwn = _buyerId == AuthManager::Instance().UserId();
    if (isOwn)
      _face->ShowPlayer();
    else if (const TeamMemberProfile* member = Teammate::Find(_buyerId))
      _face->Show(*member, _buyerId);
    std::string season = SeasonPassThemeManager::GetSeasonName();
    _messageText->SetText(
        Localize("Battle_Pass_Guild_Notification_Copy", season.empty() ? "Season" : season));
    _collectButton->Object()->SetActive(!isOwn);
    RefreshCollectButton();
    if (expandIn) DelayExpand();
    ComponentController::Init();
  }

  void OnPortraitPressed() { Teammate::OpenProfile(_buyerId); }

  void OnCollectPressed() {
    RewardMap reward = TeammateGift::Collect(_buyerId);
    RefreshCollectButton();
    if (reward.empty()) return;
    FlyEarnedCoins(*_collectButton->Object(), reward[Constants::HardCurrencyId], [reward] {
      Events::Raise(PlayerInventoryUpdatedEvent());
      if (reward.size() > 1) ShowPopup<ProgressionBonusPopup>(reward);
    });
  }

 private:
  void RefreshCollectButton() {
    bool isWaiting = TeammateGift::CanReceiveReward(_buyerId);
    _collectButton->SetInteractable(isWaiting);
    _coinImage->SetActive(isWaiting);
  }

  Ref<TeamMemberFace> _face;
  Ref<Text> _messageText;
  Ref<Button> _collectButton;
  Ref<SceneObject> _coinImage;
  std::string _buyerId;
};
REGISTER(GuildChatSeasonPassListComponent)

}  // namespace
