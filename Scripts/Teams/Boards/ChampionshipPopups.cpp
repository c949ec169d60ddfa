#include "Scripts/Teams/Boards/ChampionshipPopups.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/EventCountdown.h"
#include "Scripts/Teams/Boards/GuildLeaderboardPanel.h"
#include "Scripts/Teams/Boards/GuildTeamChampionshipListItemComponent.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"
#include "Scripts/Teams/Service/TeamManager.h"

REGISTER(ChampionshipPopup)
REGISTER(GuildChampionshipStartPopupController)
REGISTER(GuildChampionshipEndPopupController)
REGISTER(GuildChampionshipInfoPopupController)

void ChampionshipPopup::OnPlayBtn() {
  ClosePopup();
  GuildManagerPopupController::Open(GuildTabType::Leaderboard,
                                    GuildLeaderboardPanel::OpenChampionship());
}

void GuildChampionshipStartPopupController::Init() {
  constexpr auto Form = CustomTimer::FormatTimeType::EVENTHUD;
  if (!TeamManager::Instance().HasTeam()) OnCancel();
  auto championship = PlayerEventManager::Get<TeamGlobalLeaderboardEventManager>();
  auto event = championship ? championship->CurrentEvent() : nullptr;
  if (event) {
    TimeSpan left = PlayerClockManager::TimeLeftUntil(event->EndTimeUtc);
    _previewText->SetText(Localize("Guild_Championship_Prompt_Start_Copy",
                                   PlayerClockManager::FormatTimeRemaining(Form, left)));
    ShowTimeLeft(_timer, championship, Form, Bind([this] { _timer->Object()->SetActive(false); }));
  }
  ChampionshipPopup::Init();
}

void GuildChampionshipEndPopupController::Init(const std::vector<GlobalEventLeaderboardEntry>& best,
                                               const GlobalEventLeaderboardEntry& own) {
  auto spinner = Bind([this](bool isOn) { SetLoadingSpinnerEnabled(isOn); });
  bool isOwnShown = false;
  for (std::size_t i = 0; i < _components.size(); ++i) {
    _components[i]->Object()->SetActive(i < best.size());
    if (i >= best.size()) continue;
    bool isOwn = GuildTeamChampionshipListItemComponent::IsPlayerTeam(best[i]);
    _components[i]->Init(best[i], isOwn, spinner);
    isOwnShown |= isOwn;
  }
  bool hasOwnRow = !isOwnShown && !own.UserId.empty();
  _localUserComp->Object()->SetActive(hasOwnRow);
  if (hasOwnRow) _localUserComp->Init(own, true);
  PopupController::Init();
}

void GuildChampionshipInfoPopupController::OnPlayBtn() {
  MetaGameModeUtils::OnPlayButton();
  ClosePopup();
}
