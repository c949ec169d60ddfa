#include "Scripts/Teams/Screens/GuildTeamInvitePopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Teams/Screens/GuildTeamSmallMessagePopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(GuildTeamInvitePopupController)

using InviteMethod = TeamInviteSentEvent::InviteMethod;

void GuildTeamInvitePopupController::Init() {
  PopupController::Init();
  WithInviteCode([] {});
}

void GuildTeamInvitePopupController::OnInviteUsingTextPressed() {
  Share(&SDKManager::GuildInviteNativeShareViaSMS, InviteMethod::Text);
}
void GuildTeamInvitePopupController::OnInviteUsingEmailPressed() {
  Share(&SDKManager::GuildInviteNativeShareViaEmail, InviteMethod::Email);
}
void GuildTeamInvitePopupController::OnInviteUsingOtherPressed() {
  Share(&SDKManager::GuildInviteNativeShare, InviteMethod::Other);
}

void GuildTeamInvitePopupController::Share(void (SDKManager::*share)(),
                                           TeamInviteSentEvent::InviteMethod method) {
  WithInviteCode([=] {
    (*SDKManager::Instance().*share)();
    const auto& team = TeamManager::Instance().TeamData();
    if (team && team->IsFull)
      ShowPopup<GuildTeamSmallMessagePopupController>(
          GuildTeamSmallMessagePopupController::DisplayType::TeamFull_Inviter);
    AnalyticsManager::RecordTeamInviteSent(method);
  });
}

/// Does not go on without an invite code.
void GuildTeamInvitePopupController::WithInviteCode(std::function<void()> goOn) {
  const PlayerData& player = PlayerRecord();
  if (!player.PlayerInviteCode.value_or("").empty()) return goOn();
  SetWaiting(true);
  std::string team = TeamManager::Instance().TeamId();
  TeamManager::Instance().CreateTeamInvite(
      CreateInviteRequest(team), Bind([=, this](bool isMade) {
        SetWaiting(false);
        if (isMade) return goOn();
        DebugLog::LogError("Unable to create a new invite code for team " + team);
      }));
}
