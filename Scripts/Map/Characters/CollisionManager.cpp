#include "Scripts/Map/Characters/CollisionManager.h"

#include "Engine/Data/Register.h"

REGISTER(CollisionManager)
