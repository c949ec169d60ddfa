#include "Scripts/LevelEditor/EditorBar.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/LevelEditor/Checks/LevelUnitTests.h"
#include "Scripts/LevelEditor/Dialogs/DialogManager.h"
#include "Scripts/LevelEditor/Files/FileBrowserController.h"
#include "Scripts/LevelEditor/Files/LevelFiles.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/LevelTestManager.h"

REGISTER(EditorBar)

namespace {

using Messages = std::vector<std::string>;

void ShowDialog(DialogOption option, const std::optional<Messages>& messages = {}) {
  DialogManager::Instance()->Init(option, messages);
}

}  // namespace

void EditorBar::OnStarted() {
  Ref<FileBrowserController> browser = FileBrowserController::Instance();
  browser->SetGuard(&LevelFiles::ReasonToKeep);
  browser->SuggestDirectory(LevelFiles::Folder());
  browser->BrowserClosed().Add([this] { OnBrowserClosed(); });
  ShowInputs();
}

void EditorBar::OnBrowserClosed() {
  const std::string& problem = FileBrowserController::Instance()->Problem();
  if (!problem.empty()) ShowDialog(DialogOption::ErrorMessage, Messages{problem});
}

void EditorBar::Open() {
  auto edit = [this](const std::string& text) {
    try {
      LevelFiles::Instance().OpenText(text);
      _notice->SetText("Opened " + LevelFiles::NameOfFile());
    } catch (const std::exception& fault) {
      ShowDialog(DialogOption::ErrorMessage,
                 Messages{std::string("This is no level file: ") + fault.what()});
    }
  };
  FileBrowserController::Instance()->OpenSelectionBrowser(edit, false);
}

void EditorBar::Save() {
  if (!LevelManager::Instance().AllLevelInfos()) return;
  std::string name = LevelFiles::NameOfFile();
  FileBrowserController::Instance()->SuggestDirectory(LevelFiles::Folder());
  FileBrowserController::Instance()->OpenFileSavingBrowser(
      LevelFiles::Instance().TextOfFile(), name, [this, name](bool isSaved) {
        _notice->SetText((isSaved ? "Saved " : "Did not save ") + name);
      });
}

void EditorBar::Validate() {
  const auto& level = LevelManager::Instance().AllLevelInfos();
  if (!level) return;
  LevelUnitTests::RunTests(*level);
  if (!LevelUnitTests::Errors.empty())
    return ShowDialog(DialogOption::ErrorMessage, LevelUnitTests::Errors);
  ShowDialog(DialogOption::WarningMessage, LevelUnitTests::Warnings.empty()
                                               ? Messages{"The level passes every check"}
                                               : LevelUnitTests::Warnings);
}

void EditorBar::Play() { ShowDialog(DialogOption::PrelevelBoosterSetting, Messages()); }
void EditorBar::ShowLossPrevention() { ShowDialog(DialogOption::LossPreventionSetting); }
void EditorBar::AskToQuit() { ShowDialog(DialogOption::QuitEditor); }

// How a test play runs.

void EditorBar::ShowInputs() {
  ShowNumber(_timeScaleInput, LevelEditorManager::Instance()->BoardTimeScale);
  ShowNumber(_totalRunsInput, LevelTestManager::Instance()->TotalRuns);
}

void EditorBar::OnInputTimeScale() {
  auto [scale] = TypedNumbers("Cannot parse time scale", 1.f, _timeScaleInput);
  // At a time scale of 0, nobody could leave the board.
  LevelEditorManager::Instance()->BoardTimeScale = scale > 0 ? scale : 1;
  ShowInputs();
}

void EditorBar::OnInputTotalRuns() {
  auto [runs] = TypedNumbers("Cannot parse runs", 0, _totalRunsInput);
  LevelTestManager::Instance()->TotalRuns = std::max(runs, 0);
  ShowInputs();
}
