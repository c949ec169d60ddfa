#include "Scripts/LevelEditor/Panels/SpawnTableSetting.h"

#include "Engine/Data/Register.h"
#include "Scripts/LevelEditor/Kit/EditedBoard.h"
#include "Scripts/LevelEditor/Kit/Inks.h"
#include "Scripts/LevelEditor/Kit/Rows.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/Panels/CustomSpawnSettingEvent.h"
#include "Scripts/LevelEditor/Panels/QueueButton.h"

REGISTER(SpawnTableSetting)

void SpawnTableSetting::OnCreated() {
  Events::AddListener(this, &SpawnTableSetting::OnBoardChanged);
  Events::AddListener(this, &SpawnTableSetting::OnEditSpawner);
}

SpawnTable* SpawnTableSetting::Table() const {
  if (_isEditSpawner) return &LevelEditorManager::Instance()->SpawnTable;
  BoardProfile* board = EditedBoard();
  return board ? &board->PresetPieceSpawnPercentage : nullptr;
}

void SpawnTableSetting::OnBoardChanged(const BoardChangesEvent&) {
  if (!_isEditSpawner) DrawSpawnTable();
}

void SpawnTableSetting::OnEditSpawner(const CustomSpawnSettingEvent& event) {
  _isEditSpawner = event.IsSet;
  _label->SetText(_isEditSpawner ? "Custom Spawner\nSpawn Table: " : "Spawn Table: ");
  _label->SetColor(_isEditSpawner ? Inks::Red : Inks::Black);
  DrawSpawnTable();
}

void SpawnTableSetting::DrawSpawnTable() {
  ClearRows(_buttons);
  const SpawnTable* table = Table();
  if (!table) return;
  for (int i = 0; const PresetSpawn& preset : *table) {
    AddRow<QueueButton>(_buttons)->Init(i++, preset.Key,
                                        Bind([this](int index) { DeletefromTable(index); }),
                                        ToText(preset.Value) + "%");
  }
}

void SpawnTableSetting::AddtoTable() {
  auto piece = LevelEditorManager::Instance()->SpawnablePiecefromOptions();
  SpawnTable* table = Table();
  if (!piece || !table) return;
  float percentage = 0;
  if (!ParseTyped(_percentageInput, percentage))
    return DebugLog::LogError("Cannot parse percentage");
  table->push_back({*piece, percentage});
  DrawSpawnTable();
}

void SpawnTableSetting::DeletefromTable(int index) {
  SpawnTable* table = Table();
  if (table && index < std::ssize(*table)) table->erase(table->begin() + index);
  DrawSpawnTable();
}
