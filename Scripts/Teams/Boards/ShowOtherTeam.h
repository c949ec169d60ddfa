#pragma once

#include <functional>
#include <string>

#include "Engine/Interface/Elements.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"

/// Fetches the team that `tapped` stands for on a board, and shows it in a popup. Opens nothing on
/// failure, which the team service reports, or if the player has left the board meanwhile. `then`
/// runs in any case; it unlocks a locked board.
template <class Popup>
void ShowOtherTeam(const Ref<Component>& tapped, const std::string& teamId,
                   std::function<void()> then) {
  TeamManager::Instance().GetTeamDataById(teamId, [=](bool isThere) {
    then();
    // A closing popup takes no touches.
    bool isOnBoard = tapped && tapped->IsActive() && Elements::IsInteractable(*tapped->Object());
    const auto& team = TeamManager::Instance().TempTeamData();
    if (isThere && isOnBoard && team && team->TeamId == teamId) ShowPopup<Popup>(TeamInfo(*team));
  });
}
