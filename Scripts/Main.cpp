#include <cstdio>
#include <exception>

#include "Engine/App/Engine.h"
#include "Scripts/Launch.h"

namespace {

bool ReadOptions(int count, char** words, Launch& launch) {
  if (count % 2 == 0) return false;
  for (int i = 1; i < count; i += 2) {
    if (!launch.TakeOption(words[i], words[i + 1])) return false;
  }
  return true;
}

}  // namespace

/// Opens the game with its first scene, with another one, or in a level.
int main(int count, char** words) {
  try {
    Launch launch;
    if (!ReadOptions(count, words, launch)) {
      std::fputs("./play [--scene NAME | --level ID|FILE [--seed NUMBER] [--boosters A,B]]\n",
                 stderr);
      return 2;
    }
    Engine engine({.window = OpenWindow({}), .sound = OpenSoundDevice()});
    launch.Begin();
    engine.Run();
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
  return 0;
}
