#pragma once

#include <map>
#include <string>

#include "Scripts/UI/Lists/ListAddon.h"
#include "Scripts/UI/Lists/ListRows.h"

class GuildMemberListItemComponent;
struct TeamDataUpdate;
struct TeamEventDataUpdate;

/// The members of the player's team, as they are now. Who stays keeps his row, for the list changes
/// while it is being looked at.
class GuildMyTeamListAddon : public ListAddon {
  FIELDS(ListAddon)

 public:
  void RefreshList() override;
  void ClearList() override;
  /// The player's own row, once it has come.
  Ref<GuildMemberListItemComponent> LocalUser() const;

 protected:
  void OnActivated() override;

 private:
  void OnTeamDataUpdate(const TeamDataUpdate& event);
  /// The event tells who is new, and comes after the team.
  void OnTeamEventDataUpdate(const TeamEventDataUpdate&) { RefreshList(); }

  ListRows _rows;
  std::map<std::string, Ref<GuildMemberListItemComponent>> _members;  // none until his row comes
};
