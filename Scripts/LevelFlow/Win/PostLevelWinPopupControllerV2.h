#pragma once

#include <vector>

#include "Engine/Content/Asset.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Scrim/ScrimController.h"

class PostLevelWinModule;
class Template;
class Text;

/// The frame of a win's celebration: runs its modules one after another, lets a tap or the back key
/// skip the running one, and leaves the level after the last.
class PostLevelWinPopupControllerV2 : public PopupController {
  FIELDS(PopupController, _moduleTemplates, _tapToContinue)
  METHODS(TapSkipCurrentModule)

 public:
  /// For a win, call `PostLevelWinManager::InitializePostLevelWin` first.
  void Init() override;
  void OnCancel() override;
  void TapSkipCurrentModule();
  /// None before the first module and after the last.
  const Ref<PostLevelWinModule>& GetCurrentModule() const { return currentModule; }

 protected:
  virtual void OnPopupClosed();
  void HandleBackSoftButton() override;

 private:
  void AddModule(const Asset<Template>& moduleTemplate);
  void RunNextModule();
  void OnModuleComplete();
  void SkipStateChanged(bool canSkip);
  void RefreshScrimState(ScrimController::ScrimImageState state);

  std::vector<Asset<Template>> _moduleTemplates;
  Ref<Text> _tapToContinue;

  std::vector<Ref<PostLevelWinModule>> _modules;
  std::size_t currentModuleIndex = 0;
  Ref<PostLevelWinModule> currentModule;
  int _skipListener = 0;
};
