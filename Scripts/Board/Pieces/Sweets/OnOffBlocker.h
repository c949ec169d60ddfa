#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

class Collider;
struct BoardHUDUpdateEvent;

/// A pudding whose cover is open while an odd number of moves is left. Only then a hit breaks it.
class OnOffBlocker : public BoardBaseObject {
  FIELDS(BoardBaseObject, _tapCollider)

 public:
  using BoardBaseObject::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  Task<float> OnPostTurn() override;

  bool IsOn = false;

 protected:
  void OnActivated() override {}

 private:
  void SetOn(bool isOn);
  void UpdateState();
  void OnHUDUpdate(const BoardHUDUpdateEvent& msg);

  Ref<Collider> _tapCollider;
};
