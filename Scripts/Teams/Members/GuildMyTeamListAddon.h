#pragma once

#include <map>
#include <string>

#include "Scripts/UI/Lists/ListAddon.h"
#include "Scripts/UI/Lists/ListRows.h"

class GuildMemberListItemComponent;
struct TeamDataUpdate;
struct TeamEventDataUpdate;

/// The present members of the player's team. Rows of members who stay are kept, because the list
/// changes while it is shown.
class GuildMyTeamListAddon : public ListAddon {
  FIELDS(ListAddon)

 public:
  void RefreshList() override;
  void ClearList() override;
  /// The player's own row; null until it is made.
  Ref<GuildMemberListItemComponent> LocalUser() const;

 protected:
  void OnActivated() override;

 private:
  void OnTeamDataUpdate(const TeamDataUpdate& event);
  /// The event's record tells who is new, and comes after the team's.
  void OnTeamEventDataUpdate(const TeamEventDataUpdate&) { RefreshList(); }

  ListRows _rows;
  std::map<std::string, Ref<GuildMemberListItemComponent>> _members;  // null until the row is made
};
