#include "Scripts/Teams/Search/GuildTeamsListAddon.h"

#include "Engine/Data/Register.h"
#include "Scripts/Teams/Search/GuildTeamListItemComponent.h"
#include "Scripts/Teams/Service/TeamUpdates.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(GuildTeamsListAddon)

/// Refreshes, because the player may have joined or asked a team meanwhile.
void GuildTeamsListAddon::OnActivated() {
  Events::AddListenerWhileActive(this, &GuildTeamsListAddon::OnResults);
  Events::AddListenerWhileActive(this, &GuildTeamsListAddon::OnSearchBegun);
  Events::AddListenerWhileActive(this, &GuildTeamsListAddon::OnRequestAnswered);
  Events::AddListenerWhileActive(this, &GuildTeamsListAddon::OnScrim);
  RefreshList();
}

void GuildTeamsListAddon::OnResults(const TeamSearchResultsUpdate& event) {
  _results = event.TeamSearchResults;
  RefreshList();
}

void GuildTeamsListAddon::ClearList() {
  _rows.Clear();
  _teams.clear();
  _nothingFound->SetActive(false);
}

void GuildTeamsListAddon::RefreshList() {
  ClearList();
  if (!_results) return;
  _nothingFound->SetActive(_results->Teams.empty());
  for (const TeamInfo& team : _results->Teams) {
    _rows.Add<GuildTeamListItemComponent>(Content(),
                                          [=, this](const Ref<GuildTeamListItemComponent>& row) {
                                            row->Init(team);
                                            _teams.push_back(row);
                                          });
  }
}

/// After a turn, the screen may show fewer rows than before.
void GuildTeamsListAddon::OnScrim(const TeamJoinScrimEvent& event) {
  Ref<ScrimController> scrim = ScrimController::Instance();
  for (int i = 0; i < std::ssize(_teams); ++i) {
    if (event.scrim && i < event.maxTeamCount)
      scrim->AddSceneObjectToActiveScrimLayer(_teams[i]->JoinButton());
    else
      scrim->RemoveSceneObjectFromScrim(_teams[i]->JoinButton());
  }
}
