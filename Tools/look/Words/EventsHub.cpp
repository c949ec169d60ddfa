#include "Engine/Content/Template.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/LiveEvents/Hub/GlobalEventManager.h"
#include "Scripts/LiveEvents/Hub/TallyingEventCollection.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Kit/ProgressBarAddon.h"
#include "Tools/look/Visit.h"

namespace {

using Card = std::shared_ptr<BaseEventCardData>;

Card MadeUpCard(EventManagerEvent type, const std::string& icon, double hoursLeft) {
  auto card = std::make_shared<BaseEventCardData>();
  card->EventType = type;
  card->Title = "Msg_Calendar_Reward_Card_Title";
  card->Description = "Msg_Core_Loop";
  card->ButtonText = "Btn_Play";
  card->Icon = icon;
  card->EndTimeUtc = PlayerClockManager::CurrentEpoch() + TimeSpan::Hours(hoursLeft).milliseconds;
  return card;
}

void ShowBar(const Ref<SceneObject>& container) {
  Templates::Make<ProgressBarAddon>("CountingBar", container)->Init(10, 6, "PRESENT_SMALL");
}

void PretendCards(Visit&, Arguments) {
  GlobalEventManager& hub = GlobalEventManager::Instance();
  using enum EventManagerEvent;
  hub.UpdateEvent(Progress, true, [] {
    Card card = MadeUpCard(Progress, "PRESENT_SMALL", 50);
    card->BottomComponentGenerator = ShowBar;
    card->ButtonAction = [] {};
    return card;
  });
  hub.UpdateEvent(Ladder, true, [] {
    Card card = MadeUpCard(Ladder, Constants::UnderConstruction, 3);
    card->ButtonAction = [] {};
    return card;
  });
  hub.UpdateEvent(Hotstreak, true,
                  [] { return MadeUpCard(Hotstreak, Constants::UnderConstruction, 0.01); });
  hub.UpdatePowerUp(Unlimited, true, [] { return MadeUpCard(Unlimited, "UNLIMITED_LIVES", 5); });
  UIManager::Instance()->MapHUD()->RefreshBadges();
}

const Words eventsHubWords(
    "The events hub", {
                          {"pretend cards", "of made-up events, on both tabs", PretendCards},
                          {"pretend gift", "the daily calendar has just given one",
                           [](Visit&, Arguments) {
                             PlayerKeyValue::SetLongValue(
                                 PlayerKeyValue::Key::LastReceivedCalendarRewardTime,
                                 PlayerClockManager::CurrentEpoch());
                           }},
                          {"tally ITEM COUNT", "so many arrive in each notice that counts them",
                           [](Visit&, Arguments a) {
                             for (const auto& notice : World::FindAll<TallyingEventCollection>())
                               notice->TallyCollection(a[0].text, a[1].Whole());
                           }},
                      });

}  // namespace
