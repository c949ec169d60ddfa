// Flights of whole pieces: into a new bonus, in a shuffle, onto a cell. The board waits by the
// clock alone, and so just as long when effects are silent.

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Components/ClipAnimation.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/PieceInterfaces.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/PieceLife.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Flights/BezierPaths.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/Effects/Pieces/PieceLifting.h"
#include "Scripts/UI/Scrim/ScrimController.h"

namespace {

using Piece = VFXManager::Piece;

constexpr float ShuffleStagger = 0.01f;
constexpr float GatherStepBack = 0.2f;
constexpr int GatheringOrder = 10, GatheringCenterOrder = 15;
constexpr float ShadowScale = 0.9f;
constexpr float ShadowGrowsUntil = 0.3f;  // share of the flight; the piece grows, too
constexpr Vector3 ShadowAtTheTop{-0.5f, -1};

struct PieceFlight {
  Vector3 start, target;
  float duration = Constants::MoveDuration;
  Easing easing = Easing::OutSine;
  Curve curve;  ///< replaces the easing if given
  bool castsShadow = true;
};

/// The higher the piece, the farther away its shadow.
void CastShadow(const Piece& piece, Motion& flight, float duration) {
  auto shadow = VFXManager::Spawn<SpriteRenderer>(
      Constants::PieceShadowAssetName, piece->Object()->Position(), {.destroyDelay = duration});
  if (!shadow) return;
  shadow->SetSprite(ContentSprite(piece->ContentID()));
  shadow->Object()->SetLocalScale({0, 0, 1});
  flight.OnStep(shadow->BindActive([shadow, piece](float share) {
    float height = 2 * std::min(share, 1 - share);
    float size = ShadowScale * std::min(share / ShadowGrowsUntil, 1.f);
    shadow->Object()->SetLocalScale({size, size, 1});
    shadow->Object()->SetPosition(piece->Object()->Position() + ShadowAtTheTop * height);
  }));
}

Motion ShowFlight(const Piece& piece, const PieceFlight& flight) {
  if (VFXManager::IsSilent()) return {};
  Lift(piece, PieceHeight::OverInterface);
  BezierPath path = BezierPaths::ObjectCreatorPath(flight.start, flight.target);
  Motion motion = Motions::MoveAlong(piece->Object(), std::move(path), flight.duration)
                      .Ease(flight.easing)
                      .Ease(flight.curve);
  if (flight.castsShadow) CastShadow(piece, motion, flight.duration);
  return motion;
}

/// Lets the piece grow to its full size until it lands.
void PopOut(const Piece& piece, float seconds) {
  auto body = piece->Object()->GetBelow<ClipAnimation>();
  if (VFXManager::IsSilent() || !body || seconds <= 0) return;
  auto clip = Assets::Get<Clip>(Constants::ObjectCreatorGemPopAnimation);
  piece->AnimationStop();
  body->Play(clip, clip->length / seconds);
}

/// False if the piece went back to its pool meanwhile.
Task<bool> MovePieceTo(Piece piece, PieceFlight flight) {
  PieceLife life(piece);
  piece->Object()->SetPosition(flight.start);
  if (flight.start == flight.target) co_return true;
  Motion motion = ShowFlight(piece, flight);
  co_await Delay(flight.duration);
  motion.Stop();
  if (!life) co_return false;
  piece->Object()->SetPosition(flight.target);
  PutDown(piece);
  co_return true;
}

void BlowTo(const Piece& piece, const Ref<Slot>& slot, float delay) {
  piece->AnimationStop();
  SetMasked(piece, false);
  if (VFXManager::IsSilent()) return;
  Motions::MoveTo(piece->Object(), slot->Object()->Position(), Constants::PieceShufflePeriodOut)
      .Ease(Easing::InOutCubic)
      .Delay(delay)
      .OnStart([=] { piece->UpdateSpriteSortingOrder(slot->Info.Row); });
}

/// Moves the piece a step back, as if to take a run-up, and then to the centre.
void Gather(const Piece& piece, const Vector3& center) {
  Ref<SceneObject> object = piece->Object();
  piece->AnimationStop();
  bool isLit = ScrimController::Exists() &&
               ScrimController::Instance()->IsSceneObjectInActiveScrimLayer(object);
  if (!isLit) Lift(piece, PieceHeight::AmongPieces);
  // Starts from the cell, so that a falling piece makes way for the next.
  Vector3 cell = BoardManager::Instance()->GetBoardPosition(piece->Info.Row, piece->Info.Column);
  Vector3 back = cell + (cell - center).Normalized() * GatherStepBack;
  Motions::MoveTo(object, back, Constants::BonusCreationTweenOutDuration).Ease(Easing::OutSine);
  Motions::MoveTo(object, center, Constants::BonusCreationTweenInDuration)
      .Delay(Constants::BonusCreationTweenOutDuration)
      .Ease(Easing::InQuad);
}

void GatherAround(const Piece& bonusPiece, const Pieces& group) {
  for (const Piece& piece : group) {
    if (!PieceLife(piece)) continue;
    bool isCenter =
        piece->Info.Row == bonusPiece->Info.Row && piece->Info.Column == bonusPiece->Info.Column;
    piece->UpdateSpriteSortingOrder(piece->Info.Row +
                                    (isCenter ? GatheringCenterOrder : GatheringOrder));
    if (!VFXManager::Attach(piece, Constants::BonusCreationBlockGlow)) {
      DebugLog::LogError(
          Format("{0} returned null from Object Pool", Constants::BonusCreationBlockGlow));
    }
    if (!isCenter) Gather(piece, bonusPiece->Object()->Position());
  }
}

}  // namespace

