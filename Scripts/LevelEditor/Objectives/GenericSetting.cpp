/*
 * Edits a board's goals as a table of rows, with separate fields for the collectible of a
 * Collection level. The count buttons take the same path as typed input: they fill the drop-down
 * list and the target field, which AddObjective then reads. _collectibleKey names the goal that
 * Draw leaves out of the table and that the separate fields edit, so it has to match the level
 * before the panel is drawn.
 */
#include "Scripts/LevelEditor/Objectives/GenericSetting.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/Utilities/Utils.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/LevelEditor/Kit/Rows.h"
#include "Scripts/LevelEditor/Kit/TableEntry.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"
#include "Scripts/LevelEditor/Kit/UIValueUtils.h"
#include "Scripts/LevelEditor/Objectives/GoalIds.h"
#include "Scripts/LevelEditor/Objectives/PieceCounts.h"

REGISTER(GenericSetting)

void GenericSetting::OnCreated() {
  _collectibleKey = BoardPieceUtilities::COLLECTIBLE_OBJECTIVE_NAME;
  _pieceDropdown->SetOptions(
      Utils::OrderByAlphaNumeric(GoalIds(), [](const std::string& id) { return id; }));
  _collectibleDropdown->SetOptions(CollectibleIds());
  for (const PieceCount& count : PieceCount::All()) {
    auto button = Templates::Make<Button>("EditorButton", _countButtons);
    button->Object()->SetName(count.name);
    button->Object()->GetBelow<Text>(true)->SetTerm("Count_" + std::string(count.name));
    // The table behind All() is static, so the captured reference outlives the button.
    button->OnClick([this, &count] { CountAndAdd(count); });
  }
}

void GenericSetting::OnActivated() {
  if (const BoardProfile* board = EditedBoard(); board && IsCollection())
    TakeCollectibleOf(board->BoardObjectives.Objectives);
  BoardPanel::OnActivated();
}

/// Finds the level's collectible. Otherwise merely opening the panel would add the plain one.
void GenericSetting::TakeCollectibleOf(const ObjectiveCounts& goals) {
  if (goals.Contains(_collectibleKey)) return;
  // The loop runs on after a match, so of several collectibles the last in the order of
  // CollectibleIds is taken. Without a match the key stays as it is.
  for (const std::string& id : CollectibleIds()) {
    if (!goals.Contains(id)) continue;
    UIValueUtils::SetValue(_collectibleDropdown, id);
    _collectibleKey = id;
  }
}

// Needs an open level. Both callers have a board by then.
bool GenericSetting::IsCollection() {
  return LevelManager::Instance().CurrentLevelInfo()->GameType == GameMode::Collection;
}

void GenericSetting::Draw(BoardProfile& board) {
  LevelObjective& goals = board.BoardObjectives;
  ClearRows(_table);
  for (const ObjectiveCounts::Entry& goal : goals.Objectives) {
    if (goal.first == _collectibleKey) continue;
    AddRow<TableEntry>(_table)->Init(
        goal, Bind([this](const std::string& key) { DeleteObjective(key); }));
  }
  _collectibleSection->SetActive(IsCollection());
  if (IsCollection()) DrawCollectible(goals);
}

void GenericSetting::DrawCollectible(LevelObjective& goals) {
  // Indexing adds the goal if it is missing, so a drawn Collection level has a collectible among
  // its goals.
  goals.Objectives[_collectibleKey];
  _collectibleKey = _collectibleDropdown->Caption();
  ShowNumber(_collectibleTargetInput, goals.Objectives.CountOf(_collectibleKey));
  ShowNumber(_initialCountInput, goals.CollectibleInitalCount);
  ShowNumber(_maxAllowedInput, goals.CollectibleMaxAllowedOnBoard);
}

void GenericSetting::AddObjective() {
  std::string id = _pieceDropdown->Caption();
  Edit([&](BoardProfile& board) {
    ObjectiveCounts& goals = board.BoardObjectives.Objectives;
    // The limit stops new goals only: with 4 in place, a fifth id is dropped, but the number of
    // any of the four can still change. The collectible counts towards the 4.
    if (goals.Size() >= MostObjectives && !goals.Contains(id)) return;
    auto [target] = TypedNumbers("Cannot parse objective targets", 0, _targetInput);
    goals[id] = target;
  });
}

void GenericSetting::DeleteObjective(const std::string& key) {
  Edit([&](BoardProfile& board) { board.BoardObjectives.Objectives.Remove(key); });
}

void GenericSetting::CountAndAdd(const PieceCount& count) {
  const BoardProfile* board = EditedBoard();
  if (!board) return;
  // Five chain blockers on the board put CHAIN_BLOCKER in the list and 5 in the field.
  // AddObjective then stores them as if typed, so the limit on goals holds here too.
  UIValueUtils::SetValue(_pieceDropdown, count.objectiveId);
  ShowNumber(_targetInput, count.on(*board));
  AddObjectiveAndRefreshDropdown();
}

void GenericSetting::AddObjectiveAndRefreshDropdown() {
  AddObjective();
  // Must come after AddObjective, which reads this field.
  _targetInput->SetText("", false);
}

void GenericSetting::OnCollectibleInputEnd() {
  auto [target, initial, most] = TypedNumbers("Cannot parse input", 0, _collectibleTargetInput,
                                              _initialCountInput, _maxAllowedInput);
  // The key follows the list before the edit, so that the numbers go to the chosen collectible.
  _collectibleKey = _collectibleDropdown->Caption();
  Edit([&](BoardProfile& board) {
    board.BoardObjectives.Objectives[_collectibleKey] = target;
    board.BoardObjectives.CollectibleInitalCount = initial;
    board.BoardObjectives.CollectibleMaxAllowedOnBoard = most;
  });
}

void GenericSetting::OnCollectibleDropdownValueChanged() {
  // The key still names the previous collectible here. It has to be removed before
  // OnCollectibleInputEnd moves the key on, or the level would keep both as goals.
  if (BoardProfile* board = EditedBoard())
    board->BoardObjectives.Objectives.Remove(_collectibleKey);
  OnCollectibleInputEnd();
}
