#include "Scripts/Teams/Boards/GuildDerbyTeamComponent.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Commands/FTUETriggerEvent.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Teams/Boards/DerbyTrack.h"
#include "Scripts/Teams/Boards/ShowOtherTeam.h"
#include "Scripts/Teams/Boards/TruckComponent.h"
#include "Scripts/Teams/Events/TeamEventConfigExtensions.h"
#include "Scripts/Teams/Events/TeamPromotion.h"
#include "Scripts/Teams/Kit/TeamSymbol.h"
#include "Scripts/Teams/Screens/GuildTeamInfoPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Profile/PlayerUtils.h"
#include "Scripts/UI/Tooltips/ToolTipAddon.h"

REGISTER(GuildDerbyTeamComponent)

namespace {

std::shared_ptr<TeamEventData> Event() { return TeamManager::Instance().TeamEventData(); }

int& LastSeenScore() { return ThePlayer().PlayerSessionData().LastPlayerScore; }

}  // namespace

void GuildDerbyTeamComponent::Init(const TeamLeaderboardEntry& team, int truckId,
                                   const Track& track, int taskCompletedScore) {
  ComponentController::Init();
  if (!Event()) return;
  _team = team;
  Get<Rectangle>()->SetWidth(track.width);
  _truckRectTrans->SetAnchoredPosition(
      {GetScorePosition(team.Score, DerbyTrack::GetSortedFlagPoints(*Event()), track), 0});
  ShowTeam();
  ShowTruck(truckId);
  RefreshArrow();
  if (IsPlayerTeam()) StartPlayerTruckAnimation(taskCompletedScore);
}

float GuildDerbyTeamComponent::GetScorePosition(int score, const std::vector<int>& flagPoints,
                                                const Track& track) {
  auto next = std::ranges::lower_bound(flagPoints, score);
  auto passed = static_cast<float>(next - flagPoints.begin());
  if (next == flagPoints.end()) return passed * track.flagDistance + track.overshoot;
  int last = next == flagPoints.begin() ? 0 : *std::prev(next);
  if (*next <= last) return passed * track.flagDistance;  // a flag at the start
  float share = static_cast<float>(score - last) / static_cast<float>(*next - last);
  return (passed + share) * track.flagDistance;
}

bool GuildDerbyTeamComponent::IsPlayerTeam() const {
  return _team.UserId == TeamManager::Instance().TeamId();
}

void GuildDerbyTeamComponent::SetRankPosition(float offset, float viewWidth) {
  float end = offset + viewWidth;
  _rankRectTrans->SetAnchoredPosition({offset, 0});
  _scoreRectTrans->SetAnchoredPosition({end, 0});
  Insets margins = _courseView->Margins();
  margins.left = offset + _rankRectTrans->Width();
  margins.right = Get<Rectangle>()->Width() - end + _scoreRectTrans->Width();
  _courseView->SetMargins(margins);
}

// The lane's parts.

void GuildDerbyTeamComponent::ShowTeam() {
  std::string symbol = _team.TeamData ? _team.TeamData->SymbolId : "";
  const auto& own = TeamManager::Instance().TeamData();
  if (symbol.empty() && IsPlayerTeam() && own) symbol = own->SymbolId;
  if (!symbol.empty()) TeamSymbol::Show(_teamBadge, symbol);
  _teamName->SetText(PlayerUtils::NameInText(_team.Name));
  _badgeTipAddon->Init(true);
  _scoreText->SetText(ToText(_team.Score));

  auto rewarded = std::min(Event()->RankedRewards.size(), _rankSprites.size());
  bool isRewarded = _team.Rank >= 1 && _team.Rank <= static_cast<int>(rewarded);
  _rankImage->Object()->SetActive(isRewarded);
  if (isRewarded) _rankImage->SetSprite(_rankSprites[static_cast<std::size_t>(_team.Rank - 1)]);
  _rankText->SetText(Format("{0:00}", _team.Rank));
}

void GuildDerbyTeamComponent::ShowTruck(int truckId) {
  bool isOwn = IsPlayerTeam();
  int rank = _team.TeamData ? _team.TeamData->LatestGlobalEventRank : 0;
  _truckComponent->Init(
      {.rank = rank, .isLocalUser = isOwn, .nonMetalTruckId = isOwn ? -1 : truckId});
}

void GuildDerbyTeamComponent::RefreshArrow() {
  auto fate = TeamPromotion::Of(*Event(), _team.Rank, _team.Score);
  _newTier = fate.newTier;
  _rankUp->SetActive(fate.isPromoted && !fate.isDemoted);
  _rankDown->SetActive(fate.isDemoted && !fate.isPromoted);
}

// The truck of the player's team drives if the score has changed since the player last saw it.

