#include "Scripts/Teams/Members/GuildMyTeamListAddon.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Members/GuildMemberListItemComponent.h"
#include "Scripts/Teams/Service/TeamManager.h"

REGISTER(GuildMyTeamListAddon)

void GuildMyTeamListAddon::OnActivated() {
  Events::AddListenerWhileActive(this, &GuildMyTeamListAddon::OnTeamDataUpdate);
  Events::AddListenerWhileActive(this, &GuildMyTeamListAddon::OnTeamEventDataUpdate);
  RefreshList();
}

void GuildMyTeamListAddon::OnTeamDataUpdate(const TeamDataUpdate& event) {
  if (event.TeamData) RefreshList();
}

void GuildMyTeamListAddon::ClearList() {
  _rows.Clear();
  _members.clear();
}

/// If some rows are still being made, makes all again.
void GuildMyTeamListAddon::RefreshList() {
  const auto& team = TeamManager::Instance().TeamData();
  bool isMore = std::ranges::any_of(_members, [](const auto& member) { return !member.second; });
  if (!team || isMore) ClearList();
  if (!team) return;
  std::erase_if(_members, [&](const auto& member) {
    if (team->FindMember(member.first)) return false;
    _rows.Remove(member.second->Object());
    return true;
  });
  int place = 0;
  for (const std::string& id : team->SortedMemberIds()) {
    auto show = [=, place = place++](const Ref<GuildMemberListItemComponent>& row) {
      row->Object()->SetIndex(place);
      row->Init(place + 1, id, team->Members.at(id), team->GetMemberRole(id), true);
    };
    auto [member, isNew] = _members.try_emplace(id);
    if (!isNew)
      show(member->second);
    else
      _rows.Add<GuildMemberListItemComponent>(
          Content(), [=, this](const Ref<GuildMemberListItemComponent>& row) {
            _members[id] = row;
            show(row);
          });
  }
}

Ref<GuildMemberListItemComponent> GuildMyTeamListAddon::LocalUser() const {
  auto own = _members.find(AuthManager::Instance().UserId());
  return own == _members.end() ? nullptr : own->second;
}
