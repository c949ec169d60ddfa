#pragma once

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/ThePlayer.h"

inline CakeDecoratorEventManager& Cakes() {
  return GameManager::Instance()->CakeDecoratorEventManager();
}
