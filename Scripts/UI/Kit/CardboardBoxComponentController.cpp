/*
 * Registers the box component, whose behaviour is written in its header.
 */
#include "Scripts/UI/Kit/CardboardBoxComponentController.h"

#include "Engine/Data/Register.h"

REGISTER(CardboardBoxComponentController)
