#pragma once

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"

/// The decorator's rules, for the parts of its display.
inline CakeDecoratorEventManager& Cakes() {
  return GameManager::Instance()->CakeDecoratorEventManager();
}
