#pragma once

#include <string>

#include "Scripts/LevelEditor/Kit/BoardPanel.h"

class Dropdown;
class TextField;
struct PieceCount;

/// The goals of a `Generic` or `Collection` level: typed, or counted on the board.
class GenericSetting : public BoardPanel {
  FIELDS(BoardPanel, _pieceDropdown, _targetInput, _table, _countButtons, _collectibleSection,
         _collectibleDropdown, _collectibleTargetInput, _initialCountInput, _maxAllowedInput)
  METHODS(AddObjective, OnCollectibleInputEnd, OnCollectibleDropdownValueChanged)

 public:
  static constexpr int MostObjectives = 4;

  /// Adds the chosen goal or changes its number.
  void AddObjective();
  void DeleteObjective(const std::string& key);
  void OnCollectibleInputEnd();
  /// Gives the numbers in the fields to the chosen collectible.
  void OnCollectibleDropdownValueChanged();

 protected:
  void OnCreated() override;
  void OnActivated() override;
  void Draw(BoardProfile& board) override;

 private:
  static bool IsCollection();
  void TakeCollectibleOf(const ObjectiveCounts& goals);
  void DrawCollectible(LevelObjective& goals);
  /// Makes the counted pieces a goal.
  void CountAndAdd(const PieceCount& count);
  void AddObjectiveAndRefreshDropdown();

  Ref<Dropdown> _pieceDropdown, _collectibleDropdown;
  Ref<TextField> _targetInput, _collectibleTargetInput, _initialCountInput, _maxAllowedInput;
  Ref<SceneObject> _table, _countButtons, _collectibleSection;
  std::string _collectibleKey;  ///< the goal that has its own fields, and no row
};
