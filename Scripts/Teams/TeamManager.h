#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"

/// Something new in the team's chat.
struct TeamMessageUpdateEvent : GameEvent {};

/// The player's team.
class TeamManager : public SingletonObject<TeamManager> {
 public:
  bool IsTeamUnlocked() const { return _isUnlocked; }
  /// Some levels earlier, the player may read what a team is.
  bool IsTeamPreviewUnlocked() const { return _isUnlocked; }
  bool HasTeam() const { return _hasTeam; }
  /// Fetches the newest of the chat.
  void GetTeamMessages() {}
  /// Invites a player without a team again, from time to time.
  void TryScheduleTeamResurfacingPopup() {}
  /// The first argument is the invite code.
  void OnTeamInviteDeepLinkReceived(const std::vector<std::string>& args) {
    if (!args.empty()) _receivedInviteCode = args[0];
  }
  const std::string& ReceivedInviteCode() const { return _receivedInviteCode; }
  /// For tests and tools, until there are teams.
  void Pretend(bool isUnlocked, bool hasTeam) { _isUnlocked = isUnlocked, _hasTeam = hasTeam; }

 private:
  bool _isUnlocked = false, _hasTeam = false;
  std::string _receivedInviteCode;
};
