#include "Scripts/CakeDecorator/CakeDecoratorEventHud.h"

#include "Engine/Data/Register.h"

REGISTER(CakeDecoratorEventHud)
