#include "Scripts/LiveEvents/GlobalEventManager.h"

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Services/Remote/FeatureGates.h"

NoticePlacement GlobalEventManager::OverridingNoticePlacement(const std::string& configKey) const {
  auto found = _config.OverridingNoticePlacements.find(configKey);
  return found == _config.OverridingNoticePlacements.end() ? NoticePlacement::Undefined
                                                           : found->second;
}

bool GlobalEventManager::IsUserElegible() const {
  return GameManager::Exists() &&
         !GameManager::Instance()->FeatureGates().IsFeatureDisabled(
             FeatureGates::FeatureType::EVENT_MANAGER) &&
         PlayerPersistenceManager::Instance()->HighestCompletedLevelId() >= _config.RequiredLevel;
}

std::map<EventManagerEvent, bool> GlobalEventManager::GetSeenStates(Type type) const {
  std::map<EventManagerEvent, bool> states;
  for (const auto& [event, card] : type == Type::EventManager ? _eventCards : _powerUpCards)
    states[event] = false;
  return states;
}

void GlobalEventManager::UpdateEvent(EventManagerEvent type, bool eventActive,
                                     const CardFactory& cardFactory) {
  _eventCards.erase(type);
  if (eventActive) _eventCards[type] = cardFactory;
}

void GlobalEventManager::UpdatePowerUp(EventManagerEvent type, bool eventActive,
                                       const CardFactory& cardFactory) {
  _powerUpCards.erase(type);
  if (eventActive) _powerUpCards[type] = cardFactory;
}
