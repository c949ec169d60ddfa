#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "Engine/Storage/ScratchFolder.h"
#include "Scripts/LevelEditor/EditorShortcut.h"
#include "Scripts/LevelEditor/LevelShortcut.h"

/// All that the program does between opening its devices and its first frame. It stands apart from
/// `main`, which no test can reach.
struct Launch {
  /// Of a command line: "--scene", "--player", "--at", "--player-folder", "--backend", "--edit",
  /// or one of the shortcut's. False for any other. Throws std::runtime_error for a date that is
  /// none.
  bool TakeOption(const std::string& option, const std::string& value);
  /// Makes the folder in which the game is to play the player's, for those who need it before
  /// `Begin`. A made-up player or date gets an empty one that lasts as long as the launch, unless a
  /// folder is named.
  void EnterFolder();
  /// For the game that plays in the folder, this one or another; false without a link.
  bool HandOverLink();
  /// In an engine without a scene; in a later one, the same player goes on. Throws
  /// std::runtime_error for a scene, level or player that is missing.
  void Begin();

  /// In the place of a game: tells all that is wrong with the content, a line each, and answers the
  /// program's exit code.
  static int CheckContent();

  std::string scene = "FirstScene";
  LevelShortcut shortcut;
  EditorShortcut editor;
  std::string player;              ///< of `Content/Players`, for a folder that has none yet
  std::optional<std::int64_t> at;  ///< the moment to which the clock is set
  std::string link;                ///< a deep link to follow
  std::string playerFolder;
  std::string backendFile;  ///< which several games may share; else it lies in the player's folder

 private:
  std::string ChooseFolder();

  std::string _folder;
  std::shared_ptr<ScratchFolder> _scratch;
};
