#include "Scripts/Teams/Kit/TeamPopup.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Records/TeamDataExtensions.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

REGISTER(TeamPopup)

void TeamPopup::CloseWhenOffline() {
  Events::AddListener(this, &TeamPopup::OnNetworkStatusChanged);
}

void TeamPopup::OnNetworkStatusChanged(const NetworkStatusChangedEvent& event) {
  if (event.IsOffline && !IsClosing()) OnCancel();
}

void TeamPopup::Ask(const std::string& text, const std::string& titleKey,
                    std::function<void()> onConfirmed) {
  auto answer = Bind([onConfirmed = std::move(onConfirmed)](bool isConfirmed) {
    if (isConfirmed) onConfirmed();
  });
  UIManager::Instance()->OpenPopup<MessagePopupController>(
      [=, self = Ref<PopupController>(this)](const Ref<MessagePopupController>& question) {
        if (!question) return;
        question->InitPreLocalizedMessage(text,
                                          {.Type = MessagePopupController::MessageType::Confirm,
                                           .TitleKey = titleKey,
                                           .SmallSize = true,
                                           .Callback = answer,
                                           .Persistent = true,
                                           .ForceEnableBackButton = true,
                                           .ConfirmingHarms = true,
                                           .Asker = self});
      });
}

void TeamPopup::AskToLeave(const std::string& textKey, const std::string& titleKey,
                           std::function<void()> onConfirmed) {
  const auto& team = TeamManager::Instance().TeamData();
  const auto& event = TeamManager::Instance().TeamEventData();
  int points = team ? TeamDataExtensions::GetPlayerScore(*team) : 0;
  // Points stay until the next event begins.
  std::string key = points <= 0                   ? textKey
                    : event && event->IsRunning() ? "Msg_Team_Leave_Confirmation_3"
                                                  : "Msg_Team_Leave_Confirmation_2";
  Ask(Localize(key, points), titleKey, [this, onConfirmed = std::move(onConfirmed)] {
    SetWaiting(true);
    onConfirmed();
  });
}

void TeamPopup::JoinTeam(const JoinTeamRequest& request, const std::string& leaveTextKey,
                         std::function<void(const TeamAnswer&)> onAnswered) {
  std::function<void(const TeamAnswer&)> answer = Bind([=, this](const TeamAnswer& given) {
    SetWaiting(false);
    onAnswered(given);
  });
  if (TeamManager::Instance().HasTeam())
    return AskToLeave(leaveTextKey, "Guild_Invite_LeaveTeam_Title_gv7",
                      [=] { TeamManager::Instance().ChangeTeams(request, answer); });
  SetWaiting(true);
  TeamManager::Instance().JoinTeamRequest(request, answer);
}
