// A family of live events that only tours have: it shows all that an event can be to a player.

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Core/Reset.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Hub/FamilyNotice.h"
#include "Scripts/LiveEvents/Hub/GlobalEventManager.h"
#include "Scripts/UI/Kit/ProgressBarAddon.h"
#include "Scripts/UI/Notices/NoticesController.h"
#include "Tools/look/Visit.h"

struct FairEventConfig : BaseEventConfig {
  int Wins = 2;
  RECORD_OF(BaseEventConfig, Wins)
};
struct FairEventUpdate : EventFamilyUpdate {};

/// A prize for a few won levels.
class FairEventManager : public BaseEventManager<FairEventConfig> {
 public:
  FairEventManager()
      : BaseEventManager(EventTraitsOf<FairEventConfig, FairEventUpdate>(
            "fairEventConfig", FeatureGates::FeatureType::PROGRESS_EVENT,
            NoticePlacement::HudEvtMgr)) {}

  static Ref<FairEventManager> Instance() {
    static Owner<FairEventManager> instance;
    static const Reset reset([] { instance.Reset(); });
    if (!instance) instance = Make<FairEventManager>();
    return instance.Get();
  }

  std::shared_ptr<BaseEventCardData> GetCardInfo() const override {
    auto card = std::make_shared<BaseEventCardData>();
    bool isDone = GetCurrentEventLevel() >= CurrentEvent()->Wins;
    card->EventType = EventManagerEvent::Bonus;
    card->Title = "Fair_Title";
    card->Description = IsPreviewActive() ? "Fair_Preview" : isDone ? "Fair_Done" : "Fair_Active";
    card->Icon = GetEventCardIcon();
    card->EndTimeUtc = CurrentEvent()->EndTimeUtc;
    card->EventConfig = CurrentEvent();
    if (IsEventActive()) {
      card->BottomComponentGenerator = [=, this](const Ref<SceneObject>& container) {
        Templates::Make<ProgressBarAddon>("CountingBar", container)
            ->Init(CurrentEvent()->Wins, GetCurrentEventLevel(), "PRESENT_SMALL");
      };
    }
    return card;
  }

 protected:
  bool IsEventComplete(const EventConfig& event) const override {
    return PlayerEventData::IsInitialized(event->Id) &&
           PlayerEventData::GetEventData(event->Id).maxEventLevel >= Typed(event)->Wins;
  }
  void OnEventLevelComplete(int, int) override {
    ++PlayerEventData::GetEventData(CurrentEvent()->Id).maxEventLevel;
  }
  /// The game's own families leave this to the placement of notices.
  void RaiseEventUpdate(const EventConfig& left) const override {
    BaseEventManager::RaiseEventUpdate(left);
    bool isShown = CurrentEvent() != nullptr;
    GlobalEventManager::Instance().UpdateEvent(EventManagerEvent::Bonus, isShown,
                                               [self = Ref(this)] { return self->GetCardInfo(); });
    if (Ref<NoticesController> notices = World::FindAny<NoticesController>())
      notices->TryInitAndTransitionNotice(
          "FairNotice", NoticesController::EventType::BonusEventNotice, {.enable = isShown});
  }
};

class FairNotice : public FamilyNotice {
  FIELDS(FamilyNotice)

 protected:
  Ref<EventFamily> Family() const override { return FairEventManager::Instance(); }
  /// From the preview on.
  bool IsNoticeValid() const override { return GetTimeRemaining().milliseconds > 0; }
};
REGISTER(FairNotice)

namespace {

/// It begins in two seconds, and is remembered for an hour after its end.
void AnnounceFair(Visit&, Arguments words) {
  ContentFiles::Add("fair", {{"Texts/en/Fair.json", R"({
      "Fair_Title": "Village fair", "Fair_Preview": "It has begun! You can join a little later.",
      "Fair_Active": "Win levels, and the baker gives you a present.",
      "Fair_Done": "You have won the baker's present." })"},
                             {"Templates/FairNotice.json", R"({ "extends": "MapTimerNotice",
      "FairNotice": { "timeLeft": "Timer/Left", "side": "Right" },
      "children": { "Body": { "children": { "Face": { "children": {
        "Icon": { "sprite": "prize_rosette" } } } } } } })"}});
  std::int64_t start = PlayerClockManager::CurrentEpoch() + 2000;
  Value fair = ParseJson(words[1].text);
  if (fair["Id"].IsNone()) fair["Id"] = "Fair";
  fair["StartTimeUtc"] = start;
  fair["EndTimeUtc"] = start + TimeSpan::Seconds(words[0].Seconds()).milliseconds;
  fair["EventDataLifetime"] = TimeSpan::Hours(1).milliseconds;
  FairEventManager::Instance()->SetEventConfigs({{"fairEventConfig", Value::List{fair}}}, {});
}

const Words fairWords("A family of events made for tours",
                      {{"fair SPAN BOUNDS", "one for some: fair 1h {\"UnlockLevelId\":91}",
                        AnnounceFair}});

}  // namespace
