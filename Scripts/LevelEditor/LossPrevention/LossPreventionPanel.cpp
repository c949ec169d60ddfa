#include "Scripts/LevelEditor/LossPrevention/LossPreventionPanel.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/LevelEditor/Kit/EditedBoard.h"
#include "Scripts/LevelEditor/Kit/Rows.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"
#include "Scripts/LevelEditor/LossPrevention/LossPreventionRows.h"

REGISTER(LossPreventionPanel)

/// The goals of the easier play. Use only while the panel shows them.
static LevelObjective& Prevention() {
  auto& objectives = LevelManager::Instance().CurrentLevelInfo()->LossPreventionObjectives;
  return objectives ? *objectives : objectives.emplace();
}

void LossPreventionPanel::Refresh() {
  const BoardProfile* board = EditedBoard();
  if (!board) return;
  auto level = LevelManager::Instance().CurrentLevelInfo();
  for (const Ref<SceneObject>& section : _contentPanel->Children()) section->SetActive(false);
  DrawWeights(level->LossPreventionColorWeights, board->ColorWeights);

  const LevelObjective& base = board->BoardObjectives;
  if (level->GameType == GameMode::ClearBehindBoard) _clearObjectives->SetActive(true);
  if (level->GameType != GameMode::Generic && level->GameType != GameMode::Collection) return;
  FlushAndUpdateObjectives(level->LossPreventionObjectives, base);
  if (level->GameType == GameMode::Generic)
    InitGeneric(Prevention(), base);
  else
    InitCollectible(Prevention(), base);
}

void LossPreventionPanel::DrawWeights(std::vector<float>& weights, const std::vector<float>& base) {
  weights.resize(Constants::TotalColor);
  for (int i = 0; i < Constants::TotalColor; ++i) {
    ShowNumber(_weightInputs.at(i), weights[i]);
    _baseWeights.at(i)->SetText(ToText(base.at(i)));
  }
}

void LossPreventionPanel::FlushAndUpdateObjectives(std::optional<LevelObjective>& prevention,
                                                   const LevelObjective& base) {
  if (!prevention) prevention.emplace();
  ObjectiveCounts& amounts = prevention->Objectives;
  for (const auto& [id, amount] : ObjectiveCounts(amounts)) {
    if (!base.Objectives.Contains(id)) amounts.Remove(id);
  }
  for (const auto& [id, amount] : base.Objectives) {
    if (!amounts.Contains(id)) amounts[id] = 1;
  }
}

void LossPreventionPanel::InitGeneric(const LevelObjective& prevention,
                                      const LevelObjective& base) {
  ClearRows(_genericObjectivesContent);
  _genericObjectiveParent->SetActive(true);
  for (const auto& [id, amount] : prevention.Objectives)
    AddRow<LossPreventionGenericObjective>(_genericObjectivesContent)
        ->PassValues(this, amount, base.Objectives.CountOf(id), id);
}

void LossPreventionPanel::InitCollectible(const LevelObjective& prevention,
                                          const LevelObjective& base) {
  _collectionObjectives->Object()->SetActive(true);
  for (const auto& [id, target] : prevention.Objectives)
    _collectionObjectives->PassValues(this, id, prevention, base);
}

void LossPreventionPanel::AssignWeights() {
  auto level = LevelManager::Instance().CurrentLevelInfo();
  if (!level) return;
  for (int i = 0; i < Constants::TotalColor; ++i) {
    float weight = -1;
    if (ParseTyped(_weightInputs.at(i), weight) && weight >= 0)
      level->LossPreventionColorWeights.at(i) = weight;
    else
      ShowNumber(_weightInputs.at(i), 0);
  }
}

void LossPreventionPanel::AssignObjective(const std::string& objectiveName, int amount) {
  Prevention().Objectives[objectiveName] = amount;
}

void LossPreventionPanel::AssignLpCollectibleInitial(int initialAmount) {
  Prevention().CollectibleInitalCount = initialAmount;
}

void LossPreventionPanel::AssignLpCollectibleMax(int maxAmount) {
  Prevention().CollectibleMaxAllowedOnBoard = maxAmount;
}

void LossPreventionPanel::AssignLpCollectibleFollowing(const std::string& objectiveName,
                                                       int amount) {
  AssignObjective(objectiveName, amount);
  AssignLpCollectibleInitial(amount);
  AssignLpCollectibleMax(amount);
}
