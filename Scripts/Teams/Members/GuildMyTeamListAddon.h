#pragma once

#include "Scripts/UI/Lists/ListAddon.h"
#include "Scripts/UI/Lists/ListRows.h"

class GuildMemberListItemComponent;
struct TeamDataUpdate;

/// The members of the player's team, as they are now.
class GuildMyTeamListAddon : public ListAddon {
  FIELDS(ListAddon)

 public:
  void RefreshList() override;
  void ClearList() override;
  /// The player's own row, once it has come.
  const Ref<GuildMemberListItemComponent>& LocalUser() const { return _localUser; }

 protected:
  void OnActivated() override;

 private:
  void OnTeamDataUpdate(const TeamDataUpdate& event);

  ListRows _rows;
  Ref<GuildMemberListItemComponent> _localUser;
};
