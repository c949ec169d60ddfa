#include "Scripts/CakeDecorator/Tracker/CakeDecoratorTrackerComponent.h"

#include <algorithm>
#include <cmath>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Episodes/CakeDecoratorEventConfig.h"
#include "Scripts/CakeDecorator/Episodes/CakeIcons.h"
#include "Scripts/CakeDecorator/Tracker/CakeDecoratorPadlock.h"

REGISTER(CakeDecoratorTrackerComponent)

namespace {

constexpr float FillSeconds = 0.5f;

void ShowIn(const Ref<SceneObject>& slot, const Asset<Sprite>& icon) {
  Ref<Image> image = slot->Get<Image>();
  if (!image) return;
  image->SetEnabled(static_cast<bool>(icon));
  if (icon) image->SetSprite(icon);
}

}  // namespace

void CakeDecoratorTrackerComponent::Init(float progress) {
  Events::AddListener(this, &CakeDecoratorTrackerComponent::OnUpdate);
  RefreshIconSprites();
  for (int slot = 0; slot < std::ssize(_unlockedIcons); ++slot) {
    bool isReached = progress >= static_cast<float>(slot);
    bool isDone = progress >= static_cast<float>(slot + 1);
    _dots[slot]->SetActive(_segmentedVersion ? isReached : isDone);
    _checkMarks[slot]->SetActive(isDone);
    _unlockedIcons[slot]->SetActive(isReached);
    _lockedIcons[slot]->SetActive(!isReached);
  }
  _fill->SetFillAmount(FillAt(progress));
}

/// On a new device, the pictures may arrive while the tracker is open.
void CakeDecoratorTrackerComponent::OnUpdate(const CakeDecoratorEventUpdate&) {
  RefreshIconSprites();
}

float CakeDecoratorTrackerComponent::FillAt(float progress) const {
  float done = _segmentedVersion ? std::floor(progress) : std::max(0.f, progress - 1);
  return done / static_cast<float>(std::max<std::ptrdiff_t>(std::ssize(_unlockedIcons) - 1, 1));
}

void CakeDecoratorTrackerComponent::RefreshIconSprites() {
  const auto* config = Cakes().Config();
  int count = config ? config->CakesIn(Cakes().EpisodeIndex()) : 0;
  if (std::min(std::ssize(_unlockedIcons), std::ssize(_lockedIcons)) < count)
    return DebugLog::LogError("[CakeDecorator] Not enough icons for desserts. ");
  const CakeDecoratorIconsConfig* icons = Cakes().GetTrackerIconAssets();
  if (!icons) return DebugLog::LogWarning("[CakeDecorator] Tracker icons not available.");
  for (int cake = 0; cake < count; ++cake) {
    Asset<Sprite> icon = icons->GetIcon(cake, false);
    ShowIn(_unlockedIcons[cake], icon);
    ShowIn(_lockedIcons[cake], icon);
  }
}

void CakeDecoratorTrackerComponent::PlayUnlockAnimations(float progress,
                                                         std::function<void()> onFinish) {
  PlayProgressBarAnimation(progress, [this, onFinish] { UnlockNextCake(onFinish); });
}

void CakeDecoratorTrackerComponent::PlayProgressBarAnimation(float progress,
                                                             std::function<void()> onFinish) {
  if (!_segmentedVersion) return onFinish();
  Motions::FillTo(_fill->Object(), FillAt(progress), FillSeconds)
      .Ease(Easing::InOutSine)
      .OnEnd(std::move(onFinish));
}

void CakeDecoratorTrackerComponent::UnlockNextCake(const std::function<void()>& onFinish) {
  int completed = Cakes().JustCompletedDessertIndex(), next = completed + 1;
  if (completed < 0 || next >= std::ssize(_unlockedIcons)) return onFinish();
  _dots[_segmentedVersion ? next : completed]->SetActive(true);
  _checkMarks[completed]->SetActive(true);
  _unlockedIcons[next]->SetActive(true);

  Ref<SceneObject> locked = _lockedIcons[next];
  if (Ref<CakeDecoratorPadlock> padlock = locked->GetBelow<CakeDecoratorPadlock>(true)) {
    AudioManager::TryPlaySound(AudioIdentifier::UNLOCK);
    padlock->OnUnlockFinish.Add(onFinish);
  } else {
    onFinish();
  }
  if (Ref<Animator> animator = locked->Get<Animator>()) animator->SetEnabled(true);
  locked->SetActive(true);
}
