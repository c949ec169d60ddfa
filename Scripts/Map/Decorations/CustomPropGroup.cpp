#include "Scripts/Map/Decorations/CustomPropGroup.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Depth/IsoObject.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Characters/InteractiveProp.h"
#include "Scripts/Map/Decorations/Arrivals/Arrival.h"
#include "Scripts/Map/Decorations/Arrivals/LivingParts.h"
#include "Scripts/Map/Decorations/PropUtils.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(CustomPropGroup)

void CustomPropGroup::Init() {
  EquipFirstOwned();
  Refresh(false);

  ListenForAnimations();
  Events::AddListener(this, &CustomPropGroup::OnItemSelect);
  Events::AddListener(this, &CustomPropGroup::OnInteractivePropAction);
  Events::AddListener(this, &CustomPropGroup::OnScrimCustomProp);
  Events::AddListener(this, &CustomPropGroup::OnCustomPropRefresh);
  Events::AddListener(this, &CustomPropGroup::OnCustomPropSetup);
  Events::AddListener(this, &CustomPropGroup::OnDestroyCustomProp);
  if (HasDisabledConfigs()) Events::AddListener(this, &CustomPropGroup::OnEnablePropConfig);
  Events::AddListener(this, &CustomPropGroup::OnCustomPropTag);
  Events::AddListener(this, &CustomPropGroup::OnQuestCompleted);
}

/// If the quest in which the player chooses a look has ended without its scene, the player gets the
/// first one.
void CustomPropGroup::EquipFirstOwned() {
  const int last = static_cast<int>(_propConfigurations.size()) - 1;
  if (last > 0 && !isOwned() && IsQuestCompleted(_propConfigurations[1].EnableAfterQuestId))
    ThePlayer().ModifyItemBalance(PropUtils::GetInventoryItemName(PropName, 1), 1);
  if (int owned = PropUtils::GetFirstOwnedConfig(PropName, last);
      owned > 0 && PropUtils::GetEquippedConfig(PropName) == 0)
    ThePlayer().RequestEquipProp(PropName, owned);
}

void CustomPropGroup::ListenForAnimations() {
  Events::AddListener(this, &CustomPropGroup::OnPropAnimation);
  Events::AddListener(this, &CustomPropGroup::OnReleasePropReferenceEvent);
}

void CustomPropGroup::OnDestroyed() {
  _setup.Stop();
  ReleaseAssetReferences(-1);
}

bool CustomPropGroup::isOwned() const {
  return PropUtils::IsAnyConfigOwned(PropName, static_cast<int>(_propConfigurations.size()) - 1);
}

const std::vector<Ref<IsoObject>>& CustomPropGroup::GetLocators(int index) const {
  return _isoLocators.at(index).ModelLocators;
}

Ref<CustomProp> CustomPropGroup::GetCustomProp(int propId) const {
  return propId >= 0 && propId < std::ssize(_propList) ? _propList[propId] : nullptr;
}

void CustomPropGroup::EnablePropSelection(bool free, int selectIdx) {
  ShowPopup<ItemSelectPopupController>(Ref(this), free, selectIdx);
}

// Looks.

void CustomPropGroup::Refresh(bool setupAnimation) {
  if (HasDisabledConfigs()) RefreshEnabled();
  SetupProps(PropUtils::GetEquippedConfig(PropName), setupAnimation);
}

bool CustomPropGroup::HasDisabledConfigs() const {
  return std::ranges::count(_propConfigurations, PropConfigState::Disabled, &PropData::State) > 0;
}

void CustomPropGroup::RefreshEnabled() {
  for (PropData& look : _propConfigurations) {
    if (IsQuestCompleted(look.EnableAfterQuestId)) look.State = PropConfigState::Enabled;
  }
}

