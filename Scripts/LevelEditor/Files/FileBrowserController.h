#pragma once

#include <functional>
#include <string>

#include "Engine/Core/Signal.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/LevelEditor/Files/FileBrowser.h"

/// Lets an editor's tool read a file, learn a folder or save a text, where the designer chooses.
class FileBrowserController : public SceneSingleton<FileBrowserController> {
  FIELDS(SceneSingleton<FileBrowserController>, _browser)

 public:
  using ReadComplete = std::function<void(const std::string& textOrFolder)>;
  using SaveComplete = std::function<void(bool isSaved)>;

  /// `readComplete` hears the text of the chosen file, or the path of the folder with a slash at
  /// its end. It hears nothing when the designer cancels or the file cannot be read.
  void OpenSelectionBrowser(ReadComplete readComplete, bool forFolder);
  void OpenFileSavingBrowser(std::string contentToSave, std::string fileName,
                             SaveComplete browserClose);
  void CloseBrowser();
  bool IsBrowserOpen() const { return _isBrowserOpen; }
  Signal<>& BrowserClosed() { return _browserClosed; }

  /// In which the browser opens. A folder that does not exist changes nothing.
  void SetDefaultDirectory(const std::string& directory);
  /// The same while nobody has set one.
  void SuggestDirectory(const std::string& directory);

  /// Asked before a file is written: why it must be left alone; empty when it may be written.
  void SetGuard(std::function<std::string(const std::string& path)> guard) {
    _guard = std::move(guard);
  }
  /// Why the last file could not be read or saved; empty when all went well.
  const std::string& Problem() const { return _problem; }

 protected:
  void OnCreated() override;

 private:
  void Open(FileBrowser::Purpose purpose, const std::string& title, FileBrowser::Done done);
  std::optional<std::string> ReadFile(const std::string& filePath);
  bool WriteFile(const std::string& content, const std::string& filePath);

  Ref<FileBrowser> _browser;
  std::string _defaultDirectory, _problem;
  bool _isBrowserOpen = false;
  std::function<std::string(const std::string&)> _guard;
  Signal<> _browserClosed;
};
