#pragma once

#include <string>

#include "Scripts/App/Core/Singletons.h"

/// Puts level files on the editor's desk and writes what is edited. Sketches, which cannot hold all
/// that the panels set, are never opened or written.
class LevelFiles : public SingletonObject<LevelFiles> {
 public:
  /// By a path, or by the id of one of the project's levels; an id without a file gives a new
  /// level. Throws std::runtime_error, which says why a file is no level, and what is edited stays.
  void Open(const std::string& idOrPath);
  /// The same for a file's text.
  void OpenText(const std::string& text);

  /// Empty when the project has no such level.
  static std::string PathOf(int levelId);
  /// Under which the edited level is saved.
  static std::string NameOfFile();
  /// In which it belongs: that of the packaged levels, or else of the hosted ones.
  static std::string Folder();
  std::string TextOfFile() const;

  /// Why the editor must leave a file alone; empty when it may write it. The level command would
  /// refuse a change of what it makes from a sketch.
  static std::string ReasonToKeep(const std::string& path);

 private:
  std::string _about;  // what the file says of the level
};
