#pragma once

#include <functional>

#include "Engine/Data/Enum.h"
#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Shows the outcome of an invite.
class GuildTeamSmallMessagePopupController : public PopupController {
  FIELDS(PopupController, _headerText, _bodyText, _sadFace, _happyFace)
  METHODS(OnOkayPressed)

 public:
  INNER_ENUM(DisplayType, TeamFull_Inviter, TeamFull_Invitee, TeamJoined, TeamJoinError,
             TeamAlreadyJoined)

  void Init(DisplayType type, std::function<void()> onClose = {});
  void OnOkayPressed() { OnCancel(); }
  void OnCancel() override;

 private:
  Ref<Text> _headerText, _bodyText;
  Ref<SceneObject> _sadFace, _happyFace;
  std::function<void()> _onClose;
};
