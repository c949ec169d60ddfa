#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/LiveEvents/Hub/TallyingEventCollection.h"
#include "Tools/look/Visit.h"

namespace {

const Words eventsHubWords(
    "The events hub", {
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
