#include "Scripts/Board/Pieces/Colors/ColorWheelBlocker.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/MatchInfo.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Colors/ColorWheels.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(ColorWheelBlocker)

namespace {

constexpr float SegmentRevealDelay = 0.75f, SegmentDuration = 1.1f;
constexpr float ExplosionDuration = 3.5f, ExplosionEffectLifetime = 2;
/// The wheel disappears this many seconds before the cells are free again.
constexpr float EarlyRemoval = 0.6f;
/// The number of rings from the burst to the end of the explosion.
constexpr float RingsInExplosion = Constants::VisibleBoardRowCount * 1.5f;

}  // namespace

void ColorWheelBlocker::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  BoardBaseObject::Init(std::move(board), info, placeholder);
  _enabledColor.clear();
  for (BoardPieceColor color : BoardPieceUtilities::GetColorByOrder(Info.Layer))
    _enabledColor[color] = false;
  _totalColor = static_cast<int>(_enabledColor.size());
  ColorWheels::PutOut(_childObjects);
}

bool ColorWheelBlocker::HasUnlitSegment(BoardPieceColor color) const {
  auto segment = _enabledColor.find(color);
  return segment != _enabledColor.end() && !segment->second;
}

Task<> ColorWheelBlocker::Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) {
  return Matched(BoardPieceColor::RandomColor, visualDelay);
}

Task<> ColorWheelBlocker::Matched(BoardPieceColor color, float visualDelay) {
  if (IsDestroyed || _totalColor == 0 || std::exchange(_matchedForThisTurn, true)) co_return;
  if (color == BoardPieceColor::RandomColor) color = DrawUnlitColor();
  if (!HasUnlitSegment(color)) co_return;
  float delay = EnableColor(color, visualDelay);
  if (_totalColor > 0) co_return;
  PlaySound(AudioIdentifier::COLOR_WHEEL_CLEAR, visualDelay);
  co_await WipeBoard(delay);
}

BoardPieceColor ColorWheelBlocker::DrawUnlitColor() const {
  std::vector<BoardPieceColor> colors = BoardPieceUtilities::GetColorByOrder(Info.Layer);
  BoardPieceColor color;
  do {
    color =
        colors[RandomNumberManager::Instance().Range(0, static_cast<int>(colors.size()), false)];
  } while (!HasUnlitSegment(color));
  return color;
}

float ColorWheelBlocker::EnableColor(BoardPieceColor color, float visualDelay) {
  --_totalColor;
  _enabledColor[color] = true;
  TriggerAfter(ToText(color), visualDelay);
  PlaySound(AudioIdentifier::COLOR_WHEEL_MATCH, visualDelay);
  if (!VFXManager::IsSilent())
    DelayCall([=, this] { ColorWheels::Light(_childObjects, ToText(color)); },
              visualDelay + SegmentRevealDelay);
  return visualDelay + SegmentDuration;
}

Task<> ColorWheelBlocker::WipeBoard(float delay) {
  UpdateSpriteSortingOrder(ColorWheels::RowAboveAll);
  Events::Raise(MatchEvent{.EventType = MatchEvent::Type::RegularBlocker});
  float effectDuration = InitColorWheelExplosion(delay);
  float totalDuration = delay + effectDuration;
  BoardPieceUtilities::LockSlots(OccupiedSlots, totalDuration);
  co_await BoardBaseObject::Matched(false, totalDuration - EarlyRemoval, false);
  RaiseCollectionEvent(totalDuration - EarlyRemoval);
  auto rings = BonusMatchUtils::InRings(
      {Info.Row, Info.Column}, delay + Constants::ColorWheelExplosionDelay,
      (effectDuration - Constants::ColorWheelExplosionDelay) / RingsInExplosion);
  co_await ColorWheels::Wipe(*GameBoard, rings, totalDuration);
}

float ColorWheelBlocker::InitColorWheelExplosion(float delay) {
  if (Info.Layer != 5 && Info.Layer != 6) return 0;
  TriggerAfter("Complete", delay);
  VFXManager::Instance()->StartBoardPieceBreakingEffect(
      Info.Layer == 6 ? Constants::SixColorWheelExplosionName
                      : Constants::FiveColorWheelExplosionName,
      PlaceOfBreaking(), delay + Constants::ColorWheelExplosionDelay, {}, ExplosionEffectLifetime);
  return ExplosionDuration;
}
