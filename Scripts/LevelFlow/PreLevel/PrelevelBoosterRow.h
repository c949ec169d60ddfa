#pragma once

#include <functional>
#include <vector>

#include "Scripts/LevelFlow/PreLevel/PrelevelBoosterComponent.h"

struct BoosterEvent;

/// The slots from which the player chooses boosters for a level.
class PrelevelBoosterRow : public Component {
  FIELDS(Component, _container, _boosterText)

 public:
  using SlotCallback = std::function<void(Ref<PrelevelBoosterComponent>)>;

  /// Ends when the slots are made. A slot that cannot be made ends the row.
  Task<> Fill(std::vector<BoosterType> offered, int levelId, MetaGameMode mode,
              BoosterType preSelected);
  /// Calls back when the slots are made; with none, after a warning, if none has this kind.
  void FindSlot(BoosterType type, SlotCallback callback);
  void EnableInteraction(bool enable);
  /// In the order of the slots.
  std::vector<BoosterType> SelectedBoosters() const;
  bool Has(BoosterType type) const;
  /// Whether a booster is neither locked nor unlimited.
  bool CanGrantBooster() const;
  /// Selects such a booster at random for good, preferably an unselected one. `INVALID` if none is.
  BoosterType GrantRandomBooster();

 private:
  void RefreshText();
  void OnBoosterSelectChanged(const BoosterEvent& event) { RefreshText(); }

  Ref<SceneObject> _container;
  Ref<Text> _boosterText;

  std::vector<Ref<PrelevelBoosterComponent>> _prelevelBoosterComponents;
  std::vector<std::function<void()>> _prelevelBoosterComponentsLoaded;
  bool _isFilled = false;
};
