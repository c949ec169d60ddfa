#include "Scripts/Board/Pieces/Colors/GemCollector.h"

#include "Engine/Data/Register.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Bonuses/BonusMatchUtils.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Colors/GemCollectorLook.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Effects/Flights/BezierPaths.h"
#include "Scripts/Effects/Flights/BoardPieceSwoosh.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(GemCollector)

namespace {

constexpr float TakeOffStep = 0.03f, GemTravelTime = 1;
/// Seconds from the landing of the last gem to the shot.
constexpr float FiringPause = 0.25f;
constexpr float BurstLifetime = 1;

/// In the second half of its flight, a gem shrinks to fit into the jar, and finally fades.
void OnPieceSwooshStart(BoardPieceSwoosh& swoosh) {
  float start = swoosh.TakeOffDelay, flight = swoosh.TravelTime;
  Motions::ScaleTo(swoosh.Object(), {0.3f, 0.3f, 1}, 0.5f * flight).Delay(start + 0.5f * flight);
  Motions::FadeTo(swoosh.Picture(), 0, 0.1f * flight).Delay(start + 0.9f * flight);
}

}  // namespace

void GemCollector::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  BaseBlocker::Init(std::move(board), info, placeholder);
  _gemCount = 0;
  _timeUntilLastCollected = 0;
  _look->SetRenderersColor(_contentID, Info.Color);
  _look->SetCollectorDirection(BaseBlocker::GetResetQuaternion());
  _look->Empty();
}

void GemCollector::RaiseCollectionEvent(float delay) {
  if (!std::exchange(_hasRaisedCollection, true))
    RaiseCollect({.Delay = delay, .Color = Info.Color, .SkipTween = true});
}

void GemCollector::CollectGem(const CollectEvent& msg) {
  int fillCount = ++_gemCount;
  float takeOff = TakeOffStep * static_cast<float>(fillCount);
  _timeUntilLastCollected =
      std::max(_timeUntilLastCollected, Clock::Now() + msg.Delay + takeOff + GemTravelTime);

  // Made even if nothing flies: the path draws a number from the level's stream.
  BezierPath path =
      BezierPaths::GemCollectorSwooshPath(msg.Position.Flat(), Object()->Position().Flat());
  auto swoosh = VFXManager::Spawn<BoardPieceSwoosh>("Pfx_GB_Piece_Swoosh", msg.Position);
  if (!swoosh) return;
  auto land = BindActive([=, this](BoardPieceSwoosh&) { FillEffectAnimation(fillCount); });
  swoosh->Init(msg.SpecialId.empty() ? msg.Name : msg.SpecialId,
               {.path = std::move(path),
                .delay = msg.Delay,
                .travelTime = GemTravelTime,
                .takeoffDelay = takeOff,
                .onSwooshStart = OnPieceSwooshStart,
                .onSwooshEnd = land});
}

void GemCollector::FillEffectAnimation(int fillCount) {
  // Gems can land out of order: one that a slow blast has freed lands after later ones.
  if (_look->FillTo(fillCount)) TriggerAfter("Stage" + std::to_string(fillCount), 0);
  PlaySound(AudioIdentifier::GEM_COLLECTOR_FILL);
}

Task<> GemCollector::MatchCollector() {
  float delay =
      static_cast<float>(std::max(_timeUntilLastCollected - Clock::Now(), 0.0)) + FiringPause;
  VFXManager::Instance()->StartBoardPieceBreakingEffect(_burstEffectName, PlaceOfBreaking(), delay,
                                                        {}, BurstLifetime);
  co_await BonusEffect(delay);
  RaiseCollectionEvent(delay);
  co_await BoardBaseObject::Matched(false, delay, false);
}

Task<> GemCollector::BonusEffect(float visualDelay) {
  Direction direction = BoardPieceUtilities::ToDirection(Info.PieceDirection);
  VFXManager::Instance()->InitLineBreakerEffect(_projectileEffectName, direction, PlaceOfBreaking(),
                                                visualDelay, "", Info.Color);
  return BonusMatchUtils::HitCells(
      {.slots = GameBoard->GetSlotLine(Info.Row, Info.Column, direction),
       .lockDuration = visualDelay + _bonusEffectTotalDuration,
       .delay = BonusMatchUtils::InSteps(visualDelay, _effectSpeedPerSlot)});
}
