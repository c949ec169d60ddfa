#include "Scripts/Teams/Boards/GuildWeeklyEventLeaderboardPanel.h"

#include <algorithm>

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Teams/Boards/DerbyTrack.h"
#include "Scripts/Teams/Boards/GuildDerbyFlagComponent.h"
#include "Scripts/Teams/Boards/GuildDerbyTeamComponent.h"
#include "Scripts/Teams/Boards/GuildDropdownMenu.h"
#include "Scripts/Teams/Events/TeamEventConfigExtensions.h"
#include "Scripts/Teams/Service/TeamManager.h"

REGISTER(GuildWeeklyEventLeaderboardPanel)

namespace {

constexpr int FreeColours = 4;

/// Component `i`, made below `parent` if there is none yet.
template <class T>
Ref<T> GetComponent(const Ref<SceneObject>& parent, std::vector<Ref<T>>& components,
                    std::size_t i) {
  if (i == components.size())
    components.push_back(Templates::Make<T>(std::string(Class::Of<T>().Name()), parent));
  return components[i];
}

}  // namespace

void GuildWeeklyEventLeaderboardPanel::OnCreated() {
  ComponentController::OnCreated();
  _teamScrollRect->Moved().Add(Bind([this](Vector2) { SetRankPositions(); }));
}

void GuildWeeklyEventLeaderboardPanel::Init() {
  ComponentController::Init();
  RefreshPanel();
}

void GuildWeeklyEventLeaderboardPanel::RefreshPanel() {
  auto event = TeamManager::Instance().TeamEventData();
  if (!event) return;
  SetLeagueLevelText(*event);
  float derbyWidth = _contentWidthOffset + _flagsStartOffset +
                     _flagsDistance * static_cast<float>(event->RewardsByThreshold.size());
  _emptyTeam->SetWidth(derbyWidth);
  RefreshTrucks(*event, derbyWidth);
  RefreshFlags(*event);
  ShowTruckInScrollRect(derbyWidth);
}

void GuildWeeklyEventLeaderboardPanel::SetLeagueLevelText(const TeamEventData& event) {
  bool isOver = TeamEventConfigExtensions::IsTeamEventEnded();
  _eventEndedMessage->SetActive(isOver);
  _leagueLevelMessage->SetActive(!isOver);
  _leagueLevelText->SetText(Localize(Format("GUILD_TIER_{0}", event.Tier)));
  ContentManager::Instance()->GetSprite(_trophyImage, Format("Trophy_{0}", event.Tier));
}

void GuildWeeklyEventLeaderboardPanel::RefreshTrucks(const TeamEventData& event, float derbyWidth) {
  auto flags = DerbyTrack::GetSortedFlagPoints(event);
  int last = flags.empty() ? 0 : flags.back(), best = last;
  for (const auto& team : event.Leaderboard) best = std::max(best, team.Score);

  int others = 0;
  for (const TeamLeaderboardEntry& team : event.Leaderboard) {
    GuildDerbyTeamComponent::Track track{.flagDistance = _flagsDistance, .width = derbyWidth};
    if (!flags.empty() && team.Score > last)
      track.overshoot =
          _truckOvershoot * static_cast<float>(team.Score - last) / static_cast<float>(best - last);
    if (team.UserId == TeamManager::Instance().TeamId()) {
      _playerDerbyComponent->Init(team, 0, track, std::exchange(TaskCompletedScore, 0));
      continue;
    }
    int truckId = others % FreeColours;
    GetComponent(_teamsContent, _teamComponents, static_cast<std::size_t>(others++))
        ->Init(team, truckId, track, 0);
  }
}

void GuildWeeklyEventLeaderboardPanel::RefreshFlags(const TeamEventData& event) {
  auto flags = DerbyTrack::GetSortedFlagPoints(event);
  for (std::size_t i = 0; i < flags.size(); ++i) {
    auto bundle = std::ranges::find(event.RewardsByThreshold, flags[i],
                                    [](const auto& each) { return each.second; });
    GuildDerbyFlagComponent::Milestone milestone{
        .score = flags[i],
        .rewards = DerbyTrack::RewardsOf(bundle->first),
        .isLast = i + 1 == flags.size(),
        .reachedScore = _playerDerbyComponent->ReachedScore()};
    GetComponent(_flagsContent->Object(), _flagComponents, i)
        ->Init(milestone, _ribbonsRectTrans->Object());
  }
}

void GuildWeeklyEventLeaderboardPanel::ShowTruckInScrollRect(float width) {
  float view = _teamScrollRect->Get<Rectangle>()->Width();
  float place = _playerDerbyComponent->GetTruckPos().x + _truckViewportOffsetX;
  float share = width > view ? std::clamp(place / (width - view), 0.f, 1.f) : 0;
  _teamScrollRect->SetPlace({share, 1});
  SetRankPositions();
}

void GuildWeeklyEventLeaderboardPanel::SetRankPositions() {
  float offset = -_teamScrollRect->Content()->AnchoredPosition().x;
  float view = _teamScrollRect->Get<Rectangle>()->Width();
  _roadRectTrans->SetAnchoredPosition({offset, 0});
  _roadRectTrans->SetWidth(view);
  _flagsContent->SetAnchoredPosition({-offset, 0});
  _playerDerbyComponent->SetRankPosition(offset, view);
  for (const auto& lane : _teamComponents) lane->SetRankPosition(offset, view);
  _ribbonsRectTrans->SetMargins(_playerDerbyComponent->RoadMargins());
}
