// The team event in the events hub, and in the popup before a level.

#include "Engine/Content/Template.h"
#include "Engine/Interface/Layout.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LiveEvents/Hub/FamilyCard.h"
#include "Scripts/Teams/Events/TeamEventDataExtensions.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Orders/GuildEventInfo.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

/// Makes room on the card for all bars.
void ShowBars(const Ref<SceneObject>& place,
              const std::vector<TeamEventManager::TaskObjective>& objectives) {
  constexpr float BarHeight = 120, Margin = 10;
  if (Ref<LayoutElement> room = place->Get<LayoutElement>())
    room->SetPreferred({-1, BarHeight * static_cast<float>(objectives.size()) + Margin});
  Ref<SceneObject> list = Templates::Make("OrderCardBars", place);
  for (const auto& each : objectives) {
    if (Asset<Sprite> picture = ContentSprite(each.Name))
      AddBarToCard(list, picture, picture, each.CurrentCount, each.TotalRequired);
    else
      DebugLog::LogError("Unable to find sprite for id " + each.Name);
  }
}

}  // namespace

std::shared_ptr<BaseEventCardData> TeamEventManager::GetCardInfo() const {
  if (!CurrentEvent()) return nullptr;
  auto card = CardOf(*this, "Msg_Team_Event_Card");
  card->ButtonAction = [orders = Ref(this)] {
    if (orders->IsPreviewActive() || orders->IsEventActive())
      GuildManagerPopupController::Open(GuildTabType::Order);
  };
  if (auto objectives = GetIncompleteTaskObjectives(); !objectives.empty())
    card->BottomComponentGenerator = [objectives](const Ref<SceneObject>& place) {
      ShowBars(place, objectives);
    };
  return card;
}

void TeamEventManager::InitEventInfo(const Ref<SceneObject>& anchor,
                                     InfoEventHandler* handler) const {
  if (!IsShown()) return;
  UIManager::Instance()->AddComponent<GuildEventInfo>(anchor,
                                                      [handler](const Ref<GuildEventInfo>& info) {
                                                        if (info) info->Init(handler);
                                                      });
}

bool TeamEventManager::IsShown() const {
  const TeamManager& teams = TeamManager::Instance();
  return teams.HasTeam() && IsEventActive() &&
         (TeamEventDataExtensions::GetRemainingTaskCount(teams.TeamEventData().get()) > 0 ||
          CurrentEvent()->ActiveTask);
}
