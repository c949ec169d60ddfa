#include <cstdio>
#include <exception>
#include <string_view>

#include "Backend/LocalBackend.h"
#include "Engine/App/Device.h"
#include "Engine/App/Engine.h"
#include "Engine/Content/Template.h"
#include "Engine/Scene/Scenes.h"

/// Opens the game with its first scene, or with the one named after --scene.
int main(int count, char** words) {
  std::string scene = "FirstScene";
  if (count == 3 && std::string_view(words[1]) == "--scene") {
    scene = words[2];
  } else if (count > 1) {
    std::fputs("./play [--scene NAME]\n", stderr);
    return 2;
  }
  try {
    Engine engine({.window = OpenWindow({}), .sound = OpenSoundDevice()});
    if (!Assets::Has<SceneFile>(scene)) throw std::runtime_error("There is no scene " + scene);
    LocalBackend::OpenInPlayerFolder().Cloud().SetPlayerCountry(Device::Country());
    Scenes::Load(scene);
    engine.Run();
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
  return 0;
}
