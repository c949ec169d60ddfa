#include "Scripts/Board/Model/Objects/Collector.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(Collector)

void Collector::Init(Ref<Board> board, const CollectorInfo& info, int collectibleType) {
  constexpr int colossal = 3;
  GameBoard = std::move(board);
  Info = info;
  if (GameBoard) GameBoard->SetCollector(Info.Row, Info.Column, this);
  if (_animator) _animator->SetEnabled(!VFXManager::IsSilent());
  const char* look = IsAtTop() ? "_UP" : collectibleType < colossal ? "_1" : "_2";
  if (_renderer) _renderer->SetSprite(ContentSprite(_contentID + look));
  if (_arrow) _arrow->SetLocalPosition({0, IsAtTop() ? _upperEdge : _lowerEdge, 0});
}

bool Collector::IsAtTop() const {
  auto isCell = [this](int row) {
    Ref<Slot> slot = GameBoard->GetSlot(row, Info.Column);
    return slot && !slot->Info.Invisible;
  };
  return GameBoard && isCell(Info.Row - 1) && !isCell(Info.Row + 1);
}

Pieces Collector::Collect() const {
  // Takes all kinds, whatever the record names: nothing else would remove them.
  PieceList collected;
  for (int row = Info.Row;; ++row) {
    Ref<BoardBaseObject> piece = GameBoard->GetPiece(row, Info.Column);
    if (!piece || piece->Info.Type != BoardPieceType::Collectible) return collected;
    collected.Add(piece);
  }
}
