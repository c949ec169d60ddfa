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

/// Shows who invites the player into which team. Players below the required level can only read it;
/// the invite returns when they reach the level.
class GuildTeamInviteePopupController : public TeamPopup {
  FIELDS(TeamPopup, _message, _joinButton, _declineButton, _symbol, _teamName)
  METHODS(OnJoinPressed, OnDeclinePressed)

 public:
  void Init(const std::shared_ptr<TeamInviteData>& invite);
  void OnJoinPressed();
  void OnDeclinePressed();

  /// The level needed to join the team by invite.
  static int RequiredLevel(const TeamInfo& team);
  /// Whether the player has reached that level.
  static bool IsOpenTo(const TeamInfo& team);
  /// Noted among the completed tutorials when a player below the level has seen the invite.
  static std::string PreviewMarker(const TeamInfo& team);

 private:
  using Outcome = GuildTeamSmallMessagePopupController::DisplayType;

  void ShowPreview();
  void OnJoinAnswered(const TeamAnswer& answer);
  /// Closes with a message and clears the invite.
  void EndInvite(Outcome outcome);
  void Record(TeamInviteUpdateEvent::UpdateType type) const;

  Ref<Text> _message;
  Ref<SceneObject> _joinButton, _declineButton;
  Ref<Image> _symbol;
  Ref<Text> _teamName;
  std::shared_ptr<TeamInviteData> _data;
};
