#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/Board/Model/Levels/SpawnTables.h"

class TextField;
struct BoardChangesEvent;
struct CustomSpawnSettingEvent;

/// The special pieces that spawners bring now and then: all of the board's, or those that are to be
/// placed.
class SpawnTableSetting : public Component {
  FIELDS(Component, _percentageInput, _label, _buttons)
  METHODS(AddtoTable)

 public:
  /// The piece that is chosen in the tool rows.
  void AddtoTable();
  void DeletefromTable(int index);

 protected:
  void OnCreated() override;
  void OnActivated() override { DrawSpawnTable(); }

 private:
  void OnBoardChanged(const BoardChangesEvent&);
  void OnEditSpawner(const CustomSpawnSettingEvent& event);
  void DrawSpawnTable();
  /// Null while no level is open.
  SpawnTable* Table() const;

  Ref<TextField> _percentageInput;
  Ref<Text> _label;
  Ref<SceneObject> _buttons;
  bool _isEditSpawner = false;
};
