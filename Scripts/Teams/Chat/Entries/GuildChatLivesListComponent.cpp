#include "Scripts/Teams/Chat/Entries/GuildChatLivesListComponent.h"

#include "Engine/Data/Register.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Chat/ChatEvents.h"
#include "Scripts/Teams/Chat/Entries/EarnedCoins.h"
#include "Scripts/Teams/Chat/Entries/Teammate.h"
#include "Scripts/Teams/Kit/TeamMemberFace.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Kit/ProgressBarAddon.h"

REGISTER(GuildChatLivesListComponent)

constexpr int MaxLivesProgress = 5;

void GuildChatLivesListComponent::Init(const ChatUIItem& uiItem, bool expandIn) {
  _requesterUserId = uiItem.UserId;
  _currentLivesProgress = uiItem.LifeData.ReceivedCount();
  _isOwn = _requesterUserId == AuthManager::Instance().UserId();
  _team.Root->SetActive(!_isOwn);
  _player.Root->SetActive(_isOwn);
  if (_isOwn)
    _player.Face->ShowPlayer();
  else if (const TeamMemberProfile* member = Teammate::Find(_requesterUserId))
    _team.Face->Show(*member, _requesterUserId);
  RefreshSendButton();
  Shown().Bar->Init(MaxLivesProgress, _currentLivesProgress);
  if (expandIn) DelayExpand();
  ComponentController::Init();
}

void GuildChatLivesListComponent::OnDestroyed() { Shown().Bar->ClearParticles(); }

void GuildChatLivesListComponent::OnPortraitPressed() { Teammate::OpenProfile(_requesterUserId); }

void GuildChatLivesListComponent::RefreshSendButton() {
  bool hasSent = TeamManager::Instance().DidPlayerAlreadySendLivesToTeamMember(_requesterUserId);
  _sendButton->SetInteractable(!hasSent && !_isSending);
}

void GuildChatLivesListComponent::OnSendPressed() {
  if (_isSending || !_sendButton->IsInteractable()) return;
  _isSending = true;
  CountTo(_currentLivesProgress + 1);
  // Locked before the call, because the answer can come during it.
  _sendButton->SetInteractable(false);
  TeamManager::Instance().SendLifeToTeamMemeber(_requesterUserId,
                                                Bind([this](bool sent) { OnLifeSent(sent); }));
}

void GuildChatLivesListComponent::OnLifeSent(bool sent) {
  _isSending = false;
  RefreshSendButton();
  CountTo(_currentLivesProgress - (sent ? 0 : 1));
  int coins = TeamManager::Instance().TeamRemoteConfig().CoinsPerLifeSent;
  if (sent && IsActive()) FlyEarnedCoins(*_sendButton->Object(), coins);
}

bool GuildChatLivesListComponent::UpdateCount(int count) {
  RefreshSendButton();  // a life that did not get through can be sent again
  if (count <= _currentLivesProgress) return false;
  CountTo(count);
  return true;
}

void GuildChatLivesListComponent::CountTo(int lives) {
  _currentLivesProgress = lives;
  std::function<void()> leave;
  if (lives >= MaxLivesProgress && !_isSending)  // the last life may still be refused
    leave = Bind([this] { Events::Raise(GuildChatUpdatedEvent{.View = this}); });
  Shown().Bar->TweenTo(lives, false, leave);
}
