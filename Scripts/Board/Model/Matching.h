#pragma once

#include "Scripts/Board/Model/MatchInfo.h"
#include "Scripts/Board/Session/States/BoardStates.h"

namespace BoardStates {

/// Resolves one turn, all in `Begin`: the matches, their neighbours, what they release, and the
/// refill.
class Matching : public BoardState {
 public:
  Task<> Begin() override;
  Task<> End() override;

 private:
  Task<> BeginMatching();
  Task<> HandleMatches(MatchesInfo matches);
  Task<> HandleMatch(MatchRef match);
  Task<> HitNeighbor(Ref<BoardBaseObject> neighbor, MatchRef match);
  Task<> DelayedMatches();
  Task<> CollectCollectibles(Pieces collected);
  bool CanGoToPostTurnPhase() const;

  bool _isBaseMatch = true;  // the turn has resolved plain groups only
  bool _hasFailed = false;   // since the board last waited for a tap
};

}  // namespace BoardStates
