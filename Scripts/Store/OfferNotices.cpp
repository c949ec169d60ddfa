#include "Scripts/Store/OfferNotices.h"

#include "Engine/Data/Register.h"

REGISTER(StarterBundleNoticeV2)
