#pragma once

#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

/// A cupcake. It breaks with its first hit, and flies into a case of its `KeyID` if there is one.
class ReverseBlockerKey : public MultiPartBlocker {
  FIELDS(MultiPartBlocker, _lockSlotAfterMatchDuration)

 public:
  using MultiPartBlocker::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  /// Counts for the objective of the cases.
  std::string GetObjectiveName() const override { return "2X2_REVERSE_BLOCKER"; }

  int KeyID = 0;  ///< the `Layer` of its record

 protected:
  int LayersOf(const BoardPieceInfo& info) const override { return 1; }

 private:
  float _lockSlotAfterMatchDuration = 0;
};
