#include "Scripts/Teams/Screens/GuildTeamSmallMessagePopupController.h"

#include <utility>

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(GuildTeamSmallMessagePopupController)

namespace {

using DisplayType = GuildTeamSmallMessagePopupController::DisplayType;

struct SmallMessage {
  DisplayType type;
  bool isHappy;
  const char *header, *body;
};
constexpr SmallMessage SmallMessages[] = {
    {DisplayType::TeamFull_Inviter, false, "Guild_Team_Full_gv7", "Guild_Invite_Error1_Copy_gv7"},
    {DisplayType::TeamFull_Invitee, false, "Guild_Team_Full_gv7", "Guild_Invite_Error2_Copy_gv7"},
    {DisplayType::TeamJoined, true, "Guild_Invite_Confirmation_Titlel_gv7",
     "Guild_Invite_Confirmation_Body_gv7"},
    {DisplayType::TeamJoinError, false, "Error", "Guild_Invite_Join_Error"},
    {DisplayType::TeamAlreadyJoined, true, "Guild_Invite_Confirmation_Titlel_gv7",
     "Guild_Invite_Already_Joined"},
};

/// Leaders get another text, because they can make room.
std::string BodyOf(const SmallMessage& message) {
  const TeamManager& teams = TeamManager::Instance();
  bool isForLeader = message.type == DisplayType::TeamFull_Inviter && teams.IsTeamLeader();
  return Localize(std::string(message.body) + (isForLeader ? "_Leader" : ""),
                  PlayerUtils::NameInText(teams.TeamData() ? teams.TeamData()->Name : ""));
}

}  // namespace

void GuildTeamSmallMessagePopupController::Init(DisplayType type, std::function<void()> onClose) {
  _onClose = std::move(onClose);
  const SmallMessage& message = *std::ranges::find(SmallMessages, type, &SmallMessage::type);
  _sadFace->SetActive(!message.isHappy);
  _happyFace->SetActive(message.isHappy);
  _headerText->SetText(Localize(message.header));
  _bodyText->SetText(BodyOf(message));
  PopupController::Init();
}

void GuildTeamSmallMessagePopupController::OnCancel() {
  if (auto onClose = std::exchange(_onClose, nullptr)) onClose();
  ClosePopup();
}
