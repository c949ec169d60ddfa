#pragma once

#include <string>

#include "Engine/Interface/Text.h"

class LossPreventionPanel;
class TextField;
struct LevelObjective;

/// Base of what edits goals in the loss-prevention panel.
class LossPreventionRow : public Component {
  FIELDS(Component)

 protected:
  void Show(const Ref<LossPreventionPanel>& panel, const std::string& objective);
  /// Whether a number above 0 was typed. Otherwise shows "1", and nothing must be stored.
  static bool Takes(const Ref<TextField>& field, int& amount);
  const Ref<LossPreventionPanel>& Panel() const { return _lpPanel; }
  const std::string& Objective() const { return _objective; }

 private:
  Ref<LossPreventionPanel> _lpPanel;
  std::string _objective;
};

/// One goal of a `Generic` level.
class LossPreventionGenericObjective : public LossPreventionRow {
  FIELDS(LossPreventionRow, _amountInput, _objectiveText, _baseAmount)
  METHODS(AssignNewValue)

 public:
  void PassValues(const Ref<LossPreventionPanel>& lpPanel, int amount, int baseAmount,
                  const std::string& objectiveName);
  void AssignNewValue();

 private:
  Ref<TextField> _amountInput;
  Ref<Text> _objectiveText, _baseAmount;
};

/// The collectible of a `Collection` level, with its two limits.
class LossPreventionCollection : public LossPreventionRow {
  FIELDS(LossPreventionRow, _collectibleTargetInput, _maxOnBoardInput, _initialCountOnBoardInput,
         _collectibleTargetBaseAmount, _maxOnBoardBaseAmount, _initialCountBaseAmount)
  METHODS(AssignTargetAmount, AssignMaxAmount, AssignInitialAmount)

 public:
  void PassValues(const Ref<LossPreventionPanel>& lpPanel, const std::string& objective,
                  const LevelObjective& prevention, const LevelObjective& base);
  void AssignTargetAmount();
  void AssignMaxAmount();
  void AssignInitialAmount();

 private:
  Ref<TextField> _collectibleTargetInput, _maxOnBoardInput, _initialCountOnBoardInput;
  Ref<Text> _collectibleTargetBaseAmount, _maxOnBoardBaseAmount, _initialCountBaseAmount;
};

/// A collectible whose limits follow its number.
class LossPreventionCollectibleFollowing : public LossPreventionRow {
  FIELDS(LossPreventionRow, _collectibleTargetInput, _collectibleTargetBaseAmount)
  METHODS(AssignTargetAmount)

 public:
  void PassValues(const Ref<LossPreventionPanel>& lpPanel, const std::string& objective,
                  int collectibleTarget, int collectibleTargetBaseAmount);
  void AssignTargetAmount();

 private:
  Ref<TextField> _collectibleTargetInput;
  Ref<Text> _collectibleTargetBaseAmount;
};
