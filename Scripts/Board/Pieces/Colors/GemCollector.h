#pragma once

#include "Scripts/Board/Model/Objects/BaseBlocker.h"

class GemCollectorLook;

/// A jar that no hit breaks. It fills with the cleared pieces of its colour. The lid of a full jar
/// shoots along the line in which it points.
class GemCollector : public BaseBlocker {
  FIELDS(BaseBlocker, _look, _bonusEffectTotalDuration, _effectSpeedPerSlot, _burstEffectName,
         _projectileEffectName)

 public:
  static constexpr int MAX_GEM_COUNT = 15;

  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  void RaiseCollectionEvent(float delay) override;
  /// Only the lid is turned: the fluid stays level.
  Quaternion GetResetQuaternion() const override { return {}; }

  /// Of the jars of one colour, the lowest number fills first.
  int Priority() const { return Info.Layer; }
  int GemCount() const { return _gemCount; }
  bool IsFull() const { return _gemCount >= MAX_GEM_COUNT; }
  void CollectGem(const CollectEvent& msg);
  /// Fires after the last gem has landed on screen.
  Task<> MatchCollector();

 private:
  void FillEffectAnimation(int fillCount);
  Task<> BonusEffect(float visualDelay);

  Ref<GemCollectorLook> _look;
  float _bonusEffectTotalDuration = 0;  // for which the line stays locked
  float _effectSpeedPerSlot = 0;        // seconds from one cell to the next
  std::string _burstEffectName, _projectileEffectName;

  int _gemCount = 0;
  double _timeUntilLastCollected = 0;  // game time at which the last gem lands
};
