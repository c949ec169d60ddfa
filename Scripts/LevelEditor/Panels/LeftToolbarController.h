#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/Board/Model/Levels/Level.h"

class Dropdown;
class TextField;
class Toggle;
struct LevelChangesEvent;

/// The settings of the whole level, and of its variants.
class LeftToolbarController : public Component {
  FIELDS(Component, _levelIdLabel, _movesInput, _difficultyDropdown, _gameTypeDropdown,
         _variantDropdown, _hardLevelToggle, _disableSortingToggle, _objectiveTweensToggle)
  METHODS(OnInputMoves, OnSelectOverallLevelDifficulty, OnToggleHardLevel, OnToggleSideSorting,
          OnToggleShowObjectiveTweens, OnSelectGameType, OnSelectVariant, OnCopyBaseVariant,
          OnEditObjectives, OnEditBoosters, OnEditPrelevelBoosters)

 public:
  void OnInputMoves();
  void OnSelectOverallLevelDifficulty();
  void OnToggleHardLevel();
  void OnToggleSideSorting();
  void OnToggleShowObjectiveTweens();
  /// Removes the goals of all boards, because another type has other goals.
  void OnSelectGameType();
  /// Edits the chosen variant, which is made if the level has none.
  void OnSelectVariant();
  /// Makes the shown variant a copy of the base.
  void OnCopyBaseVariant();
  void OnEditObjectives();
  void OnEditBoosters();
  void OnEditPrelevelBoosters();

 protected:
  void OnCreated() override;
  void OnActivated() override { RefreshWidgets(); }

 private:
  void OnLevelChanged(const LevelChangesEvent&) { RefreshWidgets(); }
  void RefreshWidgets();
  LevelVariant ChosenVariant() const;

  Ref<Text> _levelIdLabel;
  Ref<TextField> _movesInput;
  Ref<Dropdown> _difficultyDropdown, _gameTypeDropdown, _variantDropdown;
  Ref<Toggle> _hardLevelToggle, _disableSortingToggle, _objectiveTweensToggle;
};
