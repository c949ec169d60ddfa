#include "Scripts/Store/SubscriptionsManager.h"

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"

SubscriptionsManager& SubscriptionsManager::Instance() {
  return GameManager::Instance()->SubscriptionsManager();
}

SubscriptionsManager::SubscriptionsManager() {
  ExperimentManager::Instance().Subscribe(
      this, "store_subscription_product", [this](const RemoteValue& value) {
        if (!value.Text.empty())
          AvailableSubscriptionProduct = GameManager::GetAppBundleId() + "." + value.Text;
      });
}
