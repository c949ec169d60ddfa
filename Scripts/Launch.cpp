#include "Scripts/Launch.h"

#include <stdexcept>

#include "Backend/LocalBackend.h"
#include "Engine/App/Device.h"
#include "Engine/Content/Template.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Storage/Files.h"

bool Launch::TakeOption(const std::string& option, const std::string& value) {
  if (option != "--scene") return shortcut.TakeOption(option, value);
  scene = value;
  return true;
}

void Launch::EnterFolder() const {
  // Trying a level out leaves the player's own progress alone.
  if (shortcut.IsWanted()) Files::UseFolder(Files::Folder() + "/Trials");
}

void Launch::Begin() const {
  if (!Assets::Has<SceneFile>(scene)) throw std::runtime_error("There is no scene " + scene);
  LocalBackend& backend = LocalBackend::OpenInPlayerFolder();
  if (shortcut.IsWanted()) return shortcut.Take();
  backend.Cloud().SetPlayerCountry(Device::Country());  // with which the terms are asked for
  Scenes::Load(scene);
}
