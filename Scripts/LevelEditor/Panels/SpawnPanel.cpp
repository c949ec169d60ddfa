#include "Scripts/LevelEditor/Panels/SpawnPanel.h"

#include "Scripts/LevelEditor/Kit/Inks.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/Panels/CustomSpawnSettingEvent.h"

void SpawnPanel::OnCreated() {
  Events::AddListener(this, &SpawnPanel::OnBoardChanges);
  Events::AddListener(this, &SpawnPanel::OnEditSpawner);
}

void SpawnPanel::OnBoardChanges(const BoardChangesEvent&) {
  if (!_isCustom) Draw();
}

void SpawnPanel::OnEditSpawner(const CustomSpawnSettingEvent& event) {
  _isCustom = event.IsSet;
  Redraw();
}

void SpawnPanel::Redraw() {
  _label->SetText(_isCustom ? _customHeading : _heading);
  _label->SetColor(_isCustom ? Inks::Red : Inks::Black);
  Draw();
}
