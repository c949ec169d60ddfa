/*
 * Links the toolbar's widgets to the open level, its profile and two switches of the editor.
 * RefreshWidgets copies the stored values into the widgets, both on activation and on each
 * LevelChangesEvent, and the handlers write a widget's value back. Moves and game type belong to
 * the shown variant, while difficulty and the hard flag belong to the profile that holds all
 * variants. A change of variant ends in ShowVariant, whose event brings the new values back into
 * the toolbar.
 */
#include "Scripts/LevelEditor/Panels/LeftToolbarController.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/LevelEditor/Dialogs/DialogManager.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"
#include "Scripts/LevelEditor/Kit/UIValueUtils.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"

REGISTER(LeftToolbarController)

static LevelManager& Levels() { return LevelManager::Instance(); }

/// Makes the grid and all panels show this variant.
static void ShowVariant(LevelVariant variant) {
  // The level must be switched before the events are raised, because listeners such as this
  // toolbar then read the current level.
  Levels().SetCurrentLevel(Levels().AllLevelInfos(), variant);
  Events::Raise(BoardChangesEvent());
  Events::Raise(LevelChangesEvent());
}

void LeftToolbarController::OnCreated() {
  UIValueUtils::Offer<GameMode>(_gameTypeDropdown);
  UIValueUtils::Offer<LevelVariant>(_variantDropdown);
  std::vector<std::string> difficulties;
  for (const EnumNames::Entry& difficulty : NamesOf(DifficultyVariations()).All())
    difficulties.push_back(Format("{0} {1}", difficulty.value, difficulty.name));
  _difficultyDropdown->SetOptions(std::move(difficulties));
  Events::AddListener(this, &LeftToolbarController::OnLevelChanged);
}

void LeftToolbarController::RefreshWidgets() {
  auto level = Levels().CurrentLevelInfo();
  if (!level) return;
  // Relies on a profile being there whenever a level is open.
  const LevelProfile& profile = *Levels().AllLevelInfos();
  _levelIdLabel->SetText(Format("Level: {0}", level->LevelID));
  ShowNumber(_movesInput, level->Moves);
  _difficultyDropdown->SetValue(profile.OverallDifficulty, false);
  // Takes the enumerator's value as the position in the list, as OnSelectGameType does in reverse.
  // The variant is matched by its name instead.
  _gameTypeDropdown->SetValue(static_cast<int>(level->GameType), false);
  UIValueUtils::SetValue(_variantDropdown, ToText(level->Variant));
  _hardLevelToggle->SetOn(profile.IsHard, false);
  // This switch and the next are not stored in the level: one is kept by ExperimentManager, the
  // other is a static member of the editor.
  _disableSortingToggle->SetOn(ExperimentManager::Instance().SideSortingDisabled(), false);
  _objectiveTweensToggle->SetOn(LevelEditorManager::ShowObjectiveTweens, false);
}

void LeftToolbarController::OnInputMoves() {
  auto [moves] = TypedNumbers("Cannot parse moves, please only input digits", 0, _movesInput);
  if (auto level = Levels().CurrentLevelInfo()) level->Moves = moves;
  // Shows the moves that the level now has, whatever was typed.
  RefreshWidgets();
}

void LeftToolbarController::OnSelectOverallLevelDifficulty() {
  if (const auto& profile = Levels().AllLevelInfos())
    profile->OverallDifficulty = _difficultyDropdown->Value();
}

void LeftToolbarController::OnToggleHardLevel() {
  if (const auto& profile = Levels().AllLevelInfos()) profile->IsHard = _hardLevelToggle->IsOn();
}

void LeftToolbarController::OnToggleSideSorting() {
  ExperimentManager::Instance().SetSideSortingDisabled(_disableSortingToggle->IsOn());
}

void LeftToolbarController::OnToggleShowObjectiveTweens() {
  LevelEditorManager::ShowObjectiveTweens = _objectiveTweensToggle->IsOn();
}

void LeftToolbarController::OnSelectGameType() {
  auto level = Levels().CurrentLevelInfo();
  auto type = static_cast<GameMode>(_gameTypeDropdown->Value());
  // Choosing the type that is already set must stop here, or the goals of all boards would be
  // lost.
  if (!level || level->GameType == type) return;
  level->GameType = type;
  for (BoardProfile& board : level->LevelBoards) board.BoardObjectives.Reset();
  RefreshWidgets();
}

LevelVariant LeftToolbarController::ChosenVariant() const {
  // A caption that names no variant counts as BASE.
  return ParseEnum<LevelVariant>(_variantDropdown->Caption()).value_or(LevelVariant::BASE);
}

void LeftToolbarController::OnSelectVariant() {
  const auto& profile = Levels().AllLevelInfos();
  if (!profile) return;
  // The variant's data has to exist before it can be shown.
  profile->CreateLevelVariantData(ChosenVariant());
  ShowVariant(ChosenVariant());
}

void LeftToolbarController::OnCopyBaseVariant() {
  const auto& profile = Levels().AllLevelInfos();
  LevelVariant variant = ChosenVariant();
  // BASE is the source of the copy, so it can't be the target.
  if (!profile || variant == LevelVariant::BASE) return;
  profile->SetVariant(variant, profile->SingleLevelData.CopyOfDesign());
  // This delay is kept in the profile and not in the level data, so the copy above doesn't include
  // it.
  profile->SetPrelevelBoosterMovesDelay(profile->PrelevelBoosterMovesDelay, variant);
  ShowVariant(variant);
}

void LeftToolbarController::OnEditObjectives() {
  auto level = Levels().CurrentLevelInfo();
  if (!level) return;
  // Generic and Collection share a dialog, which shows the collectible's fields for Collection
  // only. There is no default case, so a compiler can warn about a GameMode that is not handled.
  switch (level->GameType) {
    case GameMode::Generic:
    case GameMode::Collection:
      return DialogManager::Instance()->Init(DialogOption::GenericSetting);
    case GameMode::ClearBehindBoard:
      return DialogManager::Instance()->Init(DialogOption::ClearBehindboardSetting);
    case GameMode::Invasion:
      return DialogManager::Instance()->Init(DialogOption::InvasionSetting);
    case GameMode::None:
      return;
  }
}

void LeftToolbarController::OnEditBoosters() {
  DialogManager::Instance()->Init(DialogOption::LevelBoostersSetting);
}

void LeftToolbarController::OnEditPrelevelBoosters() {
  DialogManager::Instance()->Init(DialogOption::PrelevelBoosterSetting);
}
