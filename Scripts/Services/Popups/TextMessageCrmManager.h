#pragma once

#include "Engine/Core/Counted.h"

/// Offers the player news by text message. The application root owns it.
class TextMessageCrmManager : public Counted {};
