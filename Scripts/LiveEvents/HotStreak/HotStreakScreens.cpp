// The screens of the hot streak, in one of its two looks.

#include "Scripts/LiveEvents/HotStreak/HotStreakEventInfo.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakPopups.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakTrack.h"
#include "Scripts/LiveEvents/Hub/FamilyCard.h"
#include "Scripts/UI/Framework/UIManager.h"

void HotStreakEventManager::InitEventPopup() const {
  UIManager::Instance()->OpenPopup(HasFiveLevels()
                                       ? Class::Of<HotStreak5LevelsEventPopupController>()
                                       : Class::Of<HotStreakEventPopupController>(),
                                   {}, [](Ref<PopupController> popup) {
                                     if (popup) popup->Init();
                                   });
}

void HotStreakEventManager::InitEventInfo(const Ref<SceneObject>& anchor,
                                          InfoEventHandler* handler) const {
  UIManager::Instance()->AddComponent<HotStreakEventInfo>(
      anchor,
      [handler](Ref<HotStreakEventInfo> info) {
        if (info) info->Init(handler);
      },
      {.templateKey = HasFiveLevels() ? "HotStreak5LevelsEventInfo" : "HotStreakEventInfo"});
}

void HotStreakEventManager::InitEventComponent(
    const Ref<SceneObject>& anchor, std::function<void(Ref<HotStreakTrack>)> callback) const {
  UIManager::Instance()->AddComponent<HotStreakTrack>(
      anchor, std::move(callback),
      {.templateKey =
           HasFiveLevels() ? "HotStreak5LevelsEventComponent" : "HotStreakEventComponent"});
}

std::shared_ptr<BaseEventCardData> HotStreakEventManager::GetCardInfo() const {
  auto event = CurrentEvent();
  if (!event) return nullptr;
  auto card = CardOfLook(*this, "Msg_Hotstreak_Event_Card");
  card->ButtonAction = [self = Ref(this)] {
    if (self->IsEventActive() || self->IsPreviewActive()) self->InitEventPopup();
  };
  card->BottomComponentGenerator =
      WonLevelsOnCard(card->Icon, GetCurrentEventLevel(), static_cast<int>(event->Tiers.size()));
  return card;
}
