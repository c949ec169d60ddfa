#pragma once

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/ThePlayer.h"

// What nearly every part of the decorator asks.

inline CakeDecoratorEventManager& Cakes() {
  return GameManager::Instance()->CakeDecoratorEventManager();
}
