#include "Scripts/Board/Pieces/Dyes/MovableColorConverter.h"

#include <cmath>
#include <numbers>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/Utilities/AnimatorUtils.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Effects/Bursts/ColorVariants.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(MovableColorConverter)

namespace {

constexpr int LayersWhenEmpty = 3;
constexpr int SprayRadius = 3;  // its own cell counts

/// Begins the piece's life again in another colour. A caged piece stays caged.
void Recolor(BoardBaseObject& piece, BoardPieceColor color) {
  bool isCaged = piece.IsCaged;
  piece.Free(0);
  BoardPieceInfo info = piece.Info;
  info.Color = color;
  piece.Init(piece.GameBoard, info, false);
  if (isCaged) piece.Cage();
}

}  // namespace

void MovableColorConverter::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  MultiPartBlocker::Init(std::move(board), info, placeholder);
  if (_currentLayer < 1 || _currentLayer > LayersWhenEmpty)
    DebugLog::LogWarning(Format("{0} has no picture of {1} layers", _contentID, _currentLayer));
  _liquidEffect->SetActive(false);
  SetColor(Info.Color);
  CanActivate = false;
}

void MovableColorConverter::SetColor(BoardPieceColor color) {
  if (!BoardPieceUtilities::IsRegularColor(color)) {
    DebugLog::LogWarning(_contentID + " has no colour to give");
    color = BoardPieceColor::NoColor;
  }
  _gumColors.UpdateSpriteRenderers(color);
  _liquidColorHandler->SetColor(color);
}

void MovableColorConverter::OnDeactivated() {
  _liquidEffect->SetActive(false);
  MultiPartBlocker::OnDeactivated();
}

void MovableColorConverter::ShowLayersLeft(int layers) {
  _liquidHalfRenderer->SetEnabled(layers == 2);
  _liquidFullRenderer->SetEnabled(layers <= 1);
}

Task<> MovableColorConverter::RemoveLastLayer(float) {
  CanActivate = true;
  return DoneTask();
}

Task<> MovableColorConverter::Activate() {
  float spinStart = _minDelayBeforeActivate + _liquidShootDelay;
  float total = spinStart + _spinTimeCurve.Length() + _splashDelay;
  PieceList pieces;
  SlotList area;
  GameBoard->GetAoE(Info.Row, Info.Column, SprayRadius, pieces, &area);
  BoardPieceUtilities::LockSlots(area, total);
  for (const Ref<BoardBaseObject>& piece : pieces) {
    if (piece->Info.Type == BoardPieceType::Gem && !piece->IsBeingReplaced)
      Dye(piece, spinStart + SpinTimeTo(*piece) + _splashDelay);
  }

  PlayStages({.on = "Spray", .delay = _minDelayBeforeActivate, .color = Info.Color});
  if (!VFXManager::IsSilent()) DelayCall([this] { _liquidEffect->SetActive(true); }, spinStart);
  co_await MultiPartBlocker::RemoveLastLayer(total);
  RaiseCollectionEvent(total);
  // Without a piece that falls into the cell, no lock would hold up the turn until the colours are
  // changed.
  co_await Delay(total);
}

float MovableColorConverter::SpinTimeTo(const BoardBaseObject& piece) const {
  double turns = std::atan2(piece.Info.Column - Info.Column, piece.Info.Row - Info.Row) /
                 (2 * std::numbers::pi);
  auto clockwiseFromUp = static_cast<float>(turns < 0 ? turns + 1 : turns);
  return _spinTimeCurve.Length() *
         AnimatorUtils::EvaluateNormalized(_spinTimeCurve, clockwiseFromUp);
}

void MovableColorConverter::Dye(const Ref<BoardBaseObject>& piece, float delay) const {
  if (!BoardPieceUtilities::IsRegularColor(Info.Color)) return;
  auto splash = [piece, color = Info.Color, effect = _liquidSplatEffectPrefix] {
    Recolor(*piece, color);
    VFXManager::Instance()->StartBoardPieceBreakingEffect(effect, piece->Object()->Position(), 0,
                                                          {}, -1, nullptr, color);
  };
  VFXManager::Instance()->DelayCall(piece, splash, delay);
}
