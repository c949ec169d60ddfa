// The screens of the progress event, in one of its two looks.

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/LiveEvents/Hub/FamilyCard.h"
#include "Scripts/LiveEvents/Progress/ProgressEventComponent.h"
#include "Scripts/LiveEvents/Progress/ProgressEventInfo.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventPopupController.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

constexpr auto Sequence = CommandQueue::EventSequenceType::Progress;

}  // namespace

void ProgressEventManager::InitEventPopup() const {
  UIManager::Instance()->OpenPopup(IsRepeatableLook()
                                       ? Class::Of<ProgressRepeatableEventPopupController>()
                                       : Class::Of<ProgressEventPopupController>(),
                                   {}, [](Ref<PopupController> popup) {
                                     if (popup) popup->Init();
                                   });
}

Ref<AbstractCommand> ProgressEventManager::InitEventPopupCommand(
    std::function<void()> onComplete, CommandQueue::CommandType type) const {
  Owner<AbstractCommand> command;
  if (IsRepeatableLook())
    command = Make<OpenPopupCommandAndInit<ProgressRepeatableEventPopupController>>(
        Sequence, std::move(onComplete), type);
  else
    command = Make<OpenPopupCommandAndInit<ProgressEventPopupController>>(
        Sequence, std::move(onComplete), type);
  Ref<AbstractCommand> queued = command.Get();
  CommandQueue::Instance().AddCommand(std::move(command));
  return queued;
}

void ProgressEventManager::InitEventComponent(
    const Ref<SceneObject>& anchor,
    std::function<void(Ref<ProgressEventComponent>)> callback) const {
  UIManager::Instance()->AddComponent<ProgressEventComponent>(
      anchor, std::move(callback),
      {.templateKey =
           IsRepeatableLook() ? "ProgressRepeatableEventComponent" : "ProgressEventComponent"});
}

void ProgressEventManager::InitEventInfo(const Ref<SceneObject>& anchor,
                                         InfoEventHandler* handler) const {
  UIManager::Instance()->AddComponent<ProgressEventInfo>(
      anchor,
      [handler](Ref<ProgressEventInfo> info) {
        if (info) info->Init(handler);
      },
      {.templateKey = IsRepeatableLook() ? "ProgressRepeatableEventInfo" : "ProgressEventInfo"});
}

std::shared_ptr<BaseEventCardData> ProgressEventManager::GetCardInfo() const {
  auto event = CurrentEvent();
  if (!event) return nullptr;
  auto card = CardOfLook(*this, "Msg_Progress_Event_Card");
  card->ButtonAction = [self = Ref(this)] {
    if (self->IsPreviewActive() || self->IsEventActive()) self->InitEventPopup();
  };
  card->BottomComponentGenerator =
      WonLevelsOnCard(card->Icon, GetCurrentEventLevel(), event->TotalLevelCount);
  return card;
}
