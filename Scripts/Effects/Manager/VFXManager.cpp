// The basis of all effects: how they leave their pools, and delayed calls.

#include "Scripts/Effects/Manager/VFXManager.h"

#include "Engine/Animation/Clip.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Components/ClipAnimation.h"
#include "Scripts/Board/Session/Display/BoardCamera.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Board/Session/Pools/PieceLife.h"
#include "Scripts/Effects/Bursts/ColorVariants.h"
#include "Scripts/Effects/Bursts/ParticleHelpers.h"
#include "Scripts/Effects/Manager/EffectTable.h"

REGISTER(VFXManager)

namespace {

bool isSilent = false;
const Reset resetVFXManager([] { isSilent = false; });

void Sound(AudioIdentifier sound) {
  if (sound != AudioIdentifier::INVALID_AUDIO_ID) AudioManager::TryPlaySound(sound);
}

float OwnDelayOf(const std::string& effectName) {
  const EffectRow* row = EffectTable::Find(effectName);
  return row ? row->delay : 0;
}

}  // namespace

bool VFXManager::IsSilent() { return isSilent; }
void VFXManager::SetSilent(bool silent) { isSilent = silent; }

Ref<PooledItem> VFXManager::Spawn(const std::string& name, const Vector3& position,
                                  const EffectOptions& options) {
  if (isSilent || !BoardPoolingManager::Exists()) return nullptr;
  const EffectRow* row = EffectTable::Find(name);
  if (row) Sound(row->sound);
  Ref<PooledItem> item =
      BoardPoolingManager::Instance()->GetObjectFromPool(name, position, options.rotation);
  if (!item) {
    DebugLog::LogWarning(name + " returned null from BoardPoolingManager");
    return nullptr;
  }
  if (auto variants = item->Get<ColorVariants>())
    variants->SetColor(row && options.color == Color::NoColor ? row->color : options.color);
  if (options.parent) item->Object()->SetParent(options.parent);
  if (options.destroyDelay > 0) item->ReturnToPool(options.destroyDelay);
  return item;
}

Ref<PooledItem> VFXManager::Attach(const Piece& piece, const std::string& name, Color color) {
  Ref<PooledItem> item =
      Spawn(name, piece->Object()->Position(), {.color = color, .parent = piece->Object()});
  if (item) piece->AddFx(item);
  return item;
}

void VFXManager::StartBoardPieceBreakingEffect(const std::string& effectName,
                                               const Vector3& position, float delay,
                                               const Quaternion& rotation, float destroyDelay,
                                               const Ref<SceneObject>& parent, Color color) {
  InitEffectAfterWait(effectName, position, delay, {color, rotation, parent, destroyDelay},
                      [this](PooledItem& effect) { AddEffect(effect); });
}

void VFXManager::StartBoardPieceBreakingEffect(const std::string& effectName, float delay,
                                               std::function<void(Ref<SceneObject>)> onEffectStart,
                                               float destroyDelay, Color color) {
  InitEffectAfterWait(effectName, {}, delay, {.color = color, .destroyDelay = destroyDelay},
                      [onEffectStart = std::move(onEffectStart)](PooledItem& effect) {
                        if (onEffectStart) onEffectStart(effect.Object());
                      });
}

void VFXManager::StartVariantBreakingEffect(const std::string& effectName, int variantIdx,
                                            const Vector3& position, float delay,
                                            const Quaternion& rotation, float destroyDelay) {
  InitEffectAfterWait(effectName, position, delay,
                      {.rotation = rotation, .destroyDelay = destroyDelay},
                      [variantIdx](PooledItem& effect) {
                        if (auto swapper = effect.Get<TextureSheetVariantSwapper>())
                          swapper->Init(variantIdx);
                      });
}

void VFXManager::InitEffectAfterWait(const std::string& name, const Vector3& position, float delay,
                                     const EffectOptions& options,
                                     std::function<void(PooledItem&)> prepare) {
  if (isSilent) return;
  auto spawn = [=] {
    if (auto effect = Spawn(name, position, options)) prepare(*effect);
  };
  DelayCall(spawn, delay + OwnDelayOf(name));
}

void VFXManager::AddEffect(const PooledItem& effect) {
  _activeEffects.insert(&effect);
  if (_activeEffects.size() <= LOD_THRESHOLD) return;
  if (auto detail = effect.Get<PfxLOD>()) detail->Reduce(true);
}

void VFXManager::DelayCall(Done call, float delay) {
  if (!call) return;
  if (delay > 0)
    StartRoutine(&VFXManager::CallActionAfterWait, delay, std::move(call));
  else
    call();
}

void VFXManager::DelayCall(const Piece& piece, Done call, float delay) {
  DelayCall(
      [life = PieceLife(piece), call = std::move(call)] {
        if (life && call) call();
      },
      delay);
}

Task<> VFXManager::CallActionAfterWait(float delay, Done call) {
  co_await Seconds(delay);
  call();
}

void VFXManager::CleanUp() {
  StopRoutines();
  StopHintPieces();
}

void VFXManager::PlaySound(AudioIdentifier sound, float delay) {
  if (!isSilent) DelayCall([sound] { Sound(sound); }, delay);
}

void VFXManager::PlayAnimationAfterWait(const Ref<ClipAnimation>& animation,
                                        const std::string& clipName, float delay, bool forcePlay) {
  if (isSilent || !animation) return;
  DelayCall(animation->BindActive([=] {
    if (forcePlay || !animation->IsPlaying()) animation->Play(clipName);
  }),
            delay);
}

void VFXManager::IncreaseSortingOrder(const Ref<SceneObject>& object, int by) {
  for (const auto& renderer : object->GetAllBelow<SpriteRenderer>())
    renderer->SetOrder(renderer->Order() + by);
}

void VFXManager::DecreaseSortingOrder(const Ref<SceneObject>& object, int by) {
  IncreaseSortingOrder(object, -by);
}

void VFXManager::ShakeCameraEffect(float delay, float scaleRoughness) {
  if (isSilent) return;
  const CameraShakeParams& shake = _cameraShakeParams;
  Camera::Tremor tremor{.strength = shake.magnitude,
                        .speed = shake.roughness * scaleRoughness,
                        .fadeIn = shake.fadeIn,
                        .fadeOutAt = shake.duration,
                        .fadeOut = shake.fadeOut};
  StartRoutine(&VFXManager::CallActionAfterWait, delay, [tremor] {
    if (BoardCamera::Exists()) BoardCamera::Instance()->MainCamera()->Shake(tremor);
  });
}
