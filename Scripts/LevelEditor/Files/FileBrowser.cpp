#include "Scripts/LevelEditor/Files/FileBrowser.h"

#include <filesystem>

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Scripts/LevelEditor/Files/FolderListing.h"

REGISTER(FileBrowser)

void FileBrowser::Open(std::string folder, Purpose purpose, const std::string& title, Done done) {
  constexpr const char* ChooseTexts[] = {"Open", "Choose", "Save here"};
  Object()->SetActive(true);
  _title->SetText(title);
  _choose->Object()->GetBelow<Text>()->SetText(ChooseTexts[static_cast<int>(purpose)]);
  _purpose = purpose;
  _done = std::move(done);
  GoTo(std::move(folder));
}

void FileBrowser::GoTo(std::string folder) {
  _shown = std::move(folder);
  _search->SetText("", false);
  ShowFolder();
}

void FileBrowser::GoUp() { GoTo(std::filesystem::path(_shown).parent_path()); }
void FileBrowser::GoToDrive() { GoTo(std::filesystem::path(_shown).root_path()); }

void FileBrowser::ShowFolder() {
  for (const Ref<SceneObject>& row : _rows->Children()) row->Destroy();
  _path->SetText(_shown);
  _chosenFile.clear();
  _choose->SetInteractable(_purpose != Purpose::OpenFile);
  for (const FolderEntry& entry : ListFolder(_shown, _search->GetText())) {
    Ref<SceneObject> row = Templates::Make("FileRow", _rows);
    row->SetName(entry.name);
    row->GetBelow<Text>()->SetText(entry.name);
    row->Find("Icon")->Get<Image>()->SetSprite(entry.isFolder ? _folder : _file);
    row->Get<Toggle>()->Changed().Add([this, entry](bool isOn) {
      if (entry.isFolder) return GoTo((std::filesystem::path(_shown) / entry.name).string());
      _chosenFile = isOn ? entry.name : "";
      _choose->SetInteractable(isOn || _purpose != Purpose::OpenFile);
    });
  }
}

void FileBrowser::Choose() { Finish(Choice{_shown, _chosenFile}); }
void FileBrowser::Cancel() { Finish(std::nullopt); }

void FileBrowser::Finish(std::optional<Choice> choice) {
  if (Done done = std::exchange(_done, nullptr)) done(std::move(choice));
}
