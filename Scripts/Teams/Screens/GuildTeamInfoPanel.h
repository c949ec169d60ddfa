#pragma once

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/ComponentController.h"

struct TeamInfo;

/// A team's card: its name, conditions and results.
class GuildTeamInfoPanel : public ComponentController {
  FIELDS(ComponentController, _symbol, _name, _id, _description, _memberCount, _tier, _type, _score,
         _requiredLevel, _helps, _language, _rank, _rankLabel)

 public:
  void Init(const TeamInfo& team);

 private:
  Ref<Image> _symbol;
  Ref<Text> _name, _id, _description, _memberCount, _tier, _type, _score, _requiredLevel, _helps,
      _language;
  Ref<Text> _rank, _rankLabel;  // in the last championship
};