void CustomPropGroup::SetupProps(int configIdx, bool setupAnimation) {
  if (configIdx < 0 || configIdx >= std::ssize(_propConfigurations))
    return DebugLog::LogError(Format("Cannot find prop state {0} for {1}", configIdx, PropName));
  _setup.Stop();
  const PropData& look = _propConfigurations[configIdx];
  bool isLoaded = !look.Models.empty() || look.propReferences.empty();
  _setup = isLoaded ? PlaceModels(configIdx, setupAnimation) : LoadModels(configIdx);
}

/// The old models stay until the new ones are loaded. The place is empty if none can be loaded.
Task<> CustomPropGroup::LoadModels(int configIdx) {
  std::vector<Task<Asset<Template>>> loads;
  for (const auto& reference : _propConfigurations[configIdx].propReferences)
    loads.push_back(reference.LoadAssetAsync());
  std::vector<Asset<Template>> models;
  for (const auto& load : loads) {
    if (Asset<Template> model = co_await load) models.push_back(model);
  }
  _propConfigurations[configIdx].Models = models;
  co_await PlaceModels(configIdx, false);
}

Task<> CustomPropGroup::PlaceModels(int configIdx, bool setupAnimation) {
  if (Ref<Arrival> arrival = setupAnimation ? Get<Arrival>() : nullptr) arrival->Begin(configIdx);
  const std::vector<Ref<CustomProp>> old = _propList;
  const bool isAsBefore = std::exchange(_shown, configIdx) == configIdx;
  RemoveModels();
  const std::vector<Asset<Template>> models = _propConfigurations[configIdx].Models;
  if (setupAnimation && !models.empty()) SetupJingle();
  for (const IsoLocator& set : std::vector(_isoLocators)) {
    if (models.size() > set.ModelLocators.size())
      DebugLog::LogError(Format("{0} has more models than places", PropName));
    for (std::size_t i = 0; i < std::min(models.size(), set.ModelLocators.size()); ++i) {
      if (!models[i]) continue;
      PlaceModel(models[i], i, set.ModelLocators[i], setupAnimation);
      if (setupAnimation && animationDelay > 0) co_await Seconds(animationDelay);
    }
  }
  if (isAsBefore && !setupAnimation) CarryLifeOver(old);
}

/// If the same look is set up again, its living parts go on without a break.
void CustomPropGroup::CarryLifeOver(const std::vector<Ref<CustomProp>>& old) const {
  for (std::size_t i = 0; i < std::min(old.size(), _propList.size()); ++i)
    LivingParts::CarryOver(*old[i]->Object(), *_propList[i]->Object());
}

void CustomPropGroup::PlaceModel(const Asset<Template>& model, std::size_t index,
                                 const Ref<IsoObject>& locator, bool setupAnimation) {
  Ref<SceneObject> made = locator ? Templates::Make(model, locator->Object()) : nullptr;
  Ref<CustomProp> prop = made ? made->Get<CustomProp>() : nullptr;
  if (!prop) return DebugLog::LogError(Format("{0} cannot show model {1}", PropName, index));
  prop->Init(setupAnimation);
  _propList.push_back(prop);
  if (index < _placeholders.size() && _placeholders[index]) _placeholders[index]->SetActive(false);
}

void CustomPropGroup::RemoveModels() {
  for (const IsoLocator& set : _isoLocators) {
    for (const Ref<IsoObject>& locator : set.ModelLocators) {
      if (!locator) continue;
      for (const Ref<SceneObject>& model : locator->Object()->Children()) model->Destroy();
    }
  }
  for (const Ref<SceneObject>& placeholder : _placeholders) {
    if (placeholder) placeholder->SetActive(true);
  }
  _propList.clear();
}

void CustomPropGroup::SetupJingle() {
  if (AudioManager::Exists())
    AudioManager::Instance()->GlobalMusicPlayer()->PlayMusicThenMapMusic(
        AudioIdentifier::MAP_COMPLETE_JINGLE);
}

void CustomPropGroup::ReleaseAssetReferences(int keep) {
  for (int i = 0; i < std::ssize(_propConfigurations); ++i) {
    PropData& look = _propConfigurations[i];
    if (i != keep && !look.propReferences.empty()) look.Models.clear();
  }
}

