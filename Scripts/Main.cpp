#include <cstdio>
#include <exception>
#include <string>

#include "Backend/LocalBackend.h"
#include "Engine/App/Device.h"
#include "Engine/App/Engine.h"
#include "Engine/Content/Template.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Scripts/LevelEditor/LevelShortcut.h"

namespace {

struct Options {
  std::string scene = "FirstScene";
  LevelShortcut shortcut;
};

bool ReadOptions(int count, char** words, Options& options) {
  if (count % 2 == 0) return false;
  for (int i = 1; i < count; i += 2) {
    if (std::string(words[i]) == "--scene")
      options.scene = words[i + 1];
    else if (!options.shortcut.TakeOption(words[i], words[i + 1]))
      return false;
  }
  return true;
}

void Play(const Options& options) {
  // Trying a level out leaves the player's own progress alone.
  if (options.shortcut.IsWanted()) Files::UseFolder(Files::Folder() + "/Trials");
  Engine engine({.window = OpenWindow({}), .sound = OpenSoundDevice()});
  if (!Assets::Has<SceneFile>(options.scene))
    throw std::runtime_error("There is no scene " + options.scene);
  LocalBackend::OpenInPlayerFolder().Cloud().SetPlayerCountry(Device::Country());
  if (options.shortcut.IsWanted())
    options.shortcut.Take();
  else
    Scenes::Load(options.scene);
  engine.Run();
}

}  // namespace

/// Opens the game with its first scene, with another one, or in a level.
int main(int count, char** words) {
  try {
    Options options;
    if (!ReadOptions(count, words, options)) {
      std::fputs("./play [--scene NAME | --level ID|FILE [--seed NUMBER]]\n", stderr);
      return 2;
    }
    Play(options);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
  return 0;
}
