#pragma once

#include <memory>
#include <string>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Analytics/Social/TeamAnalytics.h"
#include "Scripts/Teams/Kit/TeamPopup.h"
#include "Scripts/Teams/Screens/GuildTeamSmallMessagePopupController.h"

struct TeamInfo;
struct TeamInviteData;

/// Shows who invites the player into which team. To one whose level is too low it is only shown;
/// the invite comes back when he has reached it.
class GuildTeamInviteePopupController : public TeamPopup {
  FIELDS(TeamPopup, _message, _joinButton, _declineButton, _symbol, _teamName)
  METHODS(OnJoinPressed, OnDeclinePressed)

 public:
  void Init(const std::shared_ptr<TeamInviteData>& invite);
  void OnJoinPressed();
  void OnDeclinePressed();

  /// The level that an invite into this team asks.
  static int RequiredLevel(const TeamInfo& team);
  /// The player has reached it.
  static bool IsOpenTo(const TeamInfo& team);
  /// Among the record's completed tutorials: the invite has been shown to a player below.
  static std::string PreviewMarker(const TeamInfo& team);

 private:
  using Outcome = GuildTeamSmallMessagePopupController::DisplayType;

  void ShowPreview();
  void OnJoinAnswered(const TeamAnswer& answer);
  /// Closes with a message; whatever it says, the invite is dealt with.
  void EndInvite(Outcome outcome);
  void Record(TeamInviteUpdateEvent::UpdateType type) const;

  Ref<Text> _message;
  Ref<SceneObject> _joinButton, _declineButton;
  Ref<Image> _symbol;
  Ref<Text> _teamName;
  std::shared_ptr<TeamInviteData> _data;
};
