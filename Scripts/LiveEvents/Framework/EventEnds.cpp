#include "Scripts/LiveEvents/Framework/EventEnds.h"

#include <optional>
#include <set>

#include "Engine/Core/Format.h"
#include "Engine/Core/Reset.h"
#include "Engine/Data/Value.h"
#include "Engine/Tasks/Completion.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Client/StartupAnswer.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"

namespace {

constexpr const char* SeenUntil = "EventEndsSeenUntil";

/// The last session's `NoteSeen`; none if the list of events is new.
std::optional<std::int64_t> seenUntil;
std::set<std::string> endedEarly;
const Reset resetEventEnds([] {
  seenUntil.reset();
  endedEarly.clear();
});

/// Mail of events opens only on the map.
bool IsOnMap() {
  return MapController::Exists() && MapController::Instance()->MapIsReady() &&
         !MetaGameModeUtils::IsLadderEventOnScene();
}

}  // namespace

void EventEnds::GoByLastSession(bool doesSo) {
  seenUntil.reset();
  if (!doesSo) return;
  const std::int64_t noted = Value(PlayerKeyValue::GetStringValue(SeenUntil)).ToLong();
  bool isOfClockAhead = noted > PlayerClockManager::CurrentEpoch();
  seenUntil = isOfClockAhead ? 0 : noted;
}

bool EventEnds::IsOpen(std::int64_t endTime) {
  return seenUntil && StartupAnswer::IsAwaited() && endTime > *seenUntil &&
         endTime < PlayerClockManager::CurrentEpoch();
}

void EventEnds::NoteSeen() {
  PlayerKeyValue::SetStringValue(SeenUntil, ToText(PlayerClockManager::CurrentEpoch()));
  PlayerKeyValue::Save();
}

void EventEnds::EndEarly(const std::string& eventId) { endedEarly.insert(eventId); }

bool EventEnds::HasEndedEarly(const std::string& eventId) { return endedEarly.contains(eventId); }

void EventEnds::Forget(const std::string& eventId) { endedEarly.erase(eventId); }

Task<> EventEnds::MailComes() {
  constexpr double TimeToAskAgain = 30;  // seconds
  for (bool hasMail = false; !hasMail;) {
    co_await Until([] { return IsOnMap() && !GameManager::IsGameOffline(); });
    Answer<bool> mail;
    MailManager::Instance().FetchMail(mail);
    hasMail = co_await mail;
    if (!hasMail) co_await Seconds(TimeToAskAgain);
  }
}

Until EventEnds::PlayerArrives() {
  return Until(
      [] { return !GameCanvas::Exists() || !GameCanvas::Instance()->TransitionScreen()->IsOn(); });
}
