#include <filesystem>

#include "Engine/Storage/Files.h"
#include "Scripts/LevelEditor/Files/FileBrowserController.h"
#include "Tools/look/Visit.h"

namespace {

void Browse(Visit& visit, Arguments words) {
  visit.Await([] { return FileBrowserController::Exists() ? "" : "The editor is not open"; });
  std::string folder = Files::Folder() + "/" + words[0].text;
  std::filesystem::create_directories(folder);
  FileBrowserController::Instance()->SetDefaultDirectory(folder);
}

const Words editorWords("The level editor; its cells are Grid/ROW:COLUMN",
                        {{"look into FOLDER",
                          "of the player's: where the file browser opens from now on", Browse}});

}  // namespace
