#pragma once

#include "Scripts/App/Core/Events.h"

/// A bundle of a timed sale has just been bought and recorded.
struct SalePurchaseEvent : GameEvent {};
