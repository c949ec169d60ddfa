#pragma once

#include <string>
#include <vector>

#include "Engine/Tasks/Task.h"
#include "Scripts/Map/Decorations/DecorationEvents.h"
#include "Scripts/Map/Decorations/PropData.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectEvents.h"
#include "Scripts/Map/Regions/IsoLocator.h"
#include "Scripts/UI/Scrim/ScrimController.h"

struct InteractivePropActionEvent;
struct QuestCompletedEvent;

/// A named place on the map whose look the player chooses. Look 0 is there from the beginning, the
/// others are items that the player can own.
class CustomPropGroup : public Component {
  FIELDS(Component, PropName, animationDelay, _propConfigurations, _isoLocators, _placeholders)

 public:
  virtual void Init();
  /// Shows the look in the player's record.
  virtual void Refresh(bool setupAnimation);
  /// Shows any look until the next refresh. Ends what an earlier call has begun.
  virtual void SetupProps(int configIdx, bool setupAnimation);
  /// Opens the choice of looks; `free` for the reward of a quest.
  virtual void EnablePropSelection(bool free, int selectIdx);

  /// Whether the player owns any look but look 0.
  bool isOwned() const;
  const std::vector<PropData>& propConfigurations() const { return _propConfigurations; }
  const std::vector<IsoLocator>& isoLocators() const { return _isoLocators; }
  const std::vector<Ref<IsoObject>>& GetLocators(int index) const;
  /// The model with this number, in the order in which they stand, or none.
  Ref<CustomProp> GetCustomProp(int propId) const;

  std::string PropName;
  float animationDelay = 0.225f;  ///< seconds between two models that drop in

 protected:
  virtual bool HasDisabledConfigs() const;
  /// Offers the looks whose quest is done.
  virtual void RefreshEnabled();
  virtual void SetupJingle();
  virtual void OnReleasePropReferenceEvent(const ReleasePropReferenceEvent& event);
  void OnDestroyed() override;

  void ListenForAnimations();
  /// Releases all but one; -1 for all.
  void ReleaseAssetReferences(int keep);

 private:
  void EquipFirstOwned();
  Task<> LoadModels(int configIdx);
  Task<> PlaceModels(int configIdx, bool setupAnimation);
  void PlaceModel(const Asset<Template>& model, std::size_t index, const Ref<IsoObject>& locator,
                  bool setupAnimation);
  void CarryLifeOver(const std::vector<Ref<CustomProp>>& old) const;
  void RemoveModels();

  void OnCustomPropRefresh(const CustomPropRefreshEvent& event);
  void OnCustomPropSetup(const CustomPropSetupEvent& event);
  void OnCustomPropTag(const CustomPropTagEvent& event);
  void OnQuestCompleted(const QuestCompletedEvent& event);
  void OnEnablePropConfig(const EnablePropConfigEvent& event);
  void OnDestroyCustomProp(const DestroyCustomPropEvent& event);
  void OnItemSelect(const ItemSelectEvent& event);
  void OnPropAnimation(const PropAnimationEvent& event);
  void OnInteractivePropAction(const InteractivePropActionEvent& event);
  void OnScrimCustomProp(const ScrimCustomPropEvent& event);

  std::vector<PropData> _propConfigurations;
  std::vector<IsoLocator> _isoLocators;
  std::vector<Ref<SceneObject>> _placeholders;  // each is shown while its model is not
  std::vector<Ref<CustomProp>> _propList;
  int _shown = -1;  // the look of `_propList`
  Task<> _setup;    // loads or places models
};
