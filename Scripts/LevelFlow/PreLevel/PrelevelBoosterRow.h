#pragma once

#include <functional>
#include <vector>

#include "Scripts/LevelFlow/PreLevel/PrelevelBoosterComponent.h"

struct BoosterEvent;

/// The slots from which the player chooses his boosters for a level, under a line that asks him to.
class PrelevelBoosterRow : public Component {
  FIELDS(Component, _container, _boosterText)

 public:
  using SlotCallback = std::function<void(Ref<PrelevelBoosterComponent>)>;

  /// Done when the slots stand; slots that cannot be made leave the row empty.
  Task<> Fill(std::vector<BoosterType> offered, int levelId, MetaGameMode mode,
              BoosterType preSelected);
  /// Waits until the slots stand. None, after a warning, for a kind that the row does not show.
  void FindSlot(BoosterType type, SlotCallback callback);
  void EnableInteraction(bool enable);
  /// In the order of the slots.
  std::vector<BoosterType> SelectedBoosters() const;
  /// Selects one for good, by chance, and one that is not selected yet if it can. `INVALID` when
  /// all slots are locked.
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
