#pragma once

#include "Engine/Core/Counted.h"

/// Keeps the levels' files current. The application root owns it.
class LevelDataManager : public Counted {};
