#pragma once

#include <vector>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/Teams/Events/TeamEventData.h"

/// One team on the championship's board.
using GlobalEventLeaderboardEntry = TeamLeaderboardEntry;

/// Shows how the championship has ended: the best teams, and the player's own. There is no popup
/// for it yet, so it ends at once.
class GlobalTeamEventEndPopupCommand : public AbstractCommand {
 public:
  GlobalTeamEventEndPopupCommand(std::vector<GlobalEventLeaderboardEntry> entries,
                                 GlobalEventLeaderboardEntry localUser)
      : _entries(std::move(entries)), _localUser(std::move(localUser)) {}

  CommandType Type() const override { return CommandType::USER_DRIVEN_HIGH_PRIORITY; }
  bool CanExecute() const override { return IsOnMapScene() && NoPopupsOpen(); }
  void Execute() override { Complete(); }

 private:
  std::vector<GlobalEventLeaderboardEntry> _entries;
  GlobalEventLeaderboardEntry _localUser;
};
