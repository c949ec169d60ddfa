#include "Scripts/Map/Characters/ChatBubblePopupController.h"

#include "Engine/Data/Register.h"

REGISTER(ChatBubblePopupController)