void VFXManager::BonusIntro(Piece bonusPiece, const Pieces& piecesToTween, int level) {
  if (!IsSilent()) GatherAround(bonusPiece, piecesToTween);
  auto appear = [bonusPiece, level] {
    bonusPiece->Object()->SetActive(true);
    Attach(bonusPiece, level == 1 ? Constants::Tier1BonusPieceCreationEffectName
                                  : Constants::Tier2BonusPieceCreationEffectName);
    bonusPiece->AnimationPlay(Constants::BonusIntroAnimName);
  };
  DelayCall(bonusPiece, appear,
            Constants::BonusCreationTweenOutDuration + Constants::BonusCreationTweenInDuration);
}

Task<> VFXManager::ShufflePieces(std::vector<std::pair<Piece, Ref<Slot>>> destinations) {
  Ref<Board> board = BoardManager::Instance()->CurrentBoard();
  while (board && board->CheckAnyPieceMoving()) co_await NextFrame();
  if (!board) co_return;

  Spawn(Constants::ShuffleWindStormEffectName, BoardManager::Instance()->BoardCenterPosition);
  PlaySound(AudioIdentifier::SHUFFLE);
  std::vector<std::pair<PieceLife, Ref<Slot>>> flying;
  float lastStart = 0;
  for (const auto& [piece, slot] : destinations) {
    lastStart = ShuffleStagger * static_cast<float>(flying.size());
    BlowTo(piece, slot, lastStart);
    flying.emplace_back(piece, slot);
  }
  co_await Delay(lastStart + Constants::PieceShufflePeriodOut);

  for (const auto& [piece, slot] : flying) {
    if (!piece) continue;
    piece->Object()->SetPosition(slot->Object()->Position());
    piece->ShowIn(slot);
    SetMasked(*piece, true);
  }
}

Task<> VFXManager::CreatedPieceMoveTo(Piece newObject, Vector3 startPosition, Vector3 endPosition,
                                      float duration, Curve moveCurve) {
  if (!newObject) co_return;
  PieceFlight flight{.start = startPosition, .target = endPosition, .curve = std::move(moveCurve)};
  if (duration >= 0) flight.duration = duration;
  auto* ownWay = newObject->As<ICreatedMoveAnimated>();
  if (ownWay) {
    ownWay->OnCreatedMoveStart(startPosition, endPosition);
    flight.easing = ownWay->TweenType();
    flight.castsShadow = false;
  } else {
    PopOut(newObject, flight.duration);
  }
  if (!co_await MovePieceTo(newObject, std::move(flight))) co_return;
  newObject->AnimationPlay(Constants::FreeSwapBoosterSwapEndAnimName);
  if (ownWay) ownWay->OnCreatedMoveEnd();
}

Task<> VFXManager::PrelevelBoosterEffect(Piece baseObj, Vector3 startPosition,
                                         Vector3 destination) {
  if (!baseObj) co_return;
  PieceFlight flight{.start = startPosition,
                     .target = destination,
                     .duration = Constants::PrelevelBoosterTweenDuration,
                     .easing = Easing::InOutCubic};
  if (co_await MovePieceTo(baseObj, std::move(flight)))
    Spawn(Constants::PrelevelBoosterReplacementBurst, destination);
}
