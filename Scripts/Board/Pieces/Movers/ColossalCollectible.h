#pragma once

#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

class SkeletonAnimatedBoardObject;

/// A gingerbread figure two cells tall, which no hit breaks. At a collector it takes off, and hits
/// all cells above it.
class ColossalCollectible : public MultiPartBlocker, public ICollectible {
  FIELDS(MultiPartBlocker, _gingerbreadMan, _bonusMatchDelayPerSlot, _bonusMatchStartDelay)

 public:
  using MultiPartBlocker::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  Quaternion GetResetQuaternion() const override { return {}; }
  void OnTapRelease() override;
  Task<> Collected(int indexOfCollected, int totalCollected) override;

 protected:
  void OnReachSlot(Ref<Slot> slot) override;

 private:
  bool IsAboveCollector() const;
  Task<> BonusMatchEffect();

  Ref<SkeletonAnimatedBoardObject> _gingerbreadMan;
  float _bonusMatchDelayPerSlot = 0, _bonusMatchStartDelay = 0;
};
