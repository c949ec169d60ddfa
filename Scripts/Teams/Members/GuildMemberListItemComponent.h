#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Records/TeamInfo.h"
#include "Scripts/UI/Framework/ComponentController.h"

class TeamMemberFace;

/// A row in a team's list of members.
class GuildMemberListItemComponent : public ComponentController {
  FIELDS(ComponentController, _face, _rank, _level, _helps, _points, _aboutButton, _backing,
         _ownBacking, _friendMark, _onlineMark)
  METHODS(OnPlayerInfo)

 public:
  /// `interactive`: the profile can be opened.
  void Init(int rank, const std::string& memberId, const TeamMemberProfile& profile, TeamRole role,
            bool interactive);
  void OnPlayerInfo();

 private:
  Ref<TeamMemberFace> _face;
  Ref<Text> _rank, _level, _helps, _points;
  Ref<Button> _aboutButton;
  Ref<Image> _backing;
  Asset<Sprite> _ownBacking;
  Ref<SceneObject> _friendMark, _onlineMark;
  std::string _memberId;
  TeamMemberProfile _profile;
};
