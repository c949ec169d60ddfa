#pragma once

#include <string>

#include "Scripts/LevelEditor/LevelShortcut.h"

/// All that the program does between opening its devices and its first frame. It stands apart from
/// `main`, which no test can reach.
struct Launch {
  /// Of a command line: "--scene", or one of the shortcut's. False for any other.
  bool TakeOption(const std::string& option, const std::string& value);
  /// Once, before anything touches the player's folder; changes nothing in it.
  void EnterFolder() const;
  /// In an engine without a scene. Throws std::runtime_error for a scene or level that is missing.
  void Begin() const;

  std::string scene = "FirstScene";
  LevelShortcut shortcut;
};
