#pragma once

#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/Teams/Kit/TeamPopup.h"

/// Reminds a player without a team. Finds them one, and gives unlimited lives as thanks.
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
