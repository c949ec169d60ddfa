#include "Scripts/Board/Pieces/Figures/SkeletonAnimatedBoardObject.h"

#include "Engine/Animation/Figure.h"
#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/States/BoardStates.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(SkeletonAnimatedBoardObject)

void SkeletonAnimatedBoardObject::Init(Ref<BoardBaseObject> piece, Names idles) {
  _ownerPiece = std::move(piece);
  _idleAnims = std::move(idles);
  _keepsRealTime = !_idleAnims.empty();
}

void SkeletonAnimatedBoardObject::Tick() {
  // In each frame, because a level's own figures are made before the board gets its speed.
  if (_keepsRealTime && SkeletonAnim && Clock::Scale() > 0)
    SkeletonAnim->SetTimeScale(1 / Clock::Scale());
  bool mayFidget = CanIdle() && BoardManager::Exists() &&
                   BoardManager::Instance()->IsBoardInState<BoardStates::Matchable>();
  if (!mayFidget)
    StopIdleAnimation();
  else if (!_idleAnimationRoutine.IsRunning())
    StartIdleAnimation();
}

void SkeletonAnimatedBoardObject::OnDeactivated() {
  if (SkeletonAnim) SkeletonAnim->Clear();
}

void SkeletonAnimatedBoardObject::StartIdleAnimation() {
  StopIdleAnimation();
  if (CanIdle()) _idleAnimationRoutine = StartRoutine(&SkeletonAnimatedBoardObject::Idle);
}

Task<> SkeletonAnimatedBoardObject::Idle() {
  if (SkeletonAnim->Playing() != _idleAnims.front())
    SkeletonAnimate(_idleAnims.front(), true, false);
  for (;;) {
    co_await Seconds(RandomNumberManager::Instance().Range(3, 10, false));
    PlayOnce(AnyIdle());
  }
}

void SkeletonAnimatedBoardObject::SkeletonAnimate(const std::string& anim, bool loop, bool append) {
  if (!CanPlay() || !_ownerPiece || IsHighlighted()) return;
  if (append)
    SkeletonAnim->Queue(anim, loop);
  else
    SkeletonAnim->Play(anim, loop);
}

void SkeletonAnimatedBoardObject::PlayOnce(const std::string& anim) {
  if (!CanIdle()) return;
  SkeletonAnimate(anim, false, false);
  SkeletonAnimate(_idleAnims.front(), true, true);
}

void SkeletonAnimatedBoardObject::PlayAnimations(const Names& names) {
  if (names.empty() || !CanPlay()) return;
  SkeletonAnim->Play(names.front());
  for (std::size_t i = 1; i < names.size(); ++i) SkeletonAnim->Queue(names[i]);
  QueueRandomIdleAnimation();
}

void SkeletonAnimatedBoardObject::QueueRandomIdleAnimation() {
  if (CanIdle()) SkeletonAnim->Queue(AnyIdle(), true);
}

void SkeletonAnimatedBoardObject::ForceIdle() {
  if (CanIdle()) SkeletonAnim->Play(_idleAnims.front(), true);
}

void SkeletonAnimatedBoardObject::Exclaim() {
  using enum AudioIdentifier;
  constexpr AudioIdentifier squeaks[] = {COLLECTIBLE_EXCLAMATION_1, COLLECTIBLE_EXCLAMATION_2,
                                         COLLECTIBLE_EXCLAMATION_3};
  if (!VFXManager::IsSilent()) AudioManager::TryPlaySound(squeaks[Chance::Range(0, 3)]);
}

std::string SkeletonAnimatedBoardObject::AnyIdle() const {
  return RandomNumberManager::Instance().Pick(_idleAnims, false);
}

bool SkeletonAnimatedBoardObject::CanPlay() const {
  return !VFXManager::IsSilent() && SkeletonAnim;
}

bool SkeletonAnimatedBoardObject::IsHighlighted() const {
  const Ref<Board>& board = _ownerPiece->GameBoard;
  auto cell = board ? board->GetSlot(_ownerPiece->Info.Row, _ownerPiece->Info.Column) : nullptr;
  return cell && ScrimController::Exists() &&
         ScrimController::Instance()->IsSceneObjectInAnyScrimLayer(cell->Object());
}
