#include "Engine/Data/Register.h"
#include "Scripts/App/Startup/StartupAction.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"

namespace {

/// The startup step that begins to load the season's pictures. The game does not wait for them.
class LoadSeasonPassContent : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    auto seasonPass = SeasonPass();
    auto season = seasonPass ? seasonPass->CurrentOrPreviousEvent() : nullptr;
    int level = ThePlayer().HighestCompletedLevelId();
    if (season && level >= season->UnlockLevelId)
      seasonPass->LoadTheme();
    else
      DebugLog::LogWarning("Null season pass event");
    Finish(true);
  }
};
REGISTER(LoadSeasonPassContent)

}  // namespace
