// Effects of a single bonus: rockets, blasts, trails and arcs.

#include <algorithm>

#include "Engine/Animation/Animator.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Effects/Bursts/Bolt.h"
#include "Scripts/Effects/Bursts/PointToPointSystem.h"
#include "Scripts/Effects/Flights/BezierTrails.h"
#include "Scripts/Effects/Manager/EffectTable.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/Effects/Pieces/RippleClips.h"

using namespace Constants;

namespace {

/// Two bombs have a blast of their own.
constexpr int TwoBombsLayer = 5;

/// A rocket's effect is drawn pointing left.
float TurnOf(Direction direction) {
  using enum Direction;
  constexpr std::pair<Direction, float> Turns[] = {{Right, 180},    {Up, -90},       {Down, 90},
                                                   {UpLeft, -45},   {UpRight, -135}, {DownLeft, 45},
                                                   {DownRight, 135}};
  for (auto [way, degrees] : Turns) {
    if (way == direction) return degrees;
  }
  return 0;
}

/// Appends the end, `wait` after the last arrival.
VFXManager::Durations WithEnd(VFXManager::Durations arrivals, float wait) {
  arrivals.push_back((arrivals.empty() ? 0 : std::ranges::max(arrivals)) + wait);
  return arrivals;
}

VFXManager::Durations BeamDurations(std::size_t count, float interval) {
  VFXManager::Durations arrivals;
  for (std::size_t i = 0; i < count; i++)
    arrivals.push_back(1 / BeamSpeed + interval * static_cast<float>(i));
  return WithEnd(std::move(arrivals), IdolExplosionWait);
}

}  // namespace

void VFXManager::InitLineBreakerEffect(const std::string& effectName, Direction direction,
                                       const Vector3& startPosition, float delay,
                                       const std::string& trigger, Color color) {
  if (IsSilent()) return;
  EffectOptions options{.color = color,
                        .rotation = Quaternion::Euler(0, 0, TurnOf(direction)),
                        .destroyDelay = LineBreakerEffectDuration};
  auto launch = [=, this] {
    Ref<PooledItem> rocket = Spawn(effectName, startPosition, options);
    if (!rocket) return;
    if (auto animator = rocket->Get<Animator>()) animator->SetTrigger(trigger);
    PlaySound(AudioIdentifier::ROCKET_ACTIVATE);
  };
  DelayCall(launch, delay);
}

void VFXManager::Init3X3Trails(const Vector3& centerPosition,
                               const std::vector<std::pair<Vector3, bool>>& enabledTrails,
                               float delay, float secondRoundDelay, bool horizontalFirst) {
  auto launch = [&](const Vector3& position, bool isHorizontal) {
    InitLineBreakerEffect(
        LineBreakerEffectName, isHorizontal ? Direction::Left : Direction::Up, position,
        delay + (isHorizontal == horizontalFirst ? 0 : secondRoundDelay), "StraightSplit");
  };
  launch(centerPosition, true);
  launch(centerPosition, false);
  for (const auto& [position, isHorizontal] : enabledTrails) launch(position, isHorizontal);
}

void VFXManager::InitAoe3Explosion(const Vector3& position, const Positions& affectedSlots,
                                   float delay, bool includeSlotActivation,
                                   const Pieces& ripplePieces, Piece centerPiece, int layer,
                                   float rippleDelay) {
  if (includeSlotActivation) InitSlotActivationFlash(affectedSlots, delay);
  ExplosionRippleEffect(ripplePieces, centerPiece->Info, rippleDelay, layer);
  if (layer != TwoBombsLayer)
    StartBoardPieceBreakingEffect(AOE3ExplosionEffectName, position, delay);
  ShakeCameraEffect(delay);
}

void VFXManager::ExplosionRippleEffect(const Pieces& affectedPieces, ObjectInfo center, float delay,
                                       int centerLayer) {
  PlaySound(AudioIdentifier::LAVA_CAKE_EXPLOSION, delay);
  std::vector<std::pair<Piece, int>> numbered;
  for (const Piece& piece : affectedPieces) numbered.emplace_back(piece, piece->Number());
  auto ripple = [=, this] {
    for (const auto& [piece, number] : numbered) {
      if (piece && piece->Number() == number) Ripple(piece, center, centerLayer);
    }
  };
  DelayCall(ripple, delay);
}

