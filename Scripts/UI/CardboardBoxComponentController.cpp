#include "Scripts/UI/CardboardBoxComponentController.h"

#include "Engine/Data/Register.h"

REGISTER(CardboardBoxComponentController)
