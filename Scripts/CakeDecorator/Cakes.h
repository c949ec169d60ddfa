#pragma once

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"

// What nearly every part of the decorator asks.

inline CakeDecoratorEventManager& Cakes() {
  return GameManager::Instance()->CakeDecoratorEventManager();
}
inline PlayerPersistenceManager& Player() { return *PlayerPersistenceManager::Instance(); }
