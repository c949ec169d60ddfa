#include "Scripts/Map/Characters/InteractiveProp.h"

#include <algorithm>

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/InteractivePropManager.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Map/Scenery/MapAnimator.h"

REGISTER(InteractiveProp)

namespace {

constexpr float BehindAll = 40, BeforeAll = 0;  // distances from the viewer

/// None outside the map.
Ref<InteractivePropManager> Manager() {
  return MapGeometryManager::Exists() ? MapGeometryManager::Instance()->interactivePropManager
                                      : nullptr;
}

template <class T>
const T* OneOf(const std::vector<T>& list) {
  return list.empty() ? nullptr : &list[Chance::Range(0, static_cast<int>(list.size()))];
}

}  // namespace

// Start and end.

void InteractiveProp::OnCreated() {
  if (IsQuestCompleted(_interactableAfterQuest))
    Unlock();
  else
    Events::AddListener(this, &InteractiveProp::OnQuestCompleted);
}

void InteractiveProp::OnQuestCompleted(const QuestCompletedEvent& event) {
  if (event.QuestId != _interactableAfterQuest) return;
  Events::RemoveListener(this, &InteractiveProp::OnQuestCompleted);
  Unlock();
}

void InteractiveProp::Unlock() {
  _unlocked = true;
  if (auto manager = Manager(); manager && _characterCanInteract) manager->AddAvailableProp(this);
}

void InteractiveProp::OnDestroyed() {
  if (auto manager = Manager()) manager->RemoveProp(this);
}

// Users.

bool InteractiveProp::IsFor(const std::string& characterName) const {
  return std::ranges::any_of(characters, [&](Characters character) {
    auto mover = CharacterManager::Instance()->GetActiveCharacter(character, false);
    return mover && mover->Object()->Name() == characterName;
  });
}

Ref<CharacterMover> InteractiveProp::ChooseCharacter() const {
  Ref<CharacterManager> manager = CharacterManager::Instance();
  if (characters.empty()) return manager->MainCharacter();
  std::vector<Ref<CharacterMover>> present;
  for (Characters character : characters) {
    if (auto mover = manager->GetActiveCharacter(character, false)) present.push_back(mover);
  }
  const Ref<CharacterMover>* chosen = OneOf(present);
  return chosen ? *chosen : nullptr;
}

bool InteractiveProp::AnswerTap() {
  if (spriteObject) {
    MapAnimator::Bounce(spriteObject, 0.15f, 0.9f, 1, true);
  } else if (animator) {
    if (animator->IsIn("altTap")) return false;
    AudioManager::TryPlaySound(AudioIdentifier::PROP_INTERACT);
    animator->SetTrigger(Chance::Range(1, 100) <= _altAnimationChance ? "tapAlt" : "tap");
  }
  return true;
}

void InteractiveProp::PropSelected(const std::string& moverName, bool useAnimation,
                                   std::function<void()> onMoveComplete) {
  if (useAnimation && !AnswerTap()) return;
  Ref<InteractivePropManager> manager = Manager();
  if (!_characterCanInteract || !manager) return;
  if (!manager->IsOccupied(this)) {
    if (!manager->IsAvailable(this)) return;
    currentCharacter = moverName;
    if (currentCharacter.empty()) {
      Ref<CharacterMover> chosen = ChooseCharacter();
      if (!chosen) return;
      currentCharacter = chosen->Object()->Name();
    }
    if (!characterLocator) {
      characterLocator = SceneObject::Make("Locator", Object());
      characterLocator->SetPosition(locatorWorldPosition);
    }
    manager->OccupyProp(this);
  }
  Events::Raise(InteractivePropEvent{
      .prop = this, .characterName = currentCharacter, .callback = std::move(onMoveComplete)});
  // The character may be busy or gone.
  if (!CharacterManager::Instance()->IsPropUsed(this)) manager->FreeProp(this);
}

Vector3 InteractiveProp::StandPoint() const {
  return characterLocator ? characterLocator->Position() : locatorWorldPosition;
}

std::string InteractiveProp::GetDialogKey() const {
  const std::string* key = OneOf(dialogKeys);
  return key ? *key : "";
}

// Use.

void InteractiveProp::StartInteraction() {
  StopRoutines();
  if (isoObject) isoObject->SetEnabled(false);
  StartRoutine(&InteractiveProp::TakePartsApart);
}

void InteractiveProp::StartActionInteraction(const std::string& animationTrigger) {
  StartInteraction();
  if (animator && !animationTrigger.empty()) animator->SetTrigger(animationTrigger);
}

void InteractiveProp::FinishInteraction() {
  StopRoutines();
  if (Object()->IsActive())
    StartRoutine(&InteractiveProp::PutPartsBackLater);
  else
    PutPartsBack();
  if (auto manager = Manager()) manager->FreeProp(this);
}

Task<> InteractiveProp::TakePartsApart() {
  co_await Seconds(startInteractionSortDelay);
  _areApart = true;
  auto move = [](const Ref<SceneObject>& part, Vector3& before, float distance) {
    if (!part) return;
    before = part->Position();
    part->SetPosition(Vector3(before.Flat(), distance));
  };
  move(backgroundParent, _backPos, BehindAll);
  move(foregroundParent, _frontPos, BeforeAll);
}

Task<> InteractiveProp::PutPartsBackLater() {
  co_await Seconds(finishInteractionSortDelay);
  PutPartsBack();
}

void InteractiveProp::PutPartsBack() {
  if (std::exchange(_areApart, false)) {
    if (foregroundParent) foregroundParent->SetPosition(_frontPos);
    if (backgroundParent) backgroundParent->SetPosition(_backPos);
  }
  if (isoObject) isoObject->SetEnabled(true);
}
