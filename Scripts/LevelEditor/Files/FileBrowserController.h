#pragma once

#include <functional>
#include <string>

#include "Engine/Core/Signal.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/LevelEditor/Files/FileBrowser.h"

/// Lets the designer choose a file to read, a folder, or where to save a text.
class FileBrowserController : public SceneSingleton<FileBrowserController> {
  FIELDS(SceneSingleton<FileBrowserController>, _browser)

 public:
  using ReadComplete = std::function<void(const std::string& textOrFolder)>;
  using SaveComplete = std::function<void(bool isSaved)>;

  /// `readComplete` gets the text of the chosen file, or the path of the folder with a slash at its
  /// end. It is not called if the designer cancels or the file cannot be read.
  void OpenSelectionBrowser(ReadComplete readComplete, bool forFolder);
  void OpenFileSavingBrowser(std::string contentToSave, std::string fileName,
                             SaveComplete browserClose);
  void CloseBrowser();
  bool IsBrowserOpen() const { return _isBrowserOpen; }
  Signal<>& BrowserClosed() { return _browserClosed; }

  /// Sets where the browser opens. Ignores a folder that does not exist.
  void SetDefaultDirectory(const std::string& directory);
  /// Sets where the browser opens, unless a folder was set before.
  void SuggestDirectory(const std::string& directory);

  /// `guard` returns why a file must not be written; empty if it may.
  void SetGuard(std::function<std::string(const std::string& path)> guard) {
    _guard = std::move(guard);
  }
  /// Why the last file could not be read or saved; empty if it could.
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
