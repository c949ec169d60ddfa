/*
 * Moves goal numbers between text fields and the loss-prevention panel. PassValues fills a row: it
 * remembers the panel and the goal, then shows each editable number beside the level's own. After
 * an edit, an Assign method reads its field through Takes and hands a number above 0 to the panel.
 * PassValues has to run before any Assign method, since these use the panel and the goal that it
 * remembered.
 */
#include "Scripts/LevelEditor/LossPrevention/LossPreventionRows.h"

#include "Engine/Data/Register.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"
#include "Scripts/LevelEditor/LossPrevention/LossPreventionPanel.h"

REGISTER(LossPreventionGenericObjective)
REGISTER(LossPreventionCollection)
REGISTER(LossPreventionCollectibleFollowing)

void LossPreventionRow::Show(const Ref<LossPreventionPanel>& panel, const std::string& objective) {
  _lpPanel = panel;
  _objective = objective;
}

// With 12 typed, amount becomes 12 and the result is true. A typed 0 parses but fails the second
// test, so amount may only be used after a true result, as all callers here do.
bool LossPreventionRow::Takes(const Ref<TextField>& field, int& amount) {
  if (ParseTyped(field, amount) && amount > 0) return true;
  ShowNumber(field, 1);
  return false;
}

void LossPreventionGenericObjective::PassValues(const Ref<LossPreventionPanel>& lpPanel, int amount,
                                                int baseAmount, const std::string& objectiveName) {
  Show(lpPanel, objectiveName);
  _objectiveText->SetText(objectiveName);
  _baseAmount->SetText(ToText(baseAmount));
  ShowNumber(_amountInput, amount);
}

void LossPreventionGenericObjective::AssignNewValue() {
  if (int amount = 0; Takes(_amountInput, amount)) Panel()->AssignObjective(Objective(), amount);
}

void LossPreventionCollection::PassValues(const Ref<LossPreventionPanel>& lpPanel,
                                          const std::string& objective,
                                          const LevelObjective& prevention,
                                          const LevelObjective& base) {
  Show(lpPanel, objective);
  // Both objectives are const here and are read with CountOf, so showing them adds no goal to
  // either.
  ShowNumber(_collectibleTargetInput, prevention.Objectives.CountOf(objective));
  ShowNumber(_maxOnBoardInput, prevention.CollectibleMaxAllowedOnBoard);
  ShowNumber(_initialCountOnBoardInput, prevention.CollectibleInitalCount);
  _collectibleTargetBaseAmount->SetText(ToText(base.Objectives.CountOf(objective)));
  _maxOnBoardBaseAmount->SetText(ToText(base.CollectibleMaxAllowedOnBoard));
  _initialCountBaseAmount->SetText(ToText(base.CollectibleInitalCount));
}

void LossPreventionCollection::AssignTargetAmount() {
  if (int amount = 0; Takes(_collectibleTargetInput, amount))
    Panel()->AssignObjective(Objective(), amount);
}

void LossPreventionCollection::AssignMaxAmount() {
  if (int amount = 0; Takes(_maxOnBoardInput, amount)) Panel()->AssignLpCollectibleMax(amount);
}

void LossPreventionCollection::AssignInitialAmount() {
  if (int amount = 0; Takes(_initialCountOnBoardInput, amount))
    Panel()->AssignLpCollectibleInitial(amount);
}

void LossPreventionCollectibleFollowing::PassValues(const Ref<LossPreventionPanel>& lpPanel,
                                                    const std::string& objective,
                                                    int collectibleTarget,
                                                    int collectibleTargetBaseAmount) {
  Show(lpPanel, objective);
  ShowNumber(_collectibleTargetInput, collectibleTarget);
  _collectibleTargetBaseAmount->SetText(ToText(collectibleTargetBaseAmount));
}

// Doesn't use AssignObjective as the other rows do: this row has no fields for the two limits,
// which would then keep their old values.
void LossPreventionCollectibleFollowing::AssignTargetAmount() {
  if (int amount = 0; Takes(_collectibleTargetInput, amount))
    Panel()->AssignLpCollectibleFollowing(Objective(), amount);
}
