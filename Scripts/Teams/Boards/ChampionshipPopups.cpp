#include "Scripts/Teams/Boards/ChampionshipPopups.h"

#include "Engine/Data/Register.h"

REGISTER(GuildChampionshipStartPopupController)
REGISTER(GuildChampionshipEndPopupController)

void GuildChampionshipEndPopupController::Init(const std::vector<GlobalEventLeaderboardEntry>&,
                                               const GlobalEventLeaderboardEntry&) {
  PopupController::Init();
}
