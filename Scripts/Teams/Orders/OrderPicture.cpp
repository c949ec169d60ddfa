#include "Scripts/Teams/Orders/OrderPicture.h"

#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"

void ShowOrderPicture(const Ref<Image>& image, const TeamEventTask& order) {
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  if (order.Icon.empty() || !orders || !orders->IsEventThemeLoaded()) return;
  Asset<Sprite> picture = ContentManager::Instance()->FindSprite(order.Icon);
  if (picture)
    image->SetSprite(picture);
  else
    DebugLog::LogError(order.Icon + " is missing from event theme");
}
