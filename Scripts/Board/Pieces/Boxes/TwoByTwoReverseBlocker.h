#pragma once

#include <vector>

#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

class ReverseBlockerKey;

/// A cupcake case. Nothing can hit it: it leaves when four keys of its `KeyID` have flown into it.
class TwoByTwoReverseBlocker : public MultiPartBlocker {
  FIELDS(MultiPartBlocker, _cupcakeTraveTime, _cupcakeTakeOffDelay, _wrapAnimationDuration,
         _cupCakeLocators)

 public:
  static constexpr int KeysToFill = 4;

  using MultiPartBlocker::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  bool CanMatch() const override { return false; }

  bool IsFull() const { return _collectedKeyCount >= KeysToFill; }
  Task<> CollectKey(Ref<ReverseBlockerKey> key, float delay);

  int KeyID = 0;  ///< the `Layer` of its record

 private:
  void StartFlight(const ReverseBlockerKey& key, const Vector3& target, float delay) const;
  Task<> KeysCollectedMatch(float delay);

  float _cupcakeTraveTime = 0, _cupcakeTakeOffDelay = 0, _wrapAnimationDuration = 0;
  /// The cupcakes in their places, each hidden until its key lands on it.
  std::vector<Ref<SceneObject>> _cupCakeLocators;
  int _collectedKeyCount = 0;
};
