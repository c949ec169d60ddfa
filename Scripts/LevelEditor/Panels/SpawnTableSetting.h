#pragma once

#include "Scripts/Board/Model/Levels/SpawnTables.h"
#include "Scripts/LevelEditor/Panels/SpawnPanel.h"

class TextField;

/// The special pieces that spawners bring now and then.
class SpawnTableSetting : public SpawnPanel {
  FIELDS(SpawnPanel, _percentageInput, _buttons)
  METHODS(AddtoTable)

 public:
  SpawnTableSetting() : SpawnPanel("Spawn Table: ", "Custom Spawner\nSpawn Table: ") {}
  /// Adds the piece that is chosen in the tool rows.
  void AddtoTable();
  void DeletefromTable(int index);

 protected:
  void Draw() override;

 private:
  /// Null if no level is open.
  SpawnTable* Table() const;

  Ref<TextField> _percentageInput;
  Ref<SceneObject> _buttons;
};
