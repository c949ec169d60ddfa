#include "Scripts/App/Commands/AbstractCommand.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Map/Characters/ChatBubblePopupController.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/UI/Framework/UIManager.h"

void AbstractCommand::Complete() {
  auto calls = std::exchange(_onCommandComplete, {});  // the next command may destroy this
  Events::Raise(CommandCompleteEvent{.CompletedCommand = this});
  for (const auto& call : calls) call();
}

std::string AbstractCommand::ToString() const {
  auto* liveOps = dynamic_cast<const ILiveOpsEventCommand*>(this);
  std::string event = liveOps ? ":" + ::ToText(liveOps->EventType()) : "";
  bool isCapped = GameManager::Exists() && CommandQueue::Instance().IsCapped(*this);
  return Format("[{0}]\t({1})\t[{2}{3}]\t{4}\n", ExecutedCommandValue(),
                isCapped ? "Capped" : "Uncapped", Type(), event, ClassName());
}

int AbstractCommand::CompareTo(const AbstractCommand& other) const {
  if (Type() != other.Type()) return Type() < other.Type() ? 1 : -1;
  auto* event = dynamic_cast<const ILiveOpsEventCommand*>(this);
  auto* otherEvent = dynamic_cast<const ILiveOpsEventCommand*>(&other);
  if (event && otherEvent) {
    return CommandQueue::Instance().IsHigherThan(event->EventType(), otherEvent->EventType());
  }
  return (_overridingSubPriority < other._overridingSubPriority) -
         (_overridingSubPriority > other._overridingSubPriority);
}

bool AbstractCommand::IsOnMapScene() {
  return GameSceneManager::Exists() &&
         GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene &&
         MapController::Exists() && MapController::Instance()->MapIsReady();
}

int AbstractCommand::OpenPopupCount() {
  if (!UIManager::Exists()) return 0;
  auto manager = UIManager::Instance();
  return manager->PopupCount() - (manager->IsPopupActive<ChatBubblePopupController>() ? 1 : 0);
}
