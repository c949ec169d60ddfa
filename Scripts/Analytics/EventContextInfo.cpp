#include "Scripts/Analytics/EventContextInfo.h"

#include <cstdlib>

#include "Engine/Core/Format.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"

namespace {

/// This entry has no letter, and is never removed.
std::string CakeDecoratorEntry() {
  if (!GameManager::Exists() || !PlayerPersistenceManager::Exists()) return "";
  const auto& cakes = CakeDecoratorEventManager::Instance();
  if (!cakes.AllConfigLoaded()) return "";
  int episode = cakes.LastValidEpisodeIndex();
  return Format(episode < 0 ? "-{0:02}" : "{0:02}", std::abs(episode));
}

}  // namespace

std::string EventContextInfo::Digit(int number) {
  std::string text = ::ToText(number);
  return text.size() == 1 ? text : "0";
}

bool EventContextInfo::Update() {
  bool hasChanged = false;
  for (const Ref<EventFamily>& family : PlayerEventManager::All(&FamilyPlaces::context)) {
    bool isOn = family->IsEventActive() && family->BaseCurrentEvent();
    hasChanged |= Keep(family->ConfigKey(), isOn ? family->AnalyticsContext() : "");
  }
  if (std::string entry = CakeDecoratorEntry(); !entry.empty())
    hasChanged |= Keep("cakeDecorator", entry);
  return hasChanged;
}

std::string EventContextInfo::ToText() const {
  std::string text;
  for (const std::string& entry : _entries) {
    if (!entry.empty()) text += entry + ",";
  }
  return text;
}

bool EventContextInfo::Keep(const std::string& event, const std::string& entry) {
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
