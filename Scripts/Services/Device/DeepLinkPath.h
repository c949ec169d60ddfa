#pragma once

#include "Engine/Data/Enum.h"

/// Where a link or a notification leads; a link names it exactly so.
ENUM(DeepLinkPath, none, inbox, store, invite, tinvite)
