#include "Scripts/Store/OfferNotices.h"

#include "Engine/Data/Register.h"

REGISTER(IAPSaleNotice)
REGISTER(StarterBundleNoticeV2)
REGISTER(LapsedPayerNotice)
REGISTER(LockedOfferNotice)
