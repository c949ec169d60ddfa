#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"

/// Lets the designer choose a file or folder.
class FileBrowser : public Component {
  FIELDS(Component, _title, _path, _search, _rows, _choose, _file, _folder)
  METHODS(GoUp, GoToDrive, Choose, Cancel, ShowFolder)

 public:
  enum class Purpose { OpenFile, ChooseFolder, SaveHere };
  struct Choice {
    std::string folder;  ///< without a slash at its end
    std::string file;    ///< its name; empty unless one was asked for
  };
  /// Gets none if the designer cancels.
  using Done = std::function<void(std::optional<Choice>)>;

  /// Starts again if it is open. `title` says what to choose.
  void Open(std::string folder, Purpose purpose, const std::string& title, Done done);
  void Close() { Object()->SetActive(false); }

  void GoUp();
  void GoToDrive();
  void Choose();
  void Cancel();
  void ShowFolder();

 private:
  void GoTo(std::string folder);
  void Finish(std::optional<Choice> choice);

  Ref<Text> _title, _path;
  Ref<TextField> _search;
  Ref<SceneObject> _rows;
  Ref<Button> _choose;
  Asset<Sprite> _file, _folder;

  std::string _shown, _chosenFile;
  Purpose _purpose = Purpose::OpenFile;
  Done _done;
};
