#pragma once

#include "Engine/Data/Enum.h"

/// Where a link or a notification leads. Links have exactly these names.
ENUM(DeepLinkPath, none, inbox, store, invite, tinvite)