// Events.

void CustomPropGroup::OnCustomPropRefresh(const CustomPropRefreshEvent& event) {
  if (event.PropName == PropName) Refresh(event.SetupAnimation);
}

void CustomPropGroup::OnCustomPropSetup(const CustomPropSetupEvent& event) {
  if (event.PropName == PropName) SetupProps(event.configIdx, event.SetupAnimation);
}

void CustomPropGroup::OnCustomPropTag(const CustomPropTagEvent& event) {
  auto look = std::ranges::find(_propConfigurations, event.Tag, &PropData::Tag);
  if (event.Tag.empty() || look == _propConfigurations.end()) return;
  int configIdx = static_cast<int>(look - _propConfigurations.begin());
  switch (event.EventType) {
    case CustomPropTagEvent::TagEventType::Setup:
      return SetupProps(configIdx, event.SetupAnimation);
    case CustomPropTagEvent::TagEventType::Reset:
      return Refresh(event.SetupAnimation);
    case CustomPropTagEvent::TagEventType::Equip:
      ThePlayer().RequestEquipProp(PropName, configIdx, Bind([this] { Refresh(false); }));
  }
}

void CustomPropGroup::OnQuestCompleted(const QuestCompletedEvent&) {
  if (isOwned()) return;
  EquipFirstOwned();
  if (isOwned()) Refresh(false);
}

void CustomPropGroup::OnEnablePropConfig(const EnablePropConfigEvent& event) {
  if (event.PropName != PropName || event.Index < 0 ||
      event.Index >= std::ssize(_propConfigurations))
    return;
  _propConfigurations[event.Index].State =
      event.Enable ? PropConfigState::Enabled : PropConfigState::Disabled;
}

void CustomPropGroup::OnDestroyCustomProp(const DestroyCustomPropEvent& event) {
  if (event.PropName != PropName || event.ConfigIdx != PropUtils::GetEquippedConfig(PropName))
    return;
  _setup.Stop();
  RemoveModels();
}

void CustomPropGroup::OnItemSelect(const ItemSelectEvent& event) {
  if (event.itemName == PropName) EnablePropSelection(true, event.selectionIdx);
}

void CustomPropGroup::OnPropAnimation(const PropAnimationEvent& event) {
  if (event.propName != PropName) return;
  Ref<CustomProp> prop = GetCustomProp(event.id);
  if (!prop) return DebugLog::LogWarning("Invalid Prop Index - Skipping animation on " + PropName);
  if (event.playIntroVFX) prop->SetupVFX();
  if (event.playExit) prop->Exit();
  if (!event.animationBool.empty())
    prop->SetAnimationBool(event.animationBool, event.setBool);
  else if (!event.animationTrigger.empty())
    prop->TriggerAnimation(event.animationTrigger);
}

void CustomPropGroup::OnInteractivePropAction(const InteractivePropActionEvent& event) {
  if (event.propName != PropName) return;
  Ref<CustomProp> model = GetCustomProp(event.index);
  if (!model)
    return DebugLog::LogWarning("Invalid Prop Index - Skipping interaction with " + PropName);
  Ref<InteractiveProp> prop = model->Object()->GetBelow<InteractiveProp>();
  if (prop && event.start)
    prop->StartActionInteraction(event.animationTrigger);
  else if (prop)
    prop->FinishInteraction();
}

void CustomPropGroup::OnScrimCustomProp(const ScrimCustomPropEvent& event) {
  if (event.propName != PropName) return;
  if (Ref<CustomProp> prop = GetCustomProp(event.id))
    ScrimController::Instance()->AddSceneObjectToActiveScrimLayer(prop->Object(),
                                                                  event.newScrimLayer);
}

void CustomPropGroup::OnReleasePropReferenceEvent(const ReleasePropReferenceEvent&) {
  ReleaseAssetReferences(PropUtils::GetEquippedConfig(PropName));
}
