#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Text.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"

class LossPreventionCollection;
class TextField;

/// Edits what an easier play of the level has: its own colour weights, and its own numbers for the
/// level's goals. The level's values are shown beside them.
class LossPreventionPanel : public Component {
  FIELDS(Component, _weightInputs, _baseWeights, _contentPanel, _genericObjectiveParent,
         _genericObjectivesContent, _collectionObjectives, _clearObjectives)
  METHODS(AssignWeights)

 public:
  /// Also adds missing values to the level.
  void Refresh();
  /// Stores all six weights. Replaces a text that is no weight by "0", but keeps the stored weight.
  void AssignWeights();

  void AssignObjective(const std::string& objectiveName, int amount);
  void AssignLpCollectibleInitial(int initialAmount);
  void AssignLpCollectibleMax(int maxAmount);
  /// Stores one number for the goal and for both limits.
  void AssignLpCollectibleFollowing(const std::string& objectiveName, int amount);

  /// Removes goals that the level no longer has, and adds new ones with 1.
  static void FlushAndUpdateObjectives(std::optional<LevelObjective>& prevention,
                                       const LevelObjective& base);

 private:
  void DrawWeights(std::vector<float>& weights, const std::vector<float>& base);
  void InitGeneric(const LevelObjective& prevention, const LevelObjective& base);
  void InitCollectible(const LevelObjective& prevention, const LevelObjective& base);

  std::vector<Ref<TextField>> _weightInputs;  // by colour, from blue on
  std::vector<Ref<Text>> _baseWeights;        // those of the board
  Ref<SceneObject> _contentPanel;             // a section for each game type
  Ref<SceneObject> _genericObjectiveParent, _genericObjectivesContent, _clearObjectives;
  Ref<LossPreventionCollection> _collectionObjectives;
};
