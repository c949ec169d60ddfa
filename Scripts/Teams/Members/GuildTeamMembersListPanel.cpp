#include "Scripts/Teams/Members/GuildTeamMembersListPanel.h"

#include "Engine/Data/Register.h"
#include "Scripts/Teams/Members/GuildMemberListItemComponent.h"

REGISTER(GuildTeamMembersListPanel)

void GuildTeamMembersListPanel::Init(const TeamInfo& team) {
  _rows.Clear();
  int rank = 0;
  for (const std::string& id : team.SortedMemberIds()) {
    _rows.Add<GuildMemberListItemComponent>(
        _container, [=, rank = ++rank, member = team.Members.at(id),
                     role = team.GetMemberRole(id)](const Ref<GuildMemberListItemComponent>& row) {
          row->Init(rank, id, member, role, false);
        });
  }
  _rows.WhenComplete([this] { ComponentController::Init(); });
}
