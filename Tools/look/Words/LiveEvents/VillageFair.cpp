// A live event that only tours have, with all states that a player can see.

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/FamilyCard.h"
#include "Scripts/LiveEvents/Hub/FamilyNotice.h"
#include "Scripts/UI/Kit/ProgressBarAddon.h"
#include "Tools/look/Visit.h"

struct FairEventConfig : BaseEventConfig {
  int Wins = 2;
  RECORD_OF(BaseEventConfig, Wins)
};

/// Gives a prize for a few won levels.
class FairEventManager : public BaseEventManager<FairEventConfig> {
 public:
  FairEventManager()
      : BaseEventManager(EventTraitsOf<FairEventConfig>(
            {.configKey = "fairEventConfig",
             .feature = FeatureGates::FeatureType::PROGRESS_EVENT,
             .placement = NoticePlacement::HudEvtMgr,
             .hubKind = EventManagerEvent::Bonus,
             .notices = {{"FairNotice", NoticesController::EventType::BonusEventNotice}}})) {}

  std::shared_ptr<BaseEventCardData> GetCardInfo() const override {
    auto card = CardOf(*this, "Fair");
    bool isDone = GetCurrentEventLevel() >= CurrentEvent()->Wins;
    card->Description = IsPreviewActive() ? "Fair_Preview" : isDone ? "Fair_Done" : "Fair_Active";
    if (IsEventActive()) {
      card->BottomComponentGenerator = [=, this](const Ref<SceneObject>& container) {
        Templates::Make<ProgressBarAddon>("CountingBar", container)
            ->Init(CurrentEvent()->Wins, GetCurrentEventLevel(), "PRESENT_SMALL");
      };
    }
    return card;
  }
  /// Also shows its results.
  bool IsShown() const override { return CurrentEvent() != nullptr; }

 protected:
  bool IsEventComplete(const EventConfig& event) const override {
    return PlayerEventData::IsInitialized(event->Id) &&
           PlayerEventData::GetEventData(event->Id).maxEventLevel >= Typed(event)->Wins;
  }
  void OnEventLevelComplete(int, int) override {
    ++PlayerEventData::GetEventData(CurrentEvent()->Id).maxEventLevel;
  }
};

class FairNotice : public FamilyNotice {
  FIELDS(FamilyNotice)

 protected:
  Ref<EventFamily> Family() const override { return PlayerEventManager::Get<FairEventManager>(); }
  /// Valid from the preview on.
  bool IsNoticeValid() const override { return GetTimeRemaining().milliseconds > 0; }
};
REGISTER(FairNotice)

namespace {

/// The fair begins in two seconds, and is remembered for an hour after its end.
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
  Ref<FairEventManager> family = PlayerEventManager::Get<FairEventManager>();
  if (!family) family = PlayerEventManager::Add<FairEventManager>();
  family->SetEventConfigs({{"fairEventConfig", Value::List{fair}}}, {});
}

const Words fairWords("A family of events made for tours",
                      {{"fair SPAN BOUNDS", "one for some: fair 1h {\"UnlockLevelId\":91}",
                        AnnounceFair}});

}  // namespace
