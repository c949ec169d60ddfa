#include "Scripts/Board/Pieces/Colors/TwoByTwoColorWheel.h"

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Pieces/Colors/ColorWheels.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(TwoByTwoColorWheel)

namespace {

/// Seconds from the last lamp to the start of the spin.
constexpr float LastLampPause = 0.25f;
constexpr float WipeEffectLifetime = 1.5f;
constexpr float RingsPerSecond = 8.5f;

}  // namespace

void TwoByTwoColorWheel::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  MultiPartBlocker::Init(std::move(board), info, placeholder);
  _colorMatches.clear();
  for (BoardPieceColor color : _colors) _colorMatches[color] = 0;
  ColorWheels::PutOut(_lamps);
}

// With more layers than lamps, the wheel could never be finished.
int TwoByTwoColorWheel::LayersOf(const BoardPieceInfo& info) const {
  return std::min(info.Layer, LAYERS_PER_COLOR * static_cast<int>(_colors.size()));
}

Task<> TwoByTwoColorWheel::Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) {
  if (IsDestroyed || _colorMatches.empty()) return DoneTask();
  int index = Chance::Range(0, static_cast<int>(_colorMatches.size()));
  return Matched(std::next(_colorMatches.begin(), index)->first, visualDelay);
}

Task<> TwoByTwoColorWheel::Matched(BoardPieceColor color, float visualDelay) {
  if (IsDestroyed || _matchedForThisTurn || !Misses(color)) return DoneTask();
  int hits = ++_colorMatches[color];
  if (hits == LAYERS_PER_COLOR) {
    _colorMatches.erase(color);
    PlaySound(AudioIdentifier::TWO_BY_TWO_COLOR_WHEEL_MATCH_2, visualDelay);
  }
  PlaySound(AudioIdentifier::TWO_BY_TWO_COLOR_WHEEL_MATCH_1, visualDelay);
  ShowLamp(color, hits, visualDelay);
  return MultiPartBlocker::Matched(false, visualDelay, false);
}

void TwoByTwoColorWheel::ShowLamp(BoardPieceColor color, int hits, float delay) {
  if (VFXManager::IsSilent()) return;
  std::string lamp = ToText(color) + "_" + std::to_string(hits);
  TriggerAfter(lamp, delay);
  DelayCall([=, this] { ColorWheels::Light(_lamps, lamp); }, delay);
}

void TwoByTwoColorWheel::MatchedEffect(float delay) {
  if (_currentLayer != 1) return;
  delay += LastLampPause;
  UpdateSpriteSortingOrder(ColorWheels::RowAboveAll);
  TriggerAfter("Explode", delay);
  PlaySound(AudioIdentifier::TWO_BY_TWO_COLOR_WHEEL_CLEAR, delay);
  VFXManager::Instance()->StartBoardPieceBreakingEffect(_boardWipeEffectName, PlaceOfBreaking(),
                                                        delay + _boardWipeEffectDelay, {},
                                                        WipeEffectLifetime);
}

Task<> TwoByTwoColorWheel::RemoveLastLayer(float visualDelay) {
  co_await BoardWipeEffect(visualDelay + LastLampPause + _boardWipeEffectDelay);
  co_await MultiPartBlocker::RemoveLastLayer(visualDelay);
}

Task<> TwoByTwoColorWheel::BoardWipeEffect(float delay) {
  return ColorWheels::Wipe(
      *GameBoard, BonusMatchUtils::InRings({Info.Row, Info.Column}, delay, 1 / RingsPerSecond),
      delay + Constants::VisibleBoardRowCount / RingsPerSecond);
}