void VFXManager::Ripple(const Piece& piece, ObjectInfo center, int centerLayer) {
  int rows = piece->Info.Row - center.Row, columns = piece->Info.Column - center.Column;
  float arrival = AOERippleDelayPerLayer * static_cast<float>(std::abs(rows) + std::abs(columns));
  if (!piece->GameBoard) return;
  if (Ref<Slot> slot = piece->GameBoard->GetSlot(piece->Info.Row, piece->Info.Column))
    slot->LockSlot(arrival + AOERippleAnimationDuration);
  if (IsSilent()) return;
  auto push = [=] {
    if (!piece->IsDestroyed) piece->AnimationPlay(RippleClip(rows, columns, centerLayer));
  };
  DelayCall(piece, push, arrival);
}

VFXManager::Durations VFXManager::LaunchM5Trails(Piece launchObj, const Positions& destinations,
                                                 Color color, float delay) {
  Vector3 start = launchObj->Object()->Position();
  Durations arrivals;
  for (const Vector3& destination : destinations) {
    float flight = Distance(start, destination) / M5TrailSpeed;
    arrivals.push_back(MatchFiveTrailLaunchDelay + flight);
    LaunchTrail(M5IdolTrailEffectName, color, start, destination, delay + MatchFiveTrailLaunchDelay,
                flight);
  }
  Durations durations = WithEnd(std::move(arrivals), IdolExplosionWait);
  if (IsSilent()) return durations;

  DelayCall(
      launchObj, [=, this] { MatchFiveOrSixInitiation(launchObj, color, false, false); }, delay);
  // The sound starts `delay` after the trails.
  PlaySound(AudioIdentifier::MATCH_5_LINES, delay + MatchFiveTrailLaunchDelay + delay);
  M5Explosion(launchObj, color, delay + durations.back());
  PlaySound(AudioIdentifier::LID_POP, delay + durations.back());
  return durations;
}

void VFXManager::M5Explosion(Piece launchObj, Color color, float delay) {
  if (IsSilent()) return;
  StartBoardPieceBreakingEffect(Match5EndExplosion, launchObj->Object()->Position(), delay, {}, -1,
                                nullptr, color);
  // The piece has burst, but goes back to its pool only later.
  auto vanish = [launchObj] {
    launchObj->ShowSprite(false);
    launchObj->ClearEffects();
  };
  DelayCall(launchObj, vanish, delay);
}

VFXManager::Durations VFXManager::LaunchM6Trails(Piece launchObj, const Positions& destinations,
                                                 Color color, float delay) {
  DelayCall(
      launchObj, [=, this] { MatchFiveOrSixInitiation(launchObj, color, true, false); }, delay);
  Vector3 start = launchObj->Object()->Position();
  Durations arrivals;
  for (const Vector3& destination : destinations) {
    int wave = RandomNumberManager::Instance().Range(0, 3, false);
    float launch =
        MatchSixTrailLaunchDelay + MatchSixTrailLaunchInterval * static_cast<float>(wave);
    float flight = Distance(start, destination) / M6TrailSpeed;
    arrivals.push_back(launch + flight);
    LaunchTrail(WithColor(M6IdolTrailEffectName, color), color, start, destination, delay + launch,
                flight);
  }
  return WithEnd(std::move(arrivals), 0);
}

void VFXManager::LaunchTrail(const std::string& name, Color color, const Vector3& start,
                             const Vector3& destination, float delay, float flight) {
  if (IsSilent()) return;
  auto launch = [=] {
    if (auto trail = Spawn<BezierBaseTrail>(name, start, {.color = color}))
      trail->Init(destination, flight);
  };
  DelayCall(launch, delay);
}

VFXManager::Durations VFXManager::CreateArcs(Piece launchObj, BoardCoordinates origin,
                                             const Pieces& destinations, Color color, float delay) {
  auto shoot = [=, this] {
    const Ref<SceneObject>& launcher = launchObj->Object();
    launcher->SetPosition(launcher->Position() - Vector3(0, 0, 0.5f));
    // One of the destinations is the origin itself.
    std::vector<Ref<Bolt>> bolts;
    for (std::size_t i = 1; i < destinations.size(); i++)
      bolts.push_back(Spawn<Bolt>(LightningBolt, {}));
    Object()->GetOrAdd<PointToPointSystem>()->PerformArcEffect(color, bolts, origin, destinations);
  };
  if (!IsSilent()) DelayCall(launchObj, shoot, delay);
  return BeamDurations(destinations.size(), MatchFiveBeamLaunchInterval);
}

VFXManager::Durations VFXManager::InitGumballExplosionEffect(const Vector3& centerPosition,
                                                             const Pieces& allPieces, float delay) {
  Durations durations = BeamDurations(allPieces.size(), MatchSixBeamLaunchInterval);
  DelayCall([=] { Spawn(Match6End, centerPosition); }, delay + durations.back());
  return durations;
}