void GuildDerbyTeamComponent::StartPlayerTruckAnimation(int taskCompletedScore) {
  int seen = std::exchange(LastSeenScore(), _team.Score);
  if (!_truckAnimator) return;
  bool drives = seen != _team.Score && !TeamEventConfigExtensions::IsTeamEventExpired();
  // A new week begins below the score last seen.
  if (drives && !_drivesFrom) _drivesFrom = std::min(seen, _team.Score);
  if (taskCompletedScore > 0 && !TeamEventConfigExtensions::IsTeamEventEnded())
    return TeamEventTaskComplete(taskCompletedScore);

  auto flags = DerbyTrack::GetSortedFlagPoints(*Event());
  bool hasWon = _team.Score >= (flags.empty() ? 0 : flags.back()) ||
                TeamEventConfigExtensions::IsTeamEventExpired();
  if (drives) {
    _truckAnimator->SetTrigger(hasWon ? "VEnter" : "Enter");
    AudioManager::TryPlaySound(AudioIdentifier::GUILD_TRUCK_MOVE);
  } else if (!_drivesFrom) {
    _truckAnimator->SetTrigger(hasWon ? "VIdle" : "Idle");
    _scoreAnimator->SetTrigger("Idle");
  }
}

void GuildDerbyTeamComponent::TeamEventTaskComplete(int taskCompletedScore) {
  for (const char* trigger : {"VIdle", "Idle", "VEnter", "Enter"})
    _truckAnimator->ResetTrigger(trigger);
  _taskCompleteScore->SetText(Format("+{0}", taskCompletedScore));
  _bonusScore = StartRoutine(&GuildDerbyTeamComponent::BonusScore);
  _scoreAnimator->SetTrigger("Idle");
  _truckAnimator->SetTrigger("ScoreUpdate");
  AudioManager::TryPlaySound(AudioIdentifier::GUILD_TRUCK_HONK);
}

/// The order's points rise from the truck.
Task<> GuildDerbyTeamComponent::BonusScore() {
  constexpr float Rise = 2.5f, Height = 40;
  Ref<SceneObject> text = _taskCompleteScore->Object(), bubble = text->Parent();
  co_await Seconds(1);
  bubble->SetActive(true);
  text->Get<Rectangle>()->SetAnchoredPosition({});
  _taskCompleteScore->SetColor(Color());
  Motions::ScaleTo(text, {1, 1, 1}, 0.75f).From({0.1f, 0.1f, 1}).Ease(Easing::OutElastic);
  co_await Seconds(0.25f);
  Motions::MoveAnchoredTo(text, {0, Height}, Rise).Ease(Easing::OutQuad);
  Motions::FadeTo(text, 0.2f, Rise).Ease(Easing::InQuart);
  co_await Seconds(Rise);
  bubble->SetActive(false);
}

void GuildDerbyTeamComponent::StateBehaviorOnExit(const std::string& stringValue, Animator&) {
  if (stringValue != "Enter" && stringValue != "ScoreUpdate") return;
  _scoreAnimator->SetTrigger("Enter");
  AudioManager::TryPlaySound(AudioIdentifier::GUILD_TRUCK_BRAKE);
  DerbyFlagReachedEvent reached;
  reached.OldScore = std::exchange(_drivesFrom, std::nullopt).value_or(_team.Score);
  reached.NewScore = _team.Score;
  Events::Raise(reached);
  if (stringValue == "ScoreUpdate")
    Events::Raise(FTUETriggerEvent({FTUETrigger::Team_Order_Complete}));
}

void GuildDerbyTeamComponent::OnDeactivated() {
  _drivesFrom.reset();
  if (_truckAnimator && _ribbonPfx) {
    _truckAnimator->ResetTrigger("ScoreUpdate");
    _truckAnimator->SetTrigger("Init");
    _ribbonPfx->SetActive(false);
  }
  _bonusScore.Stop();
  if (_taskCompleteScore) _taskCompleteScore->Object()->Parent()->SetActive(false);
  ComponentController::OnDeactivated();
}

// Buttons.

void GuildDerbyTeamComponent::ShowTip(const std::string& text, const char* activator, float y) {
  _badgeTipRectTrans->SetAnchoredPosition(_badgeTipDefaultPos + Vector2{0, y});
  _badgeTipAddon->SetToolTipText(text);
  _badgeTipAddon->OnSharedToolTip(activator);
}

void GuildDerbyTeamComponent::OnTeamBadgePressed() {
  ShowTip(PlayerUtils::NameInText(_team.Name), "badge", 0);
}

void GuildDerbyTeamComponent::ShowTierTip(const char* textKey, const char* activator, float y) {
  ShowTip(Localize(textKey, Localize(Format("GUILD_TIER_SHORT_{0}", _newTier))), activator, y);
}

/// Ignores further taps until the team is there, or it would open again after it has been closed.
void GuildDerbyTeamComponent::OnButtonTruckPressed() {
  if (std::exchange(_isTeamAwaited, true)) return;
  ShowOtherTeam<GuildTeamInfoPopupControllerBasic>(this, _team.UserId,
                                                   Bind([this] { _isTeamAwaited = false; }));
}

void GuildDerbyTeamComponent::OnTooltipPressed() {
  auto place = static_cast<std::size_t>(std::max(_team.Rank - 1, 0));
  if (!Event() || place >= Event()->RankedRewards.size()) return;
  DerbyTrack::ShowRewards(_rankedRewardTooltipTemplate, _rankImage->Get<Rectangle>(),
                          "Rewards update every season",
                          DerbyTrack::RewardsOf(Event()->RankedRewards[place]));
}
