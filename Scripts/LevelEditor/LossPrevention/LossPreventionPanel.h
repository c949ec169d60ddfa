#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Text.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"

class LossPreventionCollection;
class TextField;

/// What an easier play of the level has: its own colour weights, and as many goals of its own as
/// the level has, with other numbers. The level's own values stand beside them.
class LossPreventionPanel : public Component {
  FIELDS(Component, _weightInputs, _baseWeights, _contentPanel, _genericObjectiveParent,
         _genericObjectivesContent, _collectionObjectives, _clearObjectives)
  METHODS(AssignWeights)

 public:
  /// Adds to the level what it lacks of this.
  void Refresh();
  /// All six; a text that is no weight becomes "0", and the stored weight stays.
  void AssignWeights();

  void AssignObjective(const std::string& objectiveName, int amount);
  void AssignLpCollectibleInitial(int initialAmount);
  void AssignLpCollectibleMax(int maxAmount);
  /// One number for the goal and for both limits.
  void AssignLpCollectibleFollowing(const std::string& objectiveName, int amount);

  /// Goals that the level no longer has go, and new ones come with 1.
  static void FlushAndUpdateObjectives(std::optional<LevelObjective>& prevention,
                                       const LevelObjective& base);

 private:
  void DrawWeights(std::vector<float>& weights, const std::vector<float>& base);
  void InitGeneric(const LevelObjective& prevention, const LevelObjective& base);
  void InitCollectible(const LevelObjective& prevention, const LevelObjective& base);

  std::vector<Ref<TextField>> _weightInputs;  // by colour, from blue on
  std::vector<Ref<Text>> _baseWeights;        // the same of the board
  Ref<SceneObject> _contentPanel;             // a section for each game type
  Ref<SceneObject> _genericObjectiveParent, _genericObjectivesContent, _clearObjectives;
  Ref<LossPreventionCollection> _collectionObjectives;
};
