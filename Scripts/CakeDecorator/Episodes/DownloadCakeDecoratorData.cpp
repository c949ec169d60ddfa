#include <set>
#include <utility>

#include "Engine/Data/Register.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Startup/StartupAction.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Episodes/CakeDecoratorDataManager.h"

namespace {

/// The start-up step that reads the cake decorator's episodes. Ends as soon as the player's episode
/// is loaded, or when there are no more.
class DownloadCakeDecoratorData : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    if (CakeDecoratorEventManager::IsFeatureDisabled()) return Finish(true);
    Events::AddListener(this, &DownloadCakeDecoratorData::OnCakeDecoratorEpisodeDataLoadedEvent);
    Cakes().DataManager().LoadEpisodes([self = Ref(this)] {
      if (self) self->GoOn();
    });
  }

  void OnExit() override {
    Events::RemoveListener(this, &DownloadCakeDecoratorData::OnCakeDecoratorEpisodeDataLoadedEvent);
    StartupAction::OnExit();
  }

 private:
  void OnCakeDecoratorEpisodeDataLoadedEvent(const CakeDecoratorEpisodeDataLoadedEvent& event) {
    Log::Message("DownloadCakeDecoratorData: OnCakeDecoratorEpisodeDataLoadedEvent");
    _loadedEpisodes.insert(event.Config->DataId);
    // The manager got this event first.
    if (_loadedEpisodes.contains(1) && _loadedEpisodes.contains(Cakes().LastValidEpisodeIndex()))
      GoOn();
  }

  void GoOn() {
    if (std::exchange(_isOver, true)) return;
    MetaGameModeUtils::RefreshMetaGameMode();
    Finish(true);
  }

  std::set<int> _loadedEpisodes;
  bool _isOver = false;
};
REGISTER(DownloadCakeDecoratorData)

}  // namespace
