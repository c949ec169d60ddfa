#include "Scripts/Teams/Boards/GuildLeaderboardPanel.h"

#include "Engine/Data/Register.h"

REGISTER(GuildLeaderboardPanel)

GuildManagerPopupController::PanelCallback GuildLeaderboardPanel::OpenTierMenu(int, int) {
  return [](const Ref<GuildPanel>&) {};
}
