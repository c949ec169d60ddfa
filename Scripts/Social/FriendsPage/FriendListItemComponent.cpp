#include "Scripts/Social/FriendsPage/FriendListItemComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/PlayerData.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/FriendsPage/FriendLooks.h"
#include "Scripts/Social/FriendsPage/FriendsPageEvents.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(FriendListItemComponent)

/// Locks the other tabs of the task manager while it exists, so that they are free again however a
/// request ends.
class FriendListItemComponent::PendingRequest {
 public:
  explicit PendingRequest(Ref<TaskManagerPopupController> taskManager)
      : _taskManager(std::move(taskManager)) {
    if (_taskManager) _taskManager->IncrementRequests();
  }
  PendingRequest(const PendingRequest&) = delete;
  PendingRequest& operator=(const PendingRequest&) = delete;
  ~PendingRequest() {
    if (_taskManager) _taskManager->DecrementRequests();
  }

 private:
  Ref<TaskManagerPopupController> _taskManager;
};

// The friend's name and portrait.

void FriendListItemComponent::Init(const FacebookFriendData& fbFriend) {
  _isfacebookFriend = true;
  FriendId = fbFriend.Id;
  SocialManager::Instance()->GetFriendTexture(FriendId, FriendLooks::ShowIn(_playerPortrait));
  Show(FriendLooks::ShortName(fbFriend.Name), fbFriend.IsEligibleForRequest);
}

void FriendListItemComponent::Init(const std::string& friendId, const InGameFriend& gameFriend) {
  FriendId = friendId;
  PlayerUtils::GetPlayerProfileSprite("", gameFriend.PlayerIcon, gameFriend.PlayerIconId,
                                      FriendLooks::ShowIn(_playerPortrait));
  Show(gameFriend.PlayerName, gameFriend.IsEligibleForRequest);
}

void FriendListItemComponent::Show(const std::string& name, bool isEligible) {
  SetComponentState(ListComponentState::Expanded);
  _playerName->SetText(PlayerUtils::NameInLists(name, 0));
  AskForRecord(name);
  if (!isEligible) SetToCheckedState();
  ListItemComponent::Init();
}

void FriendListItemComponent::InitStatic() {
  FriendId = AuthManager::Instance().UserId();
  SetComponentState(ListComponentState::Expanded);
  if (_isJoy && !SocialManager::Instance()->CanSendSelfALife) SetToCheckedState();
  ListItemComponent::Init();
}

/// The friend's record tells of their photo, and of a paid season pass, which has a golden frame.
void FriendListItemComponent::AskForRecord(const std::string& name) {
  PlayerTransactionManager::FindPlayerData(
      "id", FriendId, Bind([this, name](const TransactionResult& found) {
        if (!found.Success)
          return DebugLog::LogError("Friend list OnFindPlayerData request failed");
        const auto record = DataConverter::ToObject<PlayerCloudData>(found.DataObject);
        if (!_isfacebookFriend) ShowPhoto(record);
        std::int64_t seasonPassEnd = record.PremiumBakingPassExpirationTimeMs;
        bool isGolden = PlayerClockManager::CurrentEpoch() < seasonPassEnd;
        _playerName->SetText(PlayerUtils::NameInLists(name, seasonPassEnd));
        _playerPortraitFrame->SetActive(!isGolden);
        _playerPortraitFrameGold->SetActive(isGolden);
      }));
}

/// Replaces the avatar if the friend has chosen their photo at the social network, where only their
/// record tells who they are.
void FriendListItemComponent::ShowPhoto(const PlayerCloudData& record) {
  if (record.playerIconId != Constants::PLAYER_ICON_FB) return;
  ProfileManager::Instance().GetFacebookPicture(
      record.FacebookId.value_or(""), [portrait = _playerPortrait](const Asset<Sprite>& photo) {
        if (photo) FriendLooks::ShowIn(portrait)(photo);
      });
}

void FriendListItemComponent::ShowChecked(bool isChecked) {
  _requestSent = isChecked;
  _buttonTweener->Object()->SetActive(!isChecked);
  _checkAnimator->Object()->SetActive(!isChecked);
  _checkedIcon->SetActive(isChecked);
}

/// Shows the tick again, because its animator starts over when the row is shown.
void FriendListItemComponent::OnActivated() {
  ListItemComponent::OnActivated();
  if (_requestSent && !_isOnItsWay) SetToCheckedState();
}

// Sending a life.

void FriendListItemComponent::OnButtonClicked() {
  if (GameManager::IsGameOffline()) return GameManager::Instance()->OpenOnlineRequiredPopup();
  if (std::exchange(_requestSent, true)) return;
  _isOnItsWay = true;
  _buttonTweener->Play("Send", true, {}, Bind([this] { _spinner->SetActive(_isOnItsWay); }));
  SendRequest(Bind([this, pending = std::make_shared<PendingRequest>(TaskManager)](bool isSent) {
    OnResult(isSent, pending);
  }));
}

void FriendListItemComponent::SendRequest(Completion<bool> onResult) {
  SocialManager& social = *SocialManager::Instance();
  if (_isfacebookFriend)
    return social.SendFacebookAppRequest({FriendId}, FacebookAppRequestType::Send, onResult);
  if (!_isJoy)
    return social.SendInGameMailLifeRequest(FriendId, InGameMessageType::SendLife, onResult);
  social.SendInGameMailLifeRequest(
      FriendId, InGameMessageType::ReplySendLife, [onResult](bool isSent) {
        if (!isSent) return onResult(false);
        MailManager::Instance().FetchMail([onResult](bool) { onResult(true); });
      });
}

void FriendListItemComponent::OnResult(bool isSent,
                                       const std::shared_ptr<PendingRequest>& pending) {
  _isOnItsWay = false;
  _spinner->SetActive(false);
  if (isSent && !IsActive()) return SetToCheckedState();
  if (isSent) {
    StartRoutine(&FriendListItemComponent::ShowSent, pending);
    return;
  }
  DebugLog::LogWarning("Request Life Failed: " + FriendId);
  ShowChecked(false);
  _buttonTweener->Play("Return");
}

Task<> FriendListItemComponent::ShowSent(std::shared_ptr<PendingRequest> pending) {
  co_await Until([this] { return !Motions::AnyOf(_buttonTweener->Object()); });
  _checkAnimator->SetTrigger("Enter");
  AudioManager::TryPlaySound(AudioIdentifier::QUEST_CHECKMARK);
  co_await Until([this] { return _checkAnimator->IsIn("Idle"); });
  if (_isJoy)
    Events::Raise(ForceTabBadgeStateEvent{.Tab = TaskManagerPopupController::TaskType::Mail,
                                          .Enabled = true});
}
