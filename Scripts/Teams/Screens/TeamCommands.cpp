#include "Scripts/Teams/Screens/TeamCommands.h"

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Teams/Screens/GuildResurfacingPopupController.h"
#include "Scripts/Teams/Screens/GuildTeamInviteePopupController.h"

using enum CommandQueue::CommandType;

Owner<AbstractCommand> TeamCommands::OpenGuildInvite(std::shared_ptr<TeamInviteData> invite) {
  return MakeOpenPopupCommand<GuildTeamInviteePopupController>(
      {.name = "OpenGuildInviteCommand", .type = FORCE_OPEN_UI, .waitsForPlayer = true},
      [invite](GuildTeamInviteePopupController& popup) { popup.Init(invite); });
}

Owner<AbstractCommand> TeamCommands::OpenGuildResurfacing() {
  return MakeOpenPopupCommand<GuildResurfacingPopupController>(
      {.name = "OpenGuildResurfacingCommand",
       .type = USER_DRIVEN_HIGH_PRIORITY,
       .canExecute = [] { return OpenPopupCommand::IsMapFree() && !GameManager::IsGameOffline(); },
       .waitsForPlayer = true});
}
