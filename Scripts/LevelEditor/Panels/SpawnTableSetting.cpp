#include "Scripts/LevelEditor/Panels/SpawnTableSetting.h"

#include "Engine/Data/Register.h"
#include "Scripts/LevelEditor/Kit/EditedBoard.h"
#include "Scripts/LevelEditor/Kit/Rows.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/Panels/QueueButton.h"

REGISTER(SpawnTableSetting)

SpawnTable* SpawnTableSetting::Table() const {
  if (IsCustom()) return &LevelEditorManager::Instance()->SpawnTable;
  BoardProfile* board = EditedBoard();
  return board ? &board->PresetPieceSpawnPercentage : nullptr;
}

void SpawnTableSetting::Draw() {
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
  Draw();
}

void SpawnTableSetting::DeletefromTable(int index) {
  SpawnTable* table = Table();
  if (table && index < std::ssize(*table)) table->erase(table->begin() + index);
  Draw();
}
