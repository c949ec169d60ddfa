#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

class RandomBoardObjectIdleTrigger;

/// A lighthouse, dark until it is hit. When the last one on the board is lit, they all burst.
class LighthouseBlocker : public BoardBaseObject {
  FIELDS(BoardBaseObject, randomIdle)

 public:
  using BoardBaseObject::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;

  bool IsOn = false;

 protected:
  void OnActivated() override {}

 private:
  Task<> RegisterLighthouseOn(float delay);
  Task<> CollectBlocker(float delay);

  Ref<RandomBoardObjectIdleTrigger> randomIdle;
};
