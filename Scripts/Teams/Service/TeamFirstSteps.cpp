// How players find a team: tutorials, a first team, and reminders.

#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Teams/Screens/TeamCommands.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

constexpr const char* Teaser = "FTUE_Team_Teaser";
constexpr const char* Intro = "FTUE_Team_Intro";
constexpr auto OnEventStart = CommandQueue::CommandType::LIVE_OPS_EVENT_START;

/// Has its own class, so that it replaces only others of this class in the queue, not an event's
/// sequence.
class TeamSequenceCommand : public EventSequenceCommand {
 public:
  using EventSequenceCommand::EventSequenceCommand;
};

bool CanPlayAtOnce() {
  return MapController::Exists() && MapController::Instance()->MapIsReady() &&
         GameManager::Exists() && GameManager::Instance()->IsStartUpCompleted();
}

}  // namespace

void TeamManager::StartTeamResurfacingPopupTimer(bool ignoreExistingTime) {
  if (!ignoreExistingTime && PlayerRecord().NextTeamResurfacingTime != 0) return;
  PlayerRecord().NextTeamResurfacingTime =
      PlayerClockManager::CurrentEpoch() + TeamRemoteConfig().TeamResurfacingTimeMs;
}

void TeamManager::TryScheduleTeamResurfacingPopup() {
  if (!IsTeamUnlocked() || TeamRemoteConfig().TeamResurfacingTimeMs == 0) return;
  std::int64_t due = PlayerRecord().NextTeamResurfacingTime;
  if (due == 0 || due >= PlayerClockManager::CurrentEpoch()) return;
  CommandQueue::Instance().AddCommand(TeamCommands::OpenGuildResurfacing(), false,
                                      CommandQueue::ExclusivityType::KeepNewOnly);
}

void TeamManager::TryPlayFtueSequences() {
  if (!_teamRemoteConfig || !IsFeatureOn(FeatureGates::FeatureType::TEAM)) return;
  if (!IsTeamUnlocked()) {
    if (IsTeamPreviewUnlocked()) TryPlaySequence(Teaser, false, OnEventStart);
    return;
  }
  bool isFirstTime = !PlayerRecord().AutoJoinTeamAttempted;
  if (IsFtueCompleted(Intro)) {
    if (isFirstTime) StartTeamResurfacingPopupTimer(false);
    PlayerRecord().AutoJoinTeamAttempted = true;
    return;
  }
  auto introduce = [this] {
    TryPlaySequence(Intro, false, OnEventStart);
    StartTeamResurfacingPopupTimer(false);
  };
  if (!isFirstTime || !IsFeatureOn(FeatureGates::FeatureType::FORCE_ENROLL_IN_TEAM))
    return introduce();
  PlayerRecord().AutoJoinTeamAttempted = true;
  TeamAutoJoin([=](bool) {
    if (UIManager::Exists() && UIManager::Instance()->MapHUD())
      UIManager::Instance()->MapHUD()->UpdateHUD(true);
    introduce();
  });
}

void TeamManager::TryPlaySequence(Text sequenceKey, bool runIfCompleted,
                                  CommandQueue::CommandType type) {
  if (!IsFeatureOn(FeatureGates::FeatureType::TEAM)) return;
  if ((!runIfCompleted && IsFtueCompleted(sequenceKey)) || MetaGameModeUtils::IsEventOnScene())
    return;
  bool isTaught = FTUEManager::Exists() && FTUEManager::Instance()->GetFtueTriggerData(sequenceKey);
  if (!isTaught || !Assets::Has<Template>(sequenceKey)) return;
  CommandQueue::Instance().AddCommand(
      Make<TeamSequenceCommand>(Asset<Template>(sequenceKey), type,
                                CommandQueue::EventSequenceType::Guild, std::function<void()>()),
      CanPlayAtOnce(), CommandQueue::ExclusivityType::KeepNewOnly);
}
