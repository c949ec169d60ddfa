#include <cstdio>
#include <cstdlib>
#include <exception>
#include <random>
#include <utility>

#include "Engine/App/Engine.h"
#include "Engine/Core/Chance.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/FolderLock.h"
#include "Engine/Storage/LogFile.h"
#include "Scripts/Launch.h"

namespace {

bool ReadOptions(int count, char** words, Launch& launch) {
  for (int i = 1; i < count; ++i) {
    std::string word = words[i];
    if (word.find("://") != word.npos)
      launch.link = word;
    else if (++i == count || !launch.TakeOption(word, words[i]))
      return false;
  }
  return true;
}

/// What a second copy of the game does. Returns its exit code.
int YieldToRunningCopy(Launch& launch) {
  if (launch.HandOverLink()) return 0;
  std::fprintf(stderr, "Brindlewick is already running with the player's folder %s\n",
               Files::Folder().c_str());
  return 1;
}

void Play(Launch& launch) {
  LogFile log;
  Chance::Seed(std::random_device()());
  Window::Options shape;
  if (launch.editor.IsWanted()) std::swap(shape.width, shape.height);  // the editor is in landscape
  Engine engine({.window = OpenWindow(shape), .sound = OpenSoundDevice(), .web = MakeWebDevice()});
  launch.Begin();
  engine.Run();
}

/// Ends the program without its libraries' exit handlers. The graphics driver's can take half a
/// minute on a busy machine.
[[noreturn]] void End(int code) {
  std::fflush(nullptr);
  std::_Exit(code);
}

}  // namespace

/// Opens the game with its first scene, with another one, or in a level.
int main(int count, char** words) {
  try {
    if (count == 2 && words[1] == std::string_view("--check")) {
      End(Launch::CheckContent());
    }
    Launch launch;
    if (!ReadOptions(count, words, launch)) {
      std::fputs(
          "./play [--scene NAME | --level ID|FILE [--seed NUMBER] [--boosters A,B]\n"
          "        | --edit ID|FILE]\n"
          "       [--player NAME] [--at DATE] [--player-folder DIR] [--backend FILE] "
          "[bwk://LINK]\n",
          stderr);
      return 2;
    }
    launch.EnterFolder();
    FolderLock lock;
    if (lock.IsRefused()) return YieldToRunningCopy(launch);
    Play(launch);
    Files::Flush();
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
  End(0);
}
