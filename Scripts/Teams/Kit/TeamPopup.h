#pragma once

#include <functional>
#include <string>

#include "Scripts/UI/Framework/PopupController.h"

struct JoinTeamRequest;
struct NetworkStatusChangedEvent;
struct TeamAnswer;

/// Base of the popups about a team and its members. They lock while they await the back end, and
/// ask before what cannot be undone.
class TeamPopup : public PopupController {
  FIELDS(PopupController)

 protected:
  void CloseWhenOffline();
  void SetWaiting(bool waiting) { SetLoadingSpinnerEnabled(waiting); }
  /// `text` is already localized. Nothing happens if the player declines.
  void Ask(const std::string& text, const std::string& titleKey, std::function<void()> onConfirmed);
  /// Asks whether to leave the team and lose the points in its event. Locks the popup if confirmed.
  void AskToLeave(const std::string& textKey, const std::string& titleKey,
                  std::function<void()> onConfirmed);
  /// Joins a team. A player with a team is first asked, with this text, to leave it. The popup is
  /// locked until `onAnswered`.
  void JoinTeam(const JoinTeamRequest& request, const std::string& leaveTextKey,
                std::function<void(const TeamAnswer&)> onAnswered);

 private:
  void OnNetworkStatusChanged(const NetworkStatusChangedEvent& event);
};
