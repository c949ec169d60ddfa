#include "Scripts/Teams/Boards/GuildLeaderboardPanel.h"

#include "Engine/Data/Register.h"

GuildManagerPopupController::PanelCallback GuildLeaderboardPanel::OpenTierMenu(int, int) {
  return [](const Ref<GuildPanel>&) {};
}
