#include "Scripts/LiveEvents/Hub/GlobalEventManager.h"

#include <algorithm>

#include "Engine/Content/ContentForm.h"
#include "Engine/Data/Json.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

const ContentUse settings("remote/eventMgr", [](const Value& config) {
  ContentForm<GlobalEventManager::Config>::Read(config);
  for (const auto& [family, placement] : config["OverridingNoticePlacements"].Entries())
    ContentCheck::Running()->Expect("family of events",
                                    Value(family).WrittenAt(placement.Origin()));
});

constexpr auto SeenKey = PlayerKeyValue::Key::EventManagerEventSeenStates;

GlobalEventManager::SeenStates LoadSeenStates() {
  if (!PlayerKeyValue::HasDataForKey(SeenKey)) return {};
  JsonError error;
  const Value stored = ParseJson(PlayerKeyValue::GetStringValue(SeenKey), &error);
  if (error) DebugLog::LogError("Unable to deserialize evt mgr seen states: " + error.text);
  return DataConverter::ToObject<GlobalEventManager::SeenStates>(stored);
}

/// Counts down to the next date, and the next gift.
std::shared_ptr<BaseEventCardData> DailyCalendarCard() {
  using PlayerKeyValue::Key::LastReceivedCalendarRewardTime;
  auto card = std::make_shared<BaseEventCardData>();
  card->EventType = EventManagerEvent::Calendar;
  card->Title = "Msg_Calendar_Reward_Card_Title";
  card->Description = "Msg_Calendar_Reward_Card_Description";
  card->Icon = Constants::UnderConstruction;
  std::int64_t last =
      LastDone(PlayerKeyValue::GetLongValue(LastReceivedCalendarRewardTime).value_or(0),
               PlayerClockManager::CurrentEpoch());
  const std::int64_t day = TimeSpan::Days(1).milliseconds;
  card->EndTimeUtc = (last / day + 1) * day;
  return card;
}

}  // namespace

GlobalEventManager::GlobalEventManager() : _seenStates(LoadSeenStates()) {
  ExperimentManager::Instance().Subscribe(
      this, "eventMgr", RemoteValue::Taker(this, &GlobalEventManager::SetOverrides));
  Events::AddListener(this, &GlobalEventManager::OnAuthEvent);
  Events::AddListener(this, &GlobalEventManager::OnPlayerReset);
}

void GlobalEventManager::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendIdentityChange) _seenStates = LoadSeenStates();
}

void GlobalEventManager::OnPlayerReset(const ResetPlayerEvent&) { _seenStates = LoadSeenStates(); }

NoticePlacement GlobalEventManager::OverridingNoticePlacement(const std::string& configKey) const {
  auto found = _config.OverridingNoticePlacements.find(configKey);
  return found == _config.OverridingNoticePlacements.end() ? NoticePlacement::Undefined
                                                           : found->second;
}

bool GlobalEventManager::IsUserElegible() const {
  return IsFeatureOn(FeatureGates::FeatureType::EVENT_MANAGER) &&
         ThePlayer().HighestCompletedLevelId() >= _config.RequiredLevel;
}

// Cards.

void GlobalEventManager::UpdateEvent(EventManagerEvent type, bool eventActive,
                                     const CardFactory& cardFactory) {
  Update(_activeEvents, type, eventActive, cardFactory);
}

void GlobalEventManager::UpdatePowerUp(EventManagerEvent type, bool eventActive,
                                       const CardFactory& cardFactory) {
  Update(_activePowerUps, type, eventActive, cardFactory);
  if (!_activePowerUps.contains(EventManagerEvent::Calendar)) AddDailyCalendar();
}

void GlobalEventManager::Update(Cards& cards, EventManagerEvent type, bool eventActive,
                                const CardFactory& factory) {
  bool hasCard = cards.contains(type);
  if (eventActive) cards[type] = factory;
  if (!eventActive) cards.erase(type);
  if (hasCard != eventActive && _seenStates.contains(type) != eventActive)
    UpdateSeenIconStates(type, eventActive, false);
}

void GlobalEventManager::AddDailyCalendar() {
  _activePowerUps[EventManagerEvent::Calendar] = DailyCalendarCard;
}

std::vector<std::shared_ptr<BaseEventCardData>> GlobalEventManager::GenerateCardData(
    Type type) const {
  std::vector<std::shared_ptr<BaseEventCardData>> cards;
  for (const auto& [event, factory] : CardsOf(type)) {
    if (auto card = factory ? factory() : nullptr) cards.push_back(std::move(card));
  }
  std::ranges::stable_sort(
      cards, [](const auto& one, const auto& other) { return one->CompareTo(*other) < 0; });
  return cards;
}

// What the player has seen.

GlobalEventManager::SeenStates GlobalEventManager::GetSeenStates(Type type) const {
  SeenStates states;
  for (const auto& [event, hasBeenSeen] : _seenStates) {
    if (CardsOf(type).contains(event)) states[event] = hasBeenSeen;
  }
  return states;
}

void GlobalEventManager::UpdateSeenIconStates(EventManagerEvent type, bool eventActive,
                                              bool seenState) {
  if (!eventActive)
    _seenStates.erase(type);
  else
    _seenStates[type] = _seenStates.contains(type) && seenState;
  PlayerKeyValue::SetStringValue(SeenKey, WriteJson(ToValue(_seenStates)));
  PlayerKeyValue::Save();
}
