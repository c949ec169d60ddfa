#pragma once

#include "Engine/Core/Counted.h"

/// The player's inbox. The application root owns it.
class MailManager : public Counted {};
