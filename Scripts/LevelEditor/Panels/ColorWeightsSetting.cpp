/*
 * Shows and changes the colour weights of the board or, if IsCustom() holds, of the custom
 * spawner. ColorWeights() makes that choice anew for each drawing and each change.
 */
#include "Scripts/LevelEditor/Panels/ColorWeightsSetting.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/LevelEditor/Kit/EditedBoard.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"

REGISTER(ColorWeightsSetting)

std::vector<float>* ColorWeightsSetting::ColorWeights() const {
  if (IsCustom()) return &LevelEditorManager::Instance()->ColorWeights;
  BoardProfile* board = EditedBoard();
  return board ? &board->ColorWeights : nullptr;
}

void ColorWeightsSetting::Draw() {
  const std::vector<float>* weights = ColorWeights();
  // Draws nothing if no level is open. Otherwise each input needs a weight at its index, as at()
  // throws beyond the end.
  for (std::size_t i = 0; weights && i < _inputs.size(); ++i)
    ShowNumber(_inputs[i], weights->at(i));
}

void ColorWeightsSetting::OnChangeWeights(const std::string& color) {
  auto chosen = ParseEnum<BoardPieceColor>(color);
  std::vector<float>* weights = ColorWeights();
  // Only regular colours have a weight, so another name changes nothing.
  if (!weights || !chosen || !BoardPieceUtilities::IsRegularColor(*chosen)) return;
  int index = BoardPieceUtilities::IndexOfColor(*chosen);
  auto [weight] = TypedNumbers("Could not parse color weights, please input numbers only", 1.f,
                               _inputs.at(index));
  weights->at(index) = weight;
  // Makes the field show the number that was stored.
  Draw();
}
