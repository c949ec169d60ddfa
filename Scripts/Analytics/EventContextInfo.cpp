#include "Scripts/Analytics/EventContextInfo.h"

#include <cstdlib>

#include "Engine/Core/Format.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

/// "0" for a number of more than one digit.
std::string Digit(int number) {
  std::string text = ToText(number);
  return text.size() == 1 ? text : "0";
}

/// Empty unless an event of the family is on.
template <class Family, class Describe>
std::string EntryOf(Describe describe) {
  Ref<Family> family = PlayerEventManager::Get<Family>();
  return family && family->IsEventActive() && family->CurrentEvent() ? describe(*family) : "";
}

std::string TeamEventEntry() {
  if (!GameManager::Exists()) return "";
  const auto& data = TeamManager::Instance().TeamEventData();
  return data ? EntryOf<TeamEventManager>([&](auto&) { return "T0" + Digit(data->Tier); }) : "";
}

/// It has no letter, and stays.
std::string CakeDecoratorEntry() {
  if (!GameManager::Exists() || !PlayerPersistenceManager::Exists()) return "";
  const auto& cakes = GameManager::Instance()->CakeDecoratorEventManager();
  if (!cakes.AllConfigLoaded()) return "";
  int episode = cakes.LastValidEpisodeIndex();
  return Format(episode < 0 ? "-{0:02}" : "{0:02}", std::abs(episode));
}

}  // namespace

bool EventContextInfo::Update() {
  bool hasChanged = false;
  auto keep = [&](char event, const std::string& entry) { hasChanged |= Keep(event, entry); };

  keep('H', EntryOf<HotStreakEventManager>([](auto& streak) {
         return "H" + Digit(streak.CurrentEvent()->EventVariant) + ::ToText(streak.CurrentTier());
       }));
  keep('L', EntryOf<LadderEventManager>([](auto&) { return "L00"; }));
  keep('N', EntryOf<TenLayerLadderEventManager>([](auto&) { return "N00"; }));
  keep('X', EntryOf<ProgressEventManager>([](auto& progress) {
         return "X" + Digit(progress.CurrentEvent()->EventVariant) + "0";
       }));
  keep('U', EntryOf<UnlimitedEventManager>(
                [](auto& lives) { return lives.CurrentEvent()->IsAdReward ? "U0" : "U1"; }));
  keep('T', TeamEventEntry());
  keep('M', EntryOf<SinglePlayerLeagueEventManager>([](auto& league) {
         return "M" + Digit(league.CurrentEvent()->EventVariant) +
                Digit(PlayerEventManager::Instance()->LeagueTier);
       }));
  keep('S', EntryOf<SeasonPassEventManager>(
                [](auto& season) { return season.HasPremiumPass() ? "S1" : "S0"; }));
  if (std::string entry = CakeDecoratorEntry(); !entry.empty()) keep('D', entry);
  return hasChanged;
}

std::string EventContextInfo::ToText() const {
  std::string text;
  for (const std::string& entry : _entries) {
    if (!entry.empty()) text += entry + ",";
  }
  return text;
}

bool EventContextInfo::Keep(char event, const std::string& entry) {
  auto place = _places.find(event);
  if (place != _places.end()) {
    if (_entries[place->second] == entry) return false;
    _entries[place->second] = entry;
    if (entry.empty()) {
      _freePlaces.push_back(place->second);
      _places.erase(place);
    }
    return true;
  }
  if (entry.empty()) return false;
  if (_freePlaces.empty()) {
    _freePlaces.push_back(_entries.size());
    _entries.emplace_back();
  }
  _entries[_places[event] = _freePlaces.back()] = entry;
  _freePlaces.pop_back();
  return true;
}
