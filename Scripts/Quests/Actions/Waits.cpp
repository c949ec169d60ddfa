#include "Engine/Tasks/Waits.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Core/Utilities/AnimatorUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorEventHud.h"
#include "Scripts/Content/Downloads/DownloadContentPopupController.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/UI/Notices/NoticesController.h"

// Waits for a frame, the map, an animation, a download.

namespace {

class WaitForEndOfFrame : public GraphAction {
  FIELDS(GraphAction)

  void OnEnter(const Finisher& finish) override { StartRoutine(&WaitForEndOfFrame::Run, finish); }

  Task<> Run(Finisher finish) {
    co_await NextFrame();
    finish();
  }
};
REGISTER(WaitForEndOfFrame)

/// Sends `onReadyEvent` only if it had to wait.
class WaitForMapIsReady : public GraphAction {
  FIELDS(GraphAction, onReadyEvent)

  void OnEnter(const Finisher& finish) override {
    if (MapController::Instance()->MapIsReady()) return finish();
    _finish = finish;
  }
  void OnTick() override {
    if (!MapController::Instance()->MapIsReady()) return;
    Send(onReadyEvent);
    _finish();
  }

  std::string onReadyEvent;
  Finisher _finish;
};
REGISTER(WaitForMapIsReady)

/// Ends at once if a quick player has already pressed the button.
class WaitForDecorateButtonClick : public WaitForEvent<CakeDecoratorChangeState> {
  FIELDS(WaitForEvent<CakeDecoratorChangeState>)

  bool IsWanted(const CakeDecoratorChangeState& state) const override { return state.IsDecorating; }
  void OnEnter(const Finisher& finish) override {
    auto kitchen = UIManager::Instance()->GetEventHudInstanceComponent<CakeDecoratorEventHud>();
    if (kitchen && !kitchen->IsDecorating()) {
      kitchen->OnDecorateButtonClickedEvent().Add(finish);
      WaitForEvent::OnEnter(finish);
    } else if (kitchen) {
      finish();
    } else {
      DebugLog::LogError("There is no decorate button to wait for");
      finish();
    }
  }
};
REGISTER(WaitForDecorateButtonClick)

/// Lasts until the named state has played once, or was left before.
class WaitForAnimatorStateComplete : public GraphAction {
  FIELDS(GraphAction, Named(_animator, "Animator"), StateToWaitFor)

  void OnEnter(const Finisher& finish) override { _finish = finish; }
  void OnTick() override {
    bool isIn = _animator && _animator->IsIn(StateToWaitFor);
    if (!_animator || (_wasIn && !isIn) || (isIn && _animator->Progress() >= 1)) return _finish();
    _wasIn = isIn;
  }

  Ref<Animator> _animator;
  std::string StateToWaitFor;
  Finisher _finish;
  bool _wasIn = false;
};
REGISTER(WaitForAnimatorStateComplete)

/// Never ends: something else must lead out of its state.
class SkipToEndOfAnimationState : public GraphAction {
  FIELDS(GraphAction, Named(_animator, "Animator"))

  void OnEnter(const Finisher&) override {
    if (_animator) AnimatorUtils::FinishCurrentState(*_animator);
  }

  Ref<Animator> _animator;
};
REGISTER(SkipToEndOfAnimationState)

/// Whether a scene has the map or the player is elsewhere. An event's scene can take a free map
/// first.
bool IsMapTaken() {
  const Ref<AbstractCommand>& command = CommandQueue::Instance().CurrentCommand();
  return dynamic_cast<SequenceCommand*>(command.OrNull()) || MapController::IsPlayerAway();
}

/// Downloads what the scenes of a region need before they play.
class WaitForRegionBundlesAreLoaded : public GraphAction {
  FIELDS(GraphAction, RegionBundleFailToLoadEvent, RegionIdToCheck, loadRegionContent)

  void OnEnter(const Finisher& finish) override { Run(finish); }

  Task<> Run(Finisher finish) {
    co_await Until([finish] { return !finish.IsValid() || !IsMapTaken(); });
    if (!finish.IsValid()) co_return;
    auto region = RegionDataManager::Instance().CurrentRegion();
    bool isThere = region && region->DataId == RegionIdToCheck;
    if (!isThere)
      DebugLog::LogError(Format("Region not set yet: {0}", RegionIdToCheck));
    else if (!region->RegionAssetBundles.empty())
      isThere = co_await Download(region);
    if (!finish.IsValid()) co_return;
    if (!isThere) co_return Send(RegionBundleFailToLoadEvent);
    if (loadRegionContent) MapController::Instance()->LoadRegionContent();
    finish();
  }

  Task<bool> Download(RegionDataManager::Region region) {
    Ref<GameSceneManager> scenes = GameSceneManager::Instance();
    bool isComplete = std::ranges::none_of(region->RegionAssetBundles, [&](const auto& bundle) {
      return scenes->DoesBundleNeedDownload(bundle.BundleName);
    });
    Ref<PopupController> progress;
    if (!isComplete) progress = co_await ShowProgress();
    bool isLoaded = co_await scenes->RefreshRegionAssetBundles();
    if (progress) progress->OnCancel();
    // What the region brings needs a free map, and would not notice when the popup closes.
    co_await Until([progress] { return !progress; });
    if (isLoaded) co_return true;
    GameManager::Instance()->OpenDownloadErrorPopup();
    Events::Raise(NoticesController::DownloadNoticeEvent{.Enable = true});
    co_return false;
  }

  static Task<Ref<PopupController>> ShowProgress() {
    auto popup = co_await UIManager::Instance()->OpenPopupAsync(
        &Class::Of<DownloadContentPopupController>(), {});
    if (popup) static_cast<DownloadContentPopupController&>(*popup).Init(true, false);
    co_return popup;
  }

  std::string RegionBundleFailToLoadEvent;
  int RegionIdToCheck = 0;
  bool loadRegionContent = false;
};
REGISTER(WaitForRegionBundlesAreLoaded)

/// Does nothing. Sequences may still name it.
class WaitForSectorLoadEvent : public ImmediateAction {
  void Act() override {
    DebugLog::LogWarning(
        "WaitForSectorLoadEvent is deprecated; the sequence asset should be updated: " +
        GetGraph()->Object()->Name());
  }
};
REGISTER(WaitForSectorLoadEvent)

}  // namespace
