#include "Scripts/Board/Pieces/Boxes/PieceHolder.h"

#include "Engine/Data/Register.h"
#include "Engine/Input/Collider.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"

REGISTER(PieceHolder)

namespace {

/// Also draws the colours inside a held frost or showcase. Otherwise its copy would show other
/// ones.
void DrawAllColors(BoardPieceInfo& record, const ColorProb& colors) {
  auto drawInner = [&](BoardPieceInfo::Inner& inner) {
    if (!inner) return;
    BoardPieceInfo drawn = *inner;
    DrawAllColors(drawn, colors);
    inner = std::make_shared<const BoardPieceInfo>(std::move(drawn));
  };
  BoardPieceUtilities::DrawColors(record, colors);
  if (record.Type == BoardPieceType::FrostImmovable) drawInner(record.PieceToCreate);
  std::ranges::for_each(record.StoredPieces, drawInner);
}

void LetBeTapped(const Ref<BoardBaseObject>& piece, bool canBeTapped) {
  if (Ref<Collider> collider = piece ? piece->Get<Collider>() : nullptr)
    collider->SetEnabled(canBeTapped);
}

}  // namespace

void PieceHolder::InitPieceInfo(const BoardPieceInfo& info) {
  MultiPartBlocker::InitPieceInfo(info);
  _createdObjectInfos.clear();
  _isReleasing = false;
}

void PieceHolder::Hold(BoardPieceInfo record, const Ref<SceneObject>& locator) {
  DrawAllColors(record, GameBoard->BoardColorCumulativeProb);
  ShowCopy(record, locator);
  _createdObjectInfos.push_back(std::move(record));
}

void PieceHolder::ShowCopy(const BoardPieceInfo& record, const Ref<SceneObject>& locator) {
  Ref<BoardBaseObject> copy = BoardManager::Instance()->CreatePiece(record, true);
  if (!copy) return;
  copy->Object()->SetParent(locator, false);
  copy->Object()->SetLocalPosition(BoardManager::GetPieceOffSet(record));
  LetBeTapped(copy, false);
  _placeholders.emplace_back(copy);
}

std::vector<std::string> PieceHolder::CreatedObjectiveNames() const {
  std::vector<std::string> names;
  for (const PieceLife& copy : _placeholders) names.push_back(copy->GetObjectiveName());
  return names;
}

Task<> PieceHolder::RemoveLastLayer(float visualDelay) {
  _isReleasing = std::ranges::any_of(
      _placeholders, [this](const PieceLife& copy) { return GameBoard->HasCellsFor(copy->Info); });
  auto leave = BindActive([this](Ref<BoardBaseObject>) { MultiPartBlocker::ReturnToPool(0); });
  for (const BoardPieceInfo& record : _createdObjectInfos) {
    BoardManager::Instance()->AddPieceToCreate({.Info = record,
                                                .Delay = visualDelay + DestroyOptions.DestroyDelay,
                                                .CreateAtOrigin = true,
                                                .SkipAnimation = true,
                                                .OnPlaced = leave});
  }
  return MultiPartBlocker::RemoveLastLayer(visualDelay);
}

void PieceHolder::ReturnToPool(float delay) {
  if (!_isReleasing) MultiPartBlocker::ReturnToPool(delay);
}

void PieceHolder::OnDeactivated() {
  MultiPartBlocker::OnDeactivated();
  for (const PieceLife& copy : std::exchange(_placeholders, {})) {
    // At the end of a level the pool may have taken the copy back before its holder.
    LetBeTapped(*copy, true);
    if (copy) BoardPoolingManager::ReturnObjectToPool(copy->Object());
  }
}
