#include "Scripts/Services/Popups/TextMessageCrmManager.h"

#include "Engine/Text/Terms.h"
#include "Scripts/App/Commands/AppCommands.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/Utils.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/OpenProgressionBonusPopupCommand.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"

TextMessageCrmManager& TextMessageCrmManager::Instance() {
  return GameManager::Instance()->TextMessageCrmManager();
}

TextMessageCrmManager::TextMessageCrmManager() {
  Events::AddListener(this, &TextMessageCrmManager::OnExitBoardSceneEvent);
  Events::AddListener(this, &TextMessageCrmManager::HandleAppEvent);
  Events::AddListener(this, &TextMessageCrmManager::OnPlayerDataLoaded);
  ExperimentManager::Instance().Subscribe(
      this, "textCRMPopup", RemoteValue::Taker(this, &TextMessageCrmManager::InitWithConfig));
}

TextMessageCrmManager::~TextMessageCrmManager() {
  Events::RemoveListener(this, &TextMessageCrmManager::OnExitBoardSceneEvent);
  Events::RemoveListener(this, &TextMessageCrmManager::HandleAppEvent);
  Events::RemoveListener(this, &TextMessageCrmManager::OnPlayerDataLoaded);
}

bool TextMessageCrmManager::IsFeatureEnabled() const {
  return IsFeatureOn(FeatureGates::FeatureType::TEXT_CRM_POPUP);
}

bool TextMessageCrmManager::IsEligible() const {
  return !_config.textCrmPhoneNumber.empty() && PlayerPersistenceManager::IsPlayerLoaded() &&
         PlayerRecord().maxLevelId >= _config.surfacingLevel;
}

bool TextMessageCrmManager::WasPopupShownOnce() const {
  return PlayerRecord().CrmTextPopupWasPopupShownOnce;
}

bool TextMessageCrmManager::RewardNotClaimed() const { return PlayerRecord().CrmRewardNotClaimed; }

void TextMessageCrmManager::HandleAppEvent(const AppEvent& event) {
  if (event.EventType != AppEvent::Type::Start && event.EventType != AppEvent::Type::Open) return;
  _appOpenEvent = true;
  TryApplyReward();
}

void TextMessageCrmManager::OnPlayerDataLoaded(const PlayerDataLoadedEvent&) {
  if (!std::exchange(_appOpenEvent, false)) return;
  TryShowPopup();
  TryApplyReward();
}

// The offer.

void TextMessageCrmManager::TryShowPopup() {
  if (IsFeatureEnabled() && IsEligible() && !WasPopupShownOnce()) ShowPopupWithCommand();
}

void TextMessageCrmManager::ShowPopupWithCommand() {
  CommandQueue::Instance().AddCommand(AppCommands::OpenTextCRM(),
                                      GameManager::Instance()->IsStartUpCompleted(),
                                      CommandQueue::ExclusivityType::KeepNewOnly);
}

void TextMessageCrmManager::OnPopupShown() { PlayerRecord().CrmTextPopupWasPopupShownOnce = true; }

void TextMessageCrmManager::TriggerAndPopulateMessageApp() {
  PlayerRecord().CrmRewardNotClaimed = true;
  Utils::SendSMS(_config.textCrmPhoneNumber,
                 Localize("Text_Message_CRM_TextMessage", AuthManager::Instance().UserId()));
}

// The reward.

void TextMessageCrmManager::TryApplyReward() {
  if (IsFeatureEnabled() && IsEligible() && RewardNotClaimed()) ApplyReward();
}

void TextMessageCrmManager::ApplyReward() {
  PlayerRecord().CrmRewardNotClaimed = false;
  ThePlayer().ActivateUnlimitedLives(TimeSpan{_config.unlimitedLivesRewardMs});

  RewardMap lives{
      {Constants::UnlimitedLivesItemId, static_cast<int>(_config.unlimitedLivesRewardMs)}};
  RewardPresentation presentation{
      .occasion = {.type = RewardType::Custom, .custom = Localize("Text_Message_CRM_Reward")},
      .skipTweens = true};
  CommandQueue::Instance().AddCommand(Make<OpenProgressionBonusPopupCommand>(
      CommandQueue::CommandType::SERVER_DRIVEN_ACTION, std::move(lives), std::move(presentation)));
}
