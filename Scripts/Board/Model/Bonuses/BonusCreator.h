#pragma once

#include "Scripts/Board/Model/Objects/AboveBoardBaseObject.h"

class BoardBaseObject;

/// Turns whatever stands on its cell into its bonus after every turn, and holds it there. It never
/// breaks.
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
