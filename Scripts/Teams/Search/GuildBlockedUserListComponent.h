#pragma once

#include <functional>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/ComponentController.h"

class TeamMemberFace;
struct PlayerCloudData;

/// A user whom the team has blocked, and can let in again.
class GuildBlockedUserListComponent : public ComponentController {
  FIELDS(ComponentController, _face, _level, _onlineMark, _blockedFace, _unblockedFace)
  METHODS(ToggleBlocked)

 public:
  void Init(const PlayerCloudData& user, std::function<void()> onClicked);
  void ToggleBlocked();

 private:
  void ShowBlocked();

  Ref<TeamMemberFace> _face;
  Ref<Text> _level;
  Ref<SceneObject> _onlineMark;
  Ref<SceneObject> _blockedFace, _unblockedFace;  // the two looks of the button
  std::function<void()> _onClicked;
  bool _isBlocked = true;
};
