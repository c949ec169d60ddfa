#include "Scripts/Teams/Boards/GuildTeamChampionshipListItemComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Boards/ChampionshipToolTipAddon.h"
#include "Scripts/Teams/Boards/ShowOtherTeam.h"
#include "Scripts/Teams/Boards/TruckComponent.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"
#include "Scripts/Teams/Kit/TeamSymbol.h"
#include "Scripts/Teams/Screens/GuildTeamInfoPopupController.h"
#include "Scripts/UI/Profile/PlayerUtils.h"
#include "Scripts/UI/Tooltips/TooltipController.h"

REGISTER(GuildTeamChampionshipListItemComponent)
REGISTER(GuildTeamChampionshipEndListItemComponent)

namespace {

constexpr int LastRank = 500;  // on the board
constexpr Color OwnBacking = Color::Hex(0xFFFEA1);

}  // namespace

bool GuildTeamChampionshipListItemComponent::IsPlayerTeam(const GlobalEventLeaderboardEntry& team) {
  return team.UserId == TeamManager::Instance().TeamId();
}

void GuildTeamChampionshipListItemComponent::Init(GlobalEventLeaderboardEntry team,
                                                  bool isLocalTeam, Spinner spinner) {
  _showLoadingSpinner = std::move(spinner);
  _team = std::move(team);
  if (isLocalTeam && !IsPlayerTeam(_team)) return Object()->SetActive(false);
  if (isLocalTeam) TakeOwnLook();

  ShowPresent();
  if (_team.TeamData) TeamSymbol::Show(_iconImage, _team.TeamData->SymbolId);
  _nameText->SetText(PlayerUtils::NameInText(_team.Name));
  _scoreText->SetText(ToText(_team.Score));
  bool isBeyond = isLocalTeam && _team.Rank > LastRank;
  _rank->SetText(isBeyond ? Format("{0}+", LastRank) : Format("{0:00}", _team.Rank));
  UpdateBackingColors(isLocalTeam);
  SetOpacity(1);
  ComponentController::Init();
}

/// The board may still have an old name or symbol.
void GuildTeamChampionshipListItemComponent::TakeOwnLook() {
  const auto& own = TeamManager::Instance().TeamData();
  if (own) _team.Name = own->Name;
  _team.TeamData =
      GlobalTeamData{.SymbolId = own ? own->SymbolId : TeamSymbol::IdOf(0),
                     .LatestGlobalEventRank = own ? own->LatestGlobalEventRank : LastRank};
}

void GuildTeamChampionshipListItemComponent::ShowPresent() {
  if (!_presentImage) return;
  std::string present = TeamGlobalLeaderboardEventManager::GetSpriteForRankPrize(_team.Rank);
  _presentImage->Object()->SetActive(!present.empty());
  if (!present.empty()) ContentManager::Instance()->GetSprite(_presentImage, present);
}

void GuildTeamChampionshipListItemComponent::UpdateBackingColors(bool isLocal) {
  _scoreImage->SetSprite(isLocal ? _localBackedSprite : _teamPlayerBackedSprite);
  _backingImage->SetColor(isLocal ? OwnBacking : Color());
}

// Changes while the row is shown.

void GuildTeamChampionshipListItemComponent::AnimateRefresh(const GlobalEventLeaderboardEntry& team,
                                                            bool isLocalTeam, Spinner spinner) {
  UpdateBackingColors(isLocalTeam);
  if (team == _told) return;
  bool isNew = _told.UserId.empty();
  _told = team;
  if (!IsActive() || isNew) return Init(team, isLocalTeam, std::move(spinner));
  StartRoutine(&GuildTeamChampionshipListItemComponent::FadeOver, team, isLocalTeam,
               std::move(spinner));
}

Task<> GuildTeamChampionshipListItemComponent::FadeOver(GlobalEventLeaderboardEntry team,
                                                        bool isLocalTeam, Spinner spinner) {
  co_await Fade(1, 0);
  Init(std::move(team), isLocalTeam, std::move(spinner));
  co_await Fade(0, 1);
}

Task<> GuildTeamChampionshipListItemComponent::Fade(float from, float to) {
  for (float share = 0; share < 1; share += Clock::Delta()) {
    SetOpacity(from + (to - from) * share);
    co_await NextFrame();
  }
  SetOpacity(to);
}

void GuildTeamChampionshipListItemComponent::SetOpacity(float opacity) {
  for (const Ref<Text>& text : {_nameText, _scoreText})
    text->SetColor(text->GetColor().WithAlpha(opacity));
  _iconImage->SetColor(Color().WithAlpha(opacity));
}

// Buttons.

void GuildTeamChampionshipListItemComponent::OnTap() {
  AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
  if (_team.UserId.empty())
    return DebugLog::LogError("[GuildTeamChampionshipListItemComponent][OnTap] _team is null");
  if (IsPlayerTeam(_team)) return Events::Raise(GlobalGuildScrollToLocalTeam());
  Spinner spinner = _showLoadingSpinner ? _showLoadingSpinner : [](bool) {};
  spinner(true);
  ShowOtherTeam<GuildTeamInfoPopupControllerExtended>(this, _team.UserId, [=] { spinner(false); });
}

void GuildTeamChampionshipListItemComponent::PresentPressed() {
  constexpr float TailOffset = 28.7f;
  AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
  auto championship = PlayerEventManager::Get<TeamGlobalLeaderboardEventManager>();
  if (_team.UserId.empty() || !championship) return;
  auto fill = [&](const Ref<SceneObject>& made) {
    auto bubble = made->Get<ChampionshipToolTipAddon>();
    if (!bubble) return;
    bubble->Init(true, championship->GetRewardsForRank(_team.Rank),
                 Localize("Guild_Championship_Prize_Tooltip"), _team.Rank);
    bubble->OnSharedToolTip("");
  };
  TooltipController::Instance()->ShowTooltipAtPlaceholderPosition(
      TooltipController::TooltipLocation::Top, _tooltipTemplate, _presentImage->Get<Rectangle>(),
      fill, TailOffset);
}

void GuildTeamChampionshipEndListItemComponent::Init(GlobalEventLeaderboardEntry team,
                                                     bool isLocalTeam, Spinner spinner) {
  _truckComponent->Init({.rank = team.Rank, .isLocalUser = isLocalTeam});
  GuildTeamChampionshipListItemComponent::Init(std::move(team), isLocalTeam, std::move(spinner));
}
