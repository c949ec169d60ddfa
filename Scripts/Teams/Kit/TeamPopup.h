#pragma once

#include <functional>
#include <string>

#include "Scripts/UI/Framework/PopupController.h"

class MessagePopupController;
struct JoinTeamRequest;
struct NetworkStatusChangedEvent;
struct TeamAnswer;

/// Base of the popups about a team and its people. They rest while the back end answers, and ask
/// before what the player cannot take back.
class TeamPopup : public PopupController {
  FIELDS(PopupController)

 protected:
  /// With the question that it has asked.
  void CloseWhenOffline();
  /// Locked, under the spinner.
  void SetWaiting(bool waiting);
  /// With a text that is ready to be shown. Nothing happens when the player declines.
  void Ask(const std::string& text, const std::string& titleKey, std::function<void()> onConfirmed);
  /// Whether the player leaves his team, and with it his points in the team event. If he does, the
  /// popup waits.
  void AskToLeave(const std::string& textKey, const std::string& titleKey,
                  std::function<void()> onConfirmed);
  /// Into a team, and out of his own if he has one and agrees to leave it: then with this text. The
  /// popup waits until it calls back.
  void JoinTeam(const JoinTeamRequest& request, const std::string& leaveTextKey,
                std::function<void(const TeamAnswer&)> onAnswered);

 private:
  void OnNetworkStatusChanged(const NetworkStatusChangedEvent& event);

  Ref<MessagePopupController> _question;
};
