#pragma once

#include "Scripts/Board/Model/Objects/AboveBoardBaseObject.h"

class BoardBaseObject;

/// After each turn, replaces the piece on its cell by a bonus and holds it there. Never breaks.
class BonusCreator : public AboveBoardBaseObject {
  FIELDS(AboveBoardBaseObject, _backRenderer)

 public:
  void Matched(float visualDelay) override {}
  float OnPostTurn() override;

 protected:
  void Tick() override;
  void UpdateSprite() override;

 private:
  Ref<BoardBaseObject> HeldPiece() const;
  bool IsAssignedBouns(const BoardBaseObject& piece) const;
  void SpawnBonusPiece(const Ref<BoardBaseObject>& oldObj);

  Ref<SpriteRenderer> _backRenderer;
};
