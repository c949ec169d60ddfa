#include "Scripts/Teams/Boards/GuildLeaderboardPanel.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Teams/Boards/ChampionshipPopups.h"
#include "Scripts/Teams/Boards/GuildDropdownMenu.h"
#include "Scripts/Teams/Boards/GuildGlobalEventLeaderboardPanel.h"
#include "Scripts/Teams/Boards/GuildWeeklyEventLeaderboardPanel.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Kit/TabAddon.h"

REGISTER(GuildLeaderboardPanel)

namespace {

constexpr Vector2 OpenTab{512, 140}, ClosedTab{450, 120};

bool HasWeeklyBoard() {
  return TeamManager::Instance().HasTeam() && TeamManager::Instance().TeamEventData();
}

void ShowTab(const Ref<TabAddon>& tab, bool isOpen) {
  tab->ToggleTab(isOpen);
  tab->Get<Rectangle>()->SetSize(isOpen ? OpenTab : ClosedTab);
}

}  // namespace

GuildManagerPopupController::PanelCallback GuildLeaderboardPanel::OpenTierMenu(int previousTier,
                                                                               int newTier) {
  return [=](const Ref<GuildPanel>& panel) {
    auto board = panel->Get<GuildLeaderboardPanel>();
    if (!board || !HasWeeklyBoard()) return;
    board->Init(Panel::WeeklyLeaderboard);
    board->Weekly()->DropdownMenu()->Open(previousTier, newTier);
  };
}

GuildManagerPopupController::PanelCallback GuildLeaderboardPanel::OpenChampionship() {
  return [](const Ref<GuildPanel>& panel) {
    if (auto board = panel->Get<GuildLeaderboardPanel>()) board->Init(Panel::GlobalLeaderboard);
  };
}

void GuildLeaderboardPanel::Init(const Ref<GuildManagerPopupController>& popup, GuildTabType tab) {
  GuildPanel::Init(popup, tab);
  if (int score = popup->TakeTaskCompletedScore()) _weeklyPanel->TaskCompletedScore = score;
  if (IsActive()) RefreshPanel(_current, true);
}

/// Refreshes now, because trucks only drive while they are seen.
void GuildLeaderboardPanel::OnActivated() {
  GuildPanel::OnActivated();
  if (Popup()) RefreshPanel(_current, true);
}

void GuildLeaderboardPanel::Init(Panel panel) {
  _current = panel;
  if (IsActive()) RefreshPanel(panel, true);
}

void GuildLeaderboardPanel::RefreshPanel(Panel panel, bool forceRefresh) {
  if (!HasWeeklyBoard()) panel = Panel::GlobalLeaderboard;
  if (panel == _current && !forceRefresh) return;
  _current = panel;
  bool isWeekly = panel == Panel::WeeklyLeaderboard;
  AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
  ShowTab(_weeklyLeaderboard, isWeekly);
  ShowTab(_globalLeaderboard, !isWeekly);
  _weeklyPanel->Object()->SetActive(isWeekly);
  _globalPanel->Object()->SetActive(!isWeekly);
  isWeekly ? _weeklyPanel->Init() : _globalPanel->Init();
}

bool GuildLeaderboardPanel::ShowInformation() {
  if (_current != Panel::GlobalLeaderboard) return false;
  ShowPopup<GuildChampionshipInfoPopupController>();
  return true;
}
