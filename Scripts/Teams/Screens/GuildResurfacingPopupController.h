#pragma once

#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/Teams/Kit/TeamPopup.h"

/// Reminds a player without a team that there are some: finds one for him, and thanks him with
/// unlimited lives.
class GuildResurfacingPopupController : public TeamPopup {
  FIELDS(TeamPopup)
  METHODS(OnJoinButton)

 public:
  void Init() override;
  void OnJoinButton();

 private:
  static RewardMap Pay();
  void Show(const RewardMap& reward);
};
