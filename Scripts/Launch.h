#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "Engine/Storage/ScratchFolder.h"
#include "Scripts/LevelEditor/EditorShortcut.h"
#include "Scripts/LevelEditor/LevelShortcut.h"

/// What the program does between opening its devices and its first frame. Not part of `main`, so
/// that tests can reach it.
struct Launch {
  /// Takes an option of the command line: "--scene", "--player", "--at", "--player-folder",
  /// "--backend", "--edit", or one of `LevelShortcut`. False for others. Throws std::runtime_error
  /// if a date is invalid.
  bool TakeOption(const std::string& option, const std::string& value);
  /// Enters the player's folder, for callers that need it before `Begin`. With `player` or `at`,
  /// but without `playerFolder`, it is an empty one that lasts as long as this object.
  void EnterFolder();
  /// Passes the link to the game that runs in the folder, this one or another. False without a
  /// link.
  bool HandOverLink();
  /// Starts the game in an engine without a scene. In a later engine, the same player goes on.
  /// Throws std::runtime_error if the scene, level or player is missing.
  void Begin();

  /// Checks the content instead of playing, and prints one line per mistake. Returns the program's
  /// exit code.
  static int CheckContent();

  std::string scene = "FirstScene";
  LevelShortcut shortcut;
  EditorShortcut editor;
  std::string player;              ///< from `Content/Players`, for a folder without a player
  std::optional<std::int64_t> at;  ///< the moment to which the clock is set
  std::string link;                ///< a deep link to follow
  std::string playerFolder;
  std::string backendFile;  ///< several games may share it; by default in the player's folder

 private:
  std::string ChooseFolder();

  std::string _folder;
  std::shared_ptr<ScratchFolder> _scratch;
};
