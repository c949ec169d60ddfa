/*
 * Turns start options into a running game, or into a check of its content. TakeOption fills the
 * fields; Begin then enters a folder before the backend opens, sets the clock and the player, and
 * hands over to the editor, the shortcut or the scene. CheckContent goes its own way, with a
 * scratch folder and a silent window.
 */
#include "Scripts/Launch.h"

#include <cstdio>
#include <filesystem>
#include <stdexcept>

#include "Backend/LocalBackend.h"
#include "Backend/MakersCheck.h"
#include "Backend/Phone/LinkBox.h"
#include "Backend/Players/StartingPlayers.h"
#include "Engine/App/Device.h"
#include "Engine/App/Engine.h"
#include "Engine/App/SilentWindow.h"
#include "Engine/Content/Template.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/LogFile.h"
#include "Engine/Tasks/Worker.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Dates.h"

namespace {

std::int64_t MomentOf(const std::string& date) {
  if (std::optional<std::int64_t> moment = Dates::Parse(date)) return *moment;
  throw std::runtime_error(date + " is no date like 2027-03-01 or 2027-03-01T18:30");
}

}  // namespace

// Options not known here go to the shortcut, whose answer tells whether it took them. An
// unreadable date throws.
bool Launch::TakeOption(const std::string& option, const std::string& value) {
  if (option == "--scene")
    scene = value;
  else if (option == "--player")
    player = value;
  else if (option == "--at")
    at = MomentOf(value);
  else if (option == "--player-folder")
    playerFolder = std::filesystem::absolute(value);
  else if (option == "--backend")
    backendFile = std::filesystem::absolute(value);
  else if (option == "--edit")
    editor.level = value;
  else
    return shortcut.TakeOption(option, value);
  return true;
}

int Launch::CheckContent() {
  // Declared first and so destroyed last, after the engine and the log that work in it.
  ScratchFolder folder;
  Files::UseFolder(folder.Path());
  LogFile log;  // or the game's messages would be printed too
  Engine engine({.window = std::make_unique<SilentWindow>()});
  Workers::SetInline(true);  // so that no other thread reads content meanwhile
  auto complaints = MakersCheck::Run();
  for (const ContentCheck::Complaint& complaint : complaints) std::puts(complaint.ToText().c_str());
  // Fits an exit code: 0 without complaints, 1 with some.
  return complaints.empty() ? 0 : 1;
}

std::string Launch::ChooseFolder() {
  // A prepared player or a chosen time gets a scratch folder, unless a folder was named. The
  // member keeps that folder alive after this method returns.
  if (playerFolder.empty() && (!player.empty() || at)) {
    _scratch = std::make_shared<ScratchFolder>();
    return _scratch->Path();
  }
  std::string folder = playerFolder.empty() ? Files::Folder() : playerFolder;
  // Making and trying out levels must not change the player's own progress.
  if (editor.IsWanted()) return folder + "/Editor";
  return shortcut.IsWanted() ? folder + "/Trials" : folder;
}

void Launch::EnterFolder() {
  // Chosen only once, or a second call could make another scratch folder.
  if (_folder.empty()) _folder = ChooseFolder();
  Files::UseFolder(_folder);
}

// The link is emptied as it is passed on, so it is handed over at most once, even if Leave fails.
bool Launch::HandOverLink() { return !link.empty() && LinkBox::Leave(std::exchange(link, "")); }

void Launch::Begin() {
  EnterFolder();
  // Checked even when the editor or the shortcut takes over below.
  if (!Assets::Has<SceneFile>(scene)) throw std::runtime_error("There is no scene " + scene);
  // Set before the backend opens, so that it starts in the chosen time.
  if (at) Clock::SetUtc(*at);
  LocalBackend& backend = LocalBackend::OpenInPlayerFolder(backendFile);
  backend.Cloud().Village().MoveIn();
  if (!player.empty()) StartingPlayers::SetUp(player, backend);
  // Left before the watch begins, so that it is already there at the first look.
  HandOverLink();
  LinkBox::Watch();
  // The editor goes before the shortcut, and either one replaces the loading of the scene.
  if (editor.IsWanted()) return editor.Take();
  if (shortcut.IsWanted()) return shortcut.Take();
  backend.Cloud().SetPlayerCountry(Device::Country());  // the game then shows its terms
  Scenes::Load(scene);
}
