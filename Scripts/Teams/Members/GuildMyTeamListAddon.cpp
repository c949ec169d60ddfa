#include "Scripts/Teams/Members/GuildMyTeamListAddon.h"

#include "Engine/Data/Register.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Members/GuildMemberListItemComponent.h"
#include "Scripts/Teams/Service/TeamManager.h"

REGISTER(GuildMyTeamListAddon)

void GuildMyTeamListAddon::OnActivated() {
  Events::AddListenerWhileActive(this, &GuildMyTeamListAddon::OnTeamDataUpdate);
  RefreshList();
}

void GuildMyTeamListAddon::OnTeamDataUpdate(const TeamDataUpdate& event) {
  if (event.TeamData) RefreshList();
}

void GuildMyTeamListAddon::ClearList() {
  _rows.Clear();
  _localUser = nullptr;
}

void GuildMyTeamListAddon::RefreshList() {
  ClearList();
  const auto& team = TeamManager::Instance().TeamData();
  if (!team) return;
  int rank = 0;
  for (const std::string& id : team->SortedMemberIds()) {
    _rows.Add<GuildMemberListItemComponent>(
        Content(), [=, this, rank = ++rank](const Ref<GuildMemberListItemComponent>& row) {
          row->Init(rank, id, team->Members.at(id), team->GetMemberRole(id), true);
          if (id == AuthManager::Instance().UserId()) _localUser = row;
        });
  }
}
