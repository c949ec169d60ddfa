#pragma once

#include "Scripts/UI/Framework/ComponentController.h"
#include "Scripts/UI/Lists/ListRows.h"

struct TeamInfo;

/// The members of any team. Their profiles cannot be opened.
class GuildTeamMembersListPanel : public ComponentController {
  FIELDS(ComponentController, _container)

 public:
  void Init(const TeamInfo& team);

 private:
  Ref<SceneObject> _container;
  ListRows _rows;
};
