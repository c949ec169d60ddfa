#include "Scripts/Teams/Screens/TeamCommands.h"

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Teams/Screens/GuildResurfacingPopupController.h"
#include "Scripts/Teams/Screens/GuildTeamInviteePopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

namespace {

/// A player below the team's level sees its invite once, and again on reaching the level. An
/// answered invite is void.
bool IsInviteDue(const TeamInviteData& invite) {
  const PlayerData& player = PlayerRecord();
  if (player.TeamInviteeCode != invite.InviteCode ||
      player.maxLevelId <= TeamManager::Instance().TeamInviteMinLevel())
    return false;
  using Popup = GuildTeamInviteePopupController;
  return Popup::IsOpenTo(invite.Team) || !IsFtueCompleted(Popup::PreviewMarker(invite.Team));
}

/// Expires as soon as the player has a team.
class OpenGuildResurfacingCommand : public OpenPopupCommand {
 public:
  OpenGuildResurfacingCommand()
      : OpenPopupCommand({.name = "OpenGuildResurfacingCommand",
                          .type = CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY,
                          .canExecute = [this] { return CanRemind(); },
                          .waitsForPlayer = true},
                         Class::Of<GuildResurfacingPopupController>()) {}

 private:
  bool CanRemind() {
    const TeamManager& teams = TeamManager::Instance();
    if (teams.HasTeam()) SetExpired(true);
    return !IsExpired() && teams.IsTeamTold() && IsMapFree() && !GameManager::IsGameOffline();
  }
};

}  // namespace

Owner<AbstractCommand> TeamCommands::OpenGuildInvite(std::shared_ptr<TeamInviteData> invite) {
  return MakeOpenPopupCommand<GuildTeamInviteePopupController>(
      {.name = "OpenGuildInviteCommand",
       .type = CommandQueue::CommandType::FORCE_OPEN_UI,
       .canExecute = [invite] { return OpenPopupCommand::IsMapFree() && IsInviteDue(*invite); },
       .waitsForPlayer = true},
      [invite](GuildTeamInviteePopupController& popup) { popup.Init(invite); });
}

Owner<AbstractCommand> TeamCommands::TellOfVoidInvite(TeamErrorCode reason) {
  return MakeOpenPopupCommand<MessagePopupController>(
      {.name = "TellOfVoidInviteCommand",
       .type = CommandQueue::CommandType::FORCE_OPEN_UI,
       .waitsForPlayer = true},
      [reason](MessagePopupController& popup) {
        popup.Init({.MsgKey = "Msg_Team_Event_Task_Error_" + ToText(reason), .TitleKey = "Error"});
      });
}

Owner<AbstractCommand> TeamCommands::OpenGuildResurfacing() {
  return Make<OpenGuildResurfacingCommand>();
}
