#pragma once

#include <functional>
#include <vector>

#include "Scripts/LevelFlow/PreLevel/PrelevelBoosterComponent.h"

struct BoosterEvent;

/// The slots from which the player chooses boosters for a level, under a line of text.
class PrelevelBoosterRow : public Component {
  FIELDS(Component, _container, _boosterText)

 public:
  using SlotCallback = std::function<void(Ref<PrelevelBoosterComponent>)>;

  /// Ends when the slots are made. The row ends early if a slot cannot be made.
  Task<> Fill(std::vector<BoosterType> offered, int levelId, MetaGameMode mode,
              BoosterType preSelected);
  /// Waits until the slots are made. The callback gets none, after a warning, if no slot has this
  /// kind.
  void FindSlot(BoosterType type, SlotCallback callback);
  void EnableInteraction(bool enable);
  /// In the order of the slots.
  std::vector<BoosterType> SelectedBoosters() const;
  /// Selects a random booster for good, if possible one that is not selected yet. `INVALID` if all
  /// slots are locked.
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
