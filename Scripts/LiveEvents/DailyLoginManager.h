#pragma once

#include "Engine/Core/Counted.h"

/// The calendar of daily rewards. The application root owns it.
class DailyLoginManager : public Counted {};
