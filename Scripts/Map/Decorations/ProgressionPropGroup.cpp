#include "Scripts/Map/Decorations/ProgressionPropGroup.h"

#include "Engine/Data/Register.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/Map/Regions/RegionDataManager.h"

REGISTER(ProgressionPropGroup)

void ProgressionPropGroup::Init() {
  Refresh(false);
  ListenForAnimations();
  Events::AddListener(this, &ProgressionPropGroup::OnProgressionPropRefresh);
  Events::AddListener(this, &ProgressionPropGroup::OnQuestCompleted);
  if (!customPropName.empty()) Events::AddListener(this, &ProgressionPropGroup::OnItemSelected);
}

void ProgressionPropGroup::Refresh(bool setupAnimation) {
  int step = 0;
  for (int i = 0; QuestsCount() && i < std::ssize(propConfigurations()); ++i) {
    const PropData& look = propConfigurations()[i];
    if (look.IsProgressionProp && IsQuestCompleted(look.EnableAfterQuestId)) step = i;
  }
  SetupProps(step, setupAnimation);
}

void ProgressionPropGroup::SetupProps(int configIdx, bool setupAnimation) {
  _equippedConfig = configIdx;
  CustomPropGroup::SetupProps(configIdx, setupAnimation);
}

bool ProgressionPropGroup::QuestsCount() const {
  if (regionLoadCheck == 0) return true;
  const auto& region = RegionDataManager::Instance().CurrentRegion();
  return region && region->DataId >= regionLoadCheck;
}

void ProgressionPropGroup::OnProgressionPropRefresh(const ProgressionPropRefreshEvent& event) {
  if (event.PropName == PropName) SetupProps(event.Index, event.PlayAnimation);
}

void ProgressionPropGroup::OnQuestCompleted(const QuestCompletedEvent& event) {
  if (!QuestsCount()) return;
  for (int i = 0; i < std::ssize(propConfigurations()); ++i) {
    const PropData& look = propConfigurations()[i];
    if (look.IsProgressionProp && look.EnableAfterQuestId == event.QuestId) SetupProps(i, false);
  }
}

void ProgressionPropGroup::OnItemSelected(const ItemSelectedEvent& event) {
  if (event.itemName == customPropName) SetupProps(customPropConfig, false);
}

void ProgressionPropGroup::OnReleasePropReferenceEvent(const ReleasePropReferenceEvent&) {
  ReleaseAssetReferences(_equippedConfig);
}
