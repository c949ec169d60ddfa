#include "Scripts/Board/Pieces/Sweets/ChocolateSource.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Session/BoardManager.h"

REGISTER(ChocolateSource)

void ChocolateSource::InitPieceInfo(const BoardPieceInfo& info) {
  MultiLayeredBlocker::InitPieceInfo(info);
  BoardPieceInfo product = PlacedAt(Product(), info.Row, info.Column);
  product.Color = BoardPieceColor::NoColor;
  product.IsMatchable = product.IsMovable = false;
  Info.PieceToCreate = std::make_shared<const BoardPieceInfo>(product);
}

void ChocolateSource::Send(int count, const Vector3& from, float delay, float duration) const {
  BoardManager::Instance()->AddPieceToCreate({.originPosition = from,
                                              .Info = *Info.PieceToCreate,
                                              .Count = count,
                                              .Delay = delay,
                                              .MoveDuration = duration});
}
