#pragma once

#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/ThePlayer.h"

inline CakeDecoratorEventManager& Cakes() { return CakeDecoratorEventManager::Instance(); }
