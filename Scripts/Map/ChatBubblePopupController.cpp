#include "Scripts/Map/ChatBubblePopupController.h"

#include "Engine/Data/Register.h"

REGISTER(ChatBubblePopupController)
