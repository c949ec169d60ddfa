#pragma once

#include "Engine/Core/Counted.h"

/// A reward for players who were long away. The application root owns it.
class WelcomeBackFeature : public Counted {};
