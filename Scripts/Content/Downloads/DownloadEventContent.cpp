#include "Engine/Data/Register.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Startup/StartupAction.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Content/AtlasLoader.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

/// The step of start-up that loads the bundles of the live events. It waits for stored cakes and,
/// for a moment, for the team's theme; the others may arrive later.
class DownloadEventContent : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    _completedLevel = ThePlayer().HighestCompletedLevelId();
    _cakeDecoratorContent = false;
    LoadTeamTheme();
    if (_completedLevel > Constants::EndOfContentBundleRequirement) {
      AtlasLoader::Instance()->LoadUIAssetBundle(Constants::EndOfContentBundle,
                                                 Constants::EndOfContentAtlas, {});
    }
    LoadCakes();
  }

  void OnTick() override {
    if (!_teamContent || !_cakeDecoratorContent) return;
    auto ladder = PlayerEventManager::Get<LadderEventManager>();
    if (ladder && ladder->CurrentEvent() &&
        _completedLevel >= ladder->CurrentEvent()->PreviewLevelId)
      ladder->LoadAssetBundle();
    Finish(true);
  }

 private:
  /// The introduction's cake comes with the game. The others are by far the largest file, and are
  /// only downloaded when the player is on the map: see `DownloadAhead`.
  void LoadCakes() {
    CakeDecoratorEventManager& cakes = CakeDecoratorEventManager::Instance();
    if (cakes.HasConfig() && cakes.EpisodeIndex() > 0 && cakes.IsAssetBundleAtHand())
      cakes.LoadAssetBundle(Setting(&DownloadEventContent::_cakeDecoratorContent));
    else
      _cakeDecoratorContent = true;
  }

  void LoadTeamTheme() {
    auto teamEvent = PlayerEventManager::Get<TeamEventManager>();
    std::string theme =
        teamEvent && teamEvent->CurrentEvent() ? teamEvent->CurrentEvent()->Theme : "";
    _teamContent = !TeamManager::Instance().IsTeamUnlocked() || theme.empty();
    if (_teamContent) return;
    auto finish = Setting(&DownloadEventContent::_teamContent);
    ContentManager::Instance()->LoadTeamThemeElements(theme, finish);
    Timers::AfterReal(DownloadManager::ShortWait, finish);
  }

  std::function<void()> Setting(bool DownloadEventContent::* flag) {
    return [self = Ref(this), flag] {
      if (self) (*self).*flag = true;
    };
  }

  int _completedLevel = 0;
  bool _teamContent = false, _cakeDecoratorContent = false;
};
REGISTER(DownloadEventContent)

}  // namespace
