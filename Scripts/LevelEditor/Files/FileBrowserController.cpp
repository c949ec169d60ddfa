#include "Scripts/LevelEditor/Files/FileBrowserController.h"

#include <algorithm>
#include <filesystem>

#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Storage/Files.h"

REGISTER(FileBrowserController)

namespace fs = std::filesystem;

namespace {

std::string namedDirectory;  // outlasts the desk, which a test play replaces
const Reset resetDirectory([] { namedDirectory.clear(); });

}  // namespace

void FileBrowserController::OnCreated() {
  SceneSingleton::OnCreated();
  _defaultDirectory = namedDirectory.empty() ? fs::current_path().string() : namedDirectory;
}

void FileBrowserController::Open(FileBrowser::Purpose purpose, const std::string& title,
                                 FileBrowser::Done done) {
  _problem.clear();
  _isBrowserOpen = true;
  _browser->Open(_defaultDirectory, purpose, title, std::move(done));
}

void FileBrowserController::OpenSelectionBrowser(ReadComplete readComplete, bool forFolder) {
  using enum FileBrowser::Purpose;
  auto [purpose, title] =
      forFolder ? std::pair(ChooseFolder, "Choose a folder") : std::pair(OpenFile, "Open a file");
  Open(purpose, title, [=, this](std::optional<FileBrowser::Choice> choice) {
    std::optional<std::string> answer;
    if (choice && forFolder) {
      answer = choice->folder + "/";
      std::ranges::replace(*answer, '\\', '/');
    } else if (choice) {
      answer = ReadFile(choice->folder + "/" + choice->file);
    }
    if (answer) readComplete(*answer);
    CloseBrowser();
  });
}

void FileBrowserController::OpenFileSavingBrowser(std::string contentToSave, std::string fileName,
                                                  SaveComplete browserClose) {
  Open(FileBrowser::Purpose::SaveHere, Format("Save {0} into", fileName),
       [=, this](std::optional<FileBrowser::Choice> choice) {
         browserClose(choice && WriteFile(contentToSave, choice->folder + "/" + fileName));
         CloseBrowser();
       });
}

void FileBrowserController::CloseBrowser() {
  _isBrowserOpen = false;
  _browser->Close();
  Ref<SceneObject> economy = World::FindByName("EconomyOpenBtn");
  if (economy && economy->Get<Button>()) economy->Get<Button>()->SetInteractable(true);
  _browserClosed();
}

void FileBrowserController::SetDefaultDirectory(const std::string& directory) {
  std::error_code error;
  fs::path full = fs::canonical(directory, error);
  if (error || !fs::is_directory(full, error))
    DebugLog::LogError("Cannot parse folder path, please input existing folder path");
  else
    _defaultDirectory = namedDirectory = full;
}

void FileBrowserController::SuggestDirectory(const std::string& directory) {
  if (namedDirectory.empty()) _defaultDirectory = directory;
}

std::optional<std::string> FileBrowserController::ReadFile(const std::string& filePath) {
  std::optional<std::string> text = Files::Read(filePath, &_problem);
  if (!text && _problem.empty()) _problem = "There is no file " + filePath;
  return text;
}

/// The old file stays until the new one is complete.
bool FileBrowserController::WriteFile(const std::string& content, const std::string& filePath) {
  _problem = _guard ? _guard(filePath) : "";
  if (!_problem.empty()) return false;
  Log::Message("Write => " + filePath);
  return Files::Write(filePath, content, &_problem);
}
