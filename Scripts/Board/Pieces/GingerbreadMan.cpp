#include "Scripts/Board/Pieces/GingerbreadMan.h"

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

REGISTER(GingerbreadMan)

using enum GingerbreadMan::GingerbreadManAnimationType;

void GingerbreadMan::Init(Ref<BoardBaseObject> piece, std::vector<Animation> idles) {
  _ownerPiece = std::move(piece);
  _idleTypes = std::move(idles);
  if (_idleTypes.empty())
    _idleTypes = {GB_Idle,      GB_Idle_Wave,     GB_Idle_Jump, GB_Idle_Blink,
                  GB_Idle_Poke, GB_Idle_LookDown, GB_Idle_Lean, GB_Blocker_Idle_02};
  else if (SkeletonAnim && Clock::Scale() > 0)
    SkeletonAnim->SetTimeScale(1 / Clock::Scale());
}

void GingerbreadMan::Tick() {
  bool mayFidget = CanPlay() && BoardManager::Exists() &&
                   BoardManager::Instance()->IsBoardInState<BoardStates::Matchable>();
  if (!mayFidget)
    StopIdleAnimation();
  else if (!_idleAnimationRoutine.IsRunning())
    StartIdleAnimation();
}

void GingerbreadMan::OnDeactivated() {
  if (SkeletonAnim) SkeletonAnim->Clear();
}

void GingerbreadMan::StartIdleAnimation() {
  StopIdleAnimation();
  if (CanPlay()) _idleAnimationRoutine = StartRoutine(&GingerbreadMan::Idle);
}

Task<> GingerbreadMan::Idle() {
  if (SkeletonAnim->Playing() != ToText(_idleTypes.front()))
    SkeletonAnimate(_idleTypes.front(), true, false);
  for (;;) {
    co_await Seconds(RandomNumberManager::Instance().Range(3, 10, false));
    PlayOnce(AnyIdle());
  }
}

void GingerbreadMan::SkeletonAnimate(Animation type, bool loop, bool append) {
  if (!CanPlay() || !_ownerPiece || IsHighlighted()) return;
  if (append)
    SkeletonAnim->Queue(ToText(type), loop);
  else
    SkeletonAnim->Play(ToText(type), loop);
}

void GingerbreadMan::ForceIdle() {
  if (CanPlay()) SkeletonAnim->Play(ToText(_idleTypes.front()), true);
}

void GingerbreadMan::PlayTapAnimation() {
  constexpr AudioIdentifier squeaks[] = {AudioIdentifier::COLLECTIBLE_EXCLAMATION_1,
                                         AudioIdentifier::COLLECTIBLE_EXCLAMATION_2,
                                         AudioIdentifier::COLLECTIBLE_EXCLAMATION_3};
  if (!CanPlay()) return;
  AudioManager::TryPlaySound(squeaks[Chance::Range(0, 3)]);
  PlayOnce(GB_Idle_Poke);
}

void GingerbreadMan::PlayAnimations(const std::vector<std::string>& names) {
  if (names.empty() || !CanPlay()) return;
  SkeletonAnim->Play(names.front());
  for (std::size_t i = 1; i < names.size(); ++i) SkeletonAnim->Queue(names[i]);
  SkeletonAnim->Queue(ToText(AnyIdle()), true);
}

void GingerbreadMan::PlayOnce(Animation type) {
  SkeletonAnimate(type, false, false);
  SkeletonAnimate(_idleTypes.front(), true, true);
}

GingerbreadMan::Animation GingerbreadMan::AnyIdle() const {
  int count = static_cast<int>(_idleTypes.size());
  return _idleTypes[RandomNumberManager::Instance().Range(0, count, false)];
}

bool GingerbreadMan::CanPlay() const {
  return !VFXManager::IsSilent() && SkeletonAnim && !_idleTypes.empty();
}

bool GingerbreadMan::IsHighlighted() const {
  if (!ScrimController::Exists()) return false;
  Ref<ScrimController> scrim = ScrimController::Instance();
  const Ref<Board>& board = _ownerPiece->GameBoard;
  auto cell = board ? board->GetSlot(_ownerPiece->Info.Row, _ownerPiece->Info.Column) : nullptr;
  return scrim->IsSceneObjectInAnyScrimLayer(_ownerPiece->Object()) ||
         (cell && scrim->IsSceneObjectInAnyScrimLayer(cell->Object()));
}
