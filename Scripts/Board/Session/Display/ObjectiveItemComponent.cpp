#include "Scripts/Board/Session/Display/ObjectiveItemComponent.h"

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Components/ClipAnimation.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(ObjectiveItemComponent)

namespace {

constexpr float PopInInterval = 0.2f;
constexpr std::size_t MostEffects = 4;

}  // namespace

Ref<ObjectiveItemComponent> ObjectiveItemComponent::Make(const std::string& id, int count,
                                                         const Ref<SceneObject>& parent) {
  auto item = Templates::Make<ObjectiveItemComponent>("ObjectiveItemComponent", parent);
  if (item) item->Init(ContentSprite(id), count);
  return item;
}

void ObjectiveItemComponent::Init(Asset<Sprite> sprite, int count, int index, bool withAnimation,
                                  float delay) {
  Init();
  if (!IsEnabled()) return;
  _image->SetSprite(std::move(sprite));
  SetCount(count, false);
  if (withAnimation) AnimateIn(index, delay);
}

void ObjectiveItemComponent::SetCount(int count, bool withAnimation) {
  _shownCount = count;
  _count->SetText(ToText(count));
  ShowCheckMark(false);
  if (withAnimation) _count->Get<ClipAnimation>()->PlayUnlessPlaying("NumberChange");
}

void ObjectiveItemComponent::SetComplete(bool withAnimation) {
  ShowCheckMark(true);
  AudioManager::Instance()->PlaySound(AudioIdentifier::OBJECTIVE_MET);
  if (withAnimation) _checkMark->Get<ClipAnimation>()->PlayUnlessPlaying("CheckMarkPop");
}

void ObjectiveItemComponent::ShowCheckMark(bool show) {
  _checkMark->Object()->SetActive(show);
  _count->Object()->SetActive(!show);
}

void ObjectiveItemComponent::Bump() { _gemAnimation->Play(Constants::GoalBumpAnimationName); }

bool ObjectiveItemComponent::CanPlayFx() const { return _effects.size() < MostEffects; }

void ObjectiveItemComponent::PlayFX(const std::string& fxName, float seconds) {
  Ref<PooledItem> effect = VFXManager::Spawn(fxName, PicturePosition());
  if (!effect) return;
  effect->Object()->SetParent(_effectRoot, false);
  effect->Object()->SetLocalPosition({});
  effect->OnNextReturn(Bind([this, effect] { std::erase(_effects, effect); }));
  _effects.push_back(effect);
  if (seconds > 0) effect->ReturnToPool(seconds);
}

void ObjectiveItemComponent::Release() {
  for (const Ref<PooledItem>& effect : std::exchange(_effects, {})) {
    if (effect) effect->ReturnAtOnce();
  }
  Object()->Destroy();
}

void ObjectiveItemComponent::AnimateIn(int index, float delay) {
  _image->Object()->SetActive(false);
  _count->Object()->SetActive(false);
  StartRoutine(&ObjectiveItemComponent::PopIn, static_cast<float>(index) * PopInInterval + delay);
}

Task<> ObjectiveItemComponent::PopIn(float delay) {
  co_await Delay(delay);
  _image->Object()->SetActive(true);
  ShowCheckMark(_checkMark->Object()->IsOn());
  Object()->SetLocalScale({0, 0, 1});  // until its animator has taken over
  _animator->SetTrigger("PopIn");
}

void ObjectiveItemComponent::AnimateOut() {
  _layout->SetIgnored(true);
  _animator->SetTrigger("PopOut");
}
