#pragma once

#include <functional>
#include <string>

#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"

/// Fetches a team and shows it in a popup. Opens nothing on failure, which the team service
/// reports, or if the player has closed the board meanwhile. `then` runs in any case.
template <class Popup>
void ShowOtherTeam(const std::string& teamId, std::function<void()> then = {}) {
  const Ref<PopupController> board = UIManager::Instance()->GetActivePopup<PopupController>();
  TeamManager::Instance().GetTeamDataById(teamId, [=](bool isThere) {
    const auto& team = TeamManager::Instance().TempTeamData();
    if (board && isThere && team && team->TeamId == teamId) ShowPopup<Popup>(TeamInfo(*team));
    if (then) then();
  });
}
