#include "Scripts/Effects/Pieces/BoardPieceSheenTimer.h"

#include <cmath>

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(BoardPieceSheenTimer)

namespace {

constexpr float FirstSweepAt = 2, Interval = 6, SweepSeconds = 2, SecondsACell = 0.1f;

}  // namespace

void BoardPieceSheenTimer::OnActivated() {
  _timer = 0;
  _secondCounter = 0;
  _firstSheen = true;
  _hide = false;
  ShowLightAt(0);
}

void BoardPieceSheenTimer::Tick() {
  if (VFXManager::IsSilent() || !IsSweepDue()) return;
  _sweep.Stop();
  _sweep = Motions::Number(Object(), 0, 1, SweepSeconds, [this](float share) {
             ShowLightAt(share);
           }).Delay(PositionDelay());
}

bool BoardPieceSheenTimer::IsSweepDue() {
  _timer += Clock::Delta();
  if (_timer < FirstSweepAt) return false;
  long second = std::lround(Clock::Unscaled());
  if (std::exchange(_secondCounter, second) == second) return false;
  if (std::exchange(_firstSheen, false) && !SkipFirstSheen) return true;
  return std::fmod(Clock::Now(), Interval) < 1 &&
         (SkipFirstSheen || _timer + Clock::Delta() >= FirstSweepAt + Interval);
}

float BoardPieceSheenTimer::PositionDelay() const {
  if (!_boardPiece || !_boardPiece->GameBoard) return 0;
  const BoardPieceInfo& place = _boardPiece->Info;
  return SecondsACell *
         static_cast<float>(std::abs(_boardPiece->GameBoard->RowCount - place.Row) + place.Column);
}

void BoardPieceSheenTimer::ShowLightAt(float share) {
  if (_sheen) _sheen->OwnMaterial().SetNumber("amount", _hide ? 0 : share);
}

void BoardPieceSheenTimer::HideSheen(bool hide) {
  _hide = hide;
  if (hide) ShowLightAt(0);
}

void BoardPieceSheenTimer::UpdateMaskSprite(const Asset<Sprite>& sprite) {
  if (sprite && _sheen) _sheen->SetSprite(sprite);
}
