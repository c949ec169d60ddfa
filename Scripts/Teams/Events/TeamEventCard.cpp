// The team event in the events hub, and in the popup before a level.

#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LiveEvents/Hub/FamilyCard.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Orders/GuildEventInfo.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/UI/Framework/UIManager.h"

std::shared_ptr<BaseEventCardData> TeamEventManager::GetCardInfo() const {
  if (!CurrentEvent()) return nullptr;
  auto card = CardOf(*this, EventManagerEvent::Team, "Msg_Team_Event_Card");
  Ref<TeamEventManager> orders(const_cast<TeamEventManager*>(this));
  card->ButtonAction = [orders] {
    if (orders->IsPreviewActive() || orders->IsEventActive())
      GuildManagerPopupController::Open(GuildTabType::Order);
  };
  card->BottomComponentGenerator = [orders](const Ref<SceneObject>& root) {
    for (const TaskObjective& each : orders->GetIncompleteTaskObjectives()) {
      Asset<Sprite> picture = ContentSprite(each.Name);
      if (!picture) {
        DebugLog::LogError("Unable to find sprite for id " + each.Name);
        continue;
      }
      AddBarToCard(root, picture, picture, each.CurrentCount, each.TotalRequired);
    }
  };
  return card;
}

void TeamEventManager::InitEventInfo(const Ref<SceneObject>& anchor,
                                     InfoEventHandler* handler) const {
  if (!IsEventActive()) return;
  UIManager::Instance()->AddComponent<GuildEventInfo>(anchor,
                                                      [handler](const Ref<GuildEventInfo>& info) {
                                                        if (info) info->Init(handler);
                                                      });
}
