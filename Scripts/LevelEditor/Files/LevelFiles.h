#pragma once

#include <string>

#include "Scripts/App/Core/Singletons.h"

/// Opens level files in the editor and writes the edited level. Never opens or writes sketches,
/// which cannot hold all that the panels set.
class LevelFiles : public SingletonObject<LevelFiles> {
 public:
  /// Opens a path, or the id of one of the project's levels; an id without a file gives a new
  /// level. If the file is no level, throws std::runtime_error and keeps the edited level.
  void Open(const std::string& idOrPath);
  /// Like `Open`, for a file's text.
  void OpenText(const std::string& text);

  /// Empty if the project has no such level.
  static std::string PathOf(int levelId);
  /// The file name of the edited level.
  static std::string NameOfFile();
  /// The edited level's folder: that of the packaged levels, or else of the hosted ones.
  static std::string Folder();
  std::string TextOfFile() const;

  /// Why the editor must not write a file; empty if it may. Tools/content/levels.py would refuse a
  /// change of a level that it makes from a sketch.
  static std::string ReasonToKeep(const std::string& path);

 private:
  std::string _about;  // what the file says of the level
};
