#include "Scripts/LevelEditor/Panels/ColorWeightsSetting.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/LevelEditor/Kit/EditedBoard.h"
#include "Scripts/LevelEditor/Kit/Inks.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/Panels/CustomSpawnSettingEvent.h"

REGISTER(ColorWeightsSetting)

void ColorWeightsSetting::OnCreated() {
  Events::AddListener(this, &ColorWeightsSetting::OnBoardChanges);
  Events::AddListener(this, &ColorWeightsSetting::OnEditSpawner);
}

std::vector<float>* ColorWeightsSetting::ColorWeights() const {
  if (_isEditCustomSpawner) return &LevelEditorManager::Instance()->ColorWeights;
  BoardProfile* board = EditedBoard();
  return board ? &board->ColorWeights : nullptr;
}

void ColorWeightsSetting::RefreshWidgets() {
  _label->SetText(_isEditCustomSpawner ? "Custom Spawner Color Weights: " : "Color Weights: ");
  _label->SetColor(_isEditCustomSpawner ? Inks::Red : Inks::Black);
  const std::vector<float>* weights = ColorWeights();
  for (std::size_t i = 0; weights && i < _inputs.size(); ++i)
    ShowNumber(_inputs[i], weights->at(i));
}

void ColorWeightsSetting::OnBoardChanges(const BoardChangesEvent&) {
  if (!_isEditCustomSpawner) RefreshWidgets();
}

void ColorWeightsSetting::OnEditSpawner(const CustomSpawnSettingEvent& event) {
  _isEditCustomSpawner = event.IsSet;
  RefreshWidgets();
}

void ColorWeightsSetting::OnChangeWeights(const std::string& color) {
  auto chosen = ParseEnum<BoardPieceColor>(color);
  std::vector<float>* weights = ColorWeights();
  if (!weights || !chosen || !BoardPieceUtilities::IsRegularColor(*chosen)) return;
  int index = BoardPieceUtilities::IndexOfColor(*chosen);
  auto [weight] = TypedNumbers("Could not parse color weights, please input numbers only", 1.f,
                               _inputs.at(index));
  weights->at(index) = weight;
  RefreshWidgets();
}
