// Badges of the map's buttons, and the arrows that lead a new player from level to quest.

#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/ThreadManager.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Hub/GlobalEventManager.h"
#include "Scripts/Map/Characters/ChatBubblePopupController.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

constexpr double SecondsToBadge = 1.5;
constexpr int LastLevelWithArrows = 10;
constexpr int MostNoticesBesideArrow = 2;
constexpr const char* FirstQuest = "1";

PlayerSessionData& Session() { return ThePlayer().PlayerSessionData(); }

void SetBadge(const Ref<Animator>& badge, const std::function<bool()>& isActive) {
  MainThreadContinue(TimeSpan::Seconds(SecondsToBadge), [badge, isActive] {
    if (badge) badge->SetBool("active", isActive());
  });
}

bool HasUnseen(GlobalEventManager::Type type) {
  auto seen = GlobalEventManager::Instance().GetSeenStates(type);
  return std::ranges::any_of(seen, [](const auto& state) { return !state.second; });
}

}  // namespace

// Badges.

void MapHUD::RefreshBadges() {
  if (Session().HasNewQuests || Session().HasNewMail || SocialManager::Instance()->HasNewFriends)
    UpdateNewTaskIcon(true);
  bool hasTeams = IsFeatureOn(FeatureGates::FeatureType::TEAM);
  if (hasTeams && Session().HasNewTeamMessage) UpdateNewGuildIcon(true);
  if (GlobalEventManager::Instance().IsUserElegible()) UpdateNewEventManagerIcon();
}

void MapHUD::UpdateNewTaskIcon(bool active) {
  SetBadge(_newQuestAnimator, [active] { return active; });
}

void MapHUD::UpdateNewGuildIcon(bool active) {
  SetBadge(_newGuildAnimator, [active] { return active; });
}

void MapHUD::UpdateNewEventManagerIcon() {
  using enum GlobalEventManager::Type;
  SetBadge(_newEvtManagerAnimator, [] { return HasUnseen(EventManager); });
  SetBadge(_newPowerUpsAnimator, [] { return HasUnseen(PowerUps); });
}

void MapHUD::NotifyNewQuests(const std::vector<std::string>& unlockedQuests) {
  if (Session().JustCompletedQuestId == FirstQuest || unlockedQuests.empty()) return;
  Session().HasNewQuests = true;
  if (!UIManager::Instance()->IsPopupActive<TaskManagerPopupController>()) UpdateNewTaskIcon(true);
}

/// The friends are known by now, because they are requested before the mail.
void MapHUD::OnNewMailItems(const NewMailHUDEvent& event) {
  if (event.Enable) Session().HasNewMail = true;
  bool hasNews = event.Enable || SocialManager::Instance()->HasNewFriends;
  if (hasNews && !UIManager::Instance()->IsPopupActive<TaskManagerPopupController>())
    UpdateNewTaskIcon(true);
}

void MapHUD::OnTeamMessageUpdated(const TeamMessageUpdateEvent&) {
  if (!UIManager::Instance()->IsPopupActive<GuildManagerPopupController>() &&
      Session().HasNewTeamMessage)
    UpdateNewGuildIcon(true);
}

// Arrows.

void MapHUD::RefreshFTUEArrows() {
  if (!IsActive() || !PlayerPersistenceManager::Exists()) return;
  if (ThePlayer().NextIncompleteLevelId() > LastLevelWithArrows) return HideArrows();
  StartRoutine(&MapHUD::ShowArrows);
}

Task<> MapHUD::ShowArrows() {
  co_await EndOfFrame();
  if (!UIManager::Instance()->IsHUDClear()) co_return;
  bool hasStars = ThePlayer().EnergyBalance() > 0;
  _taskBtnArrow->SetActive(hasStars);
  RefreshPlayButtonArrow(!hasStars);
}

void MapHUD::RefreshPlayButtonArrow(bool enable) {
  if (!_playBtnArrow) return;
  TurnPlayButtonArrow();
  _playBtnArrow->SetActive(enable);
}

void MapHUD::TurnPlayButtonArrow() {
  bool isBesideNotices = _noticesController->GetNoticeCountRight() > MostNoticesBesideArrow &&
                         GameCanvas::Instance()->IsLandscape();
  _playBtnArrowPivot->SetLocalRotation(Quaternion::Euler({0, 0, isBesideNotices ? 90.f : 0.f}));
}

void MapHUD::HideArrows() {
  for (const Ref<SceneObject>& arrow : {_playBtnArrow, _taskBtnArrow}) {
    if (arrow) arrow->SetActive(false);
  }
}

void MapHUD::OnPopupEvent(const PopupEvent& event) {
  if (event.PopupController && event.PopupController->Get<ChatBubblePopupController>()) return;
  if (event.Type == PopupEvent::EventType::OpenPopup) HideArrows();
  if (event.Type == PopupEvent::EventType::ClosePopup && event.PopupCountRemaining == 0 &&
      GameManager::Exists())  // not while the game closes
    RefreshFTUEArrows();
}
