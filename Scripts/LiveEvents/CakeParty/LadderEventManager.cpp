#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"

#include <utility>

#include "Engine/Content/Bundle.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Time/Timers.h"
#include "Scripts/Analytics/LiveEvents/RaceAnalytics.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Core/TaskExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Content/Downloads/DownloadContentPopupController.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventNotice.h"
#include "Scripts/LiveEvents/CakeParty/LadderPopups.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

constexpr const char* ContentBundle = "ladder_content";

const ContentUse cakes("ladderEventConfig", [](const Value& config) {
  const Value& cake = config["CakeIndex"];
  if (!ContentCheck::Running()->Knows("picture",
                                      Constants::LadderEventNoticeIcon + cake.ToText("0")))
    ContentCheck::Running()->Complain(cake, Format("there is no cake {0}", cake.ToText()));
});

EventFamilyTraits Description() {
  using enum FeatureGates::FeatureType;
  using enum NotificationEvent::EventType;
  using enum LocalNotifType;
  return EventTraitsOf<LadderEventConfig, LadderEventUpdate>({
      .configKey = "ladderEventConfig",
      .feature = LADDER_EVENT,
      .hubKind = EventManagerEvent::Ladder,
      .notices = {{"LadderEventNotice", NoticesController::EventType::LadderEventNotice}},
      .mode = MetaGameMode::LADDER,
      .notifications = {.feature = LADDER_NOTIFICATIONS,
                        .announcements = {{{StartingNow}, LadderEventStart, "LN_Ladder_Start"},
                                          {{EndingOneDay}, LadderEventEnding, "LN_Ladder_Ending"}}},
      .sceneKind = LiveOpsEventType::Ladder,
      .sequence = CommandQueue::EventSequenceType::Ladder,
  });
}

/// Returns a function that calls `callback` once. If nobody has called it after a short wait, it
/// calls itself.
std::function<void()> AfterShortWaitAtMost(std::function<void()> callback) {
  auto waiting = std::make_shared<std::function<void()>>(std::move(callback));
  auto finish = [waiting] {
    if (auto call = std::exchange(*waiting, nullptr)) call();
  };
  Timers::AfterReal(DownloadManager::ShortWait, finish);
  return finish;
}

}  // namespace

LadderEventManager::LadderEventManager()
    : BaseEventManager(Description(), LadderTraits{.layers = 5,
                                                   .texts = "Ladder",
                                                   .staysEnded = false,
                                                   .record = AnalyticsManager::RecordLadderEvent,
                                                   .entered = "enter_ladder_event",
                                                   .won = "win_ladder_event"}) {}

Ref<LadderEventManager> LadderEventManager::Instance() {
  return PlayerEventManager::Get<LadderEventManager>();
}

std::string LadderEventManager::AnalyticsContext() const { return "L00"; }

std::string LadderEventManager::GetEventCardIcon() const {
  const std::string prefix = Constants::LadderEventNoticeIcon;
  std::string icon = CurrentEvent() ? prefix + ToText(CurrentEvent()->CakeIndex) : "";
  return ContentSprite(icon) ? icon : prefix + "0";
}

void LadderEventManager::ReplayLivesClock() const { ThePlayer().ReplayEventLivesClock(); }

// Beginning and end.

void LadderEventManager::ShowPreviewPopup() const {
  ShowPopup<LadderEventPopupController>(CurrentEvent()->UnlockLevelId);
}

void LadderEventManager::Introduce() {
  if (!IsOneShotFtueComplete(INTRO)) return PlayIntroSequence();
  if (IsFtueComplete(INTRO)) return;
  QueueIntroduction(Make<OpenPopupCommandAndInit<LadderEventIntroPopupController>>(
      CommandQueue::EventSequenceType::Ladder, nullptr,
      CommandQueue::CommandType::LIVE_OPS_EVENT_START));
}

void LadderEventManager::OnEventComplete() {
  if (IsOnScene()) UnseenPrizes::Give(CurrentEvent()->RewardBundleId, "Title_Ladder_Event");
  ILadderEventManager::OnEventComplete();
  if (IsOnScene()) PlaySequence(LiveOpsEventSequenceType::End);
}

// The cakes that are not packaged.

void LadderEventManager::EnterScene(std::function<void()> onEntered) const {
  Instance()->LoadAssetBundle(UIManager::Instance()->BindToScreen(
      [onEntered] { Instance()->ILadderEventManager::EnterScene(onEntered); }));
}

void LadderEventManager::LoadAssetBundle(std::function<void()> callback) {
  bool isOffline = IsOffline();
  if (_ladderAssetBundle &&
      (isOffline || AssetBundleCache::IsNewest(ContentBundle, _ladderAssetBundle))) {
    if (callback) callback();
    return;
  }
  bool isWaitedFor = !isOffline && GameManager::Instance()->IsStartUpCompleted();
  if (isWaitedFor && !AssetBundleCache::IsAssetBundleCached(ContentBundle, false)) {
    ShowPopup<DownloadContentPopupController>(true, true);
    callback = [callback] {
      if (callback) callback();
      UIManager::Instance()->ClosePopupsOfType<DownloadContentPopupController>();
    };
    // An older copy will do. On a hopeless line, each way into the party would take two minutes.
    if (_ladderAssetBundle) callback = AfterShortWaitAtMost(std::move(callback));
  }
  MainThreadContinue<std::shared_ptr<Bundle>>(
      AssetBundleCache::LoadLatestAssetBundleAsync(ContentBundle, isOffline, isWaitedFor),
      [self = Ref(this), callback](const std::shared_ptr<Bundle>& bundle) {
        if (self && bundle) self->OnEventAssetBundleLoad(bundle);
        if (callback) callback();
      });
}

void LadderEventManager::OnEventAssetBundleLoad(const std::shared_ptr<Bundle>& bundle) {
  _ladderAssetBundle = bundle;
  Ref<MapHUD> display = UIManager::Exists() ? UIManager::Instance()->MapHUD() : nullptr;
  Ref<LadderEventNotice> notice = display ? display->GetNotice<LadderEventNotice>() : nullptr;
  if (notice) notice->UpdateHudIcon();
}

void LadderEventManager::GetEventProp(const std::string& propName,
                                      std::function<void(Asset<Template>)> callback) const {
  if (!_ladderAssetBundle) {
    DebugLog::LogError("Ladder asset bundle is not loaded.");
    return callback({});
  }
  if (!_ladderAssetBundle->Has("Templates", propName)) return callback({});
  Asset<Template> prop(propName);
  MainThreadContinue(prop.Load(), [prop, callback] { callback(prop); });
}
