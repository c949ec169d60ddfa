#include "Scripts/Store/Ads/AdCommands.h"

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/Store/Ads/BeforeWatchingPopupController.h"
#include "Scripts/Store/Ads/ThanksForWatchingPopupController.h"

namespace {

OpenPopupCommand::Kind AnyTime(const char* name, CommandQueue::CommandType type) {
  return {.name = name, .type = type, .canExecute = [] { return true; }, .waitsForPlayer = true};
}

}  // namespace

Owner<AbstractCommand> AdCommands::OpenBeforeWatchingPopup(const AdReward& rewardMap,
                                                           std::function<void()> onWatch,
                                                           const std::string& variant,
                                                           CommandQueue::CommandType type) {
  return MakeOpenPopupCommand<BeforeWatchingPopupController>(
      AnyTime("OpenBeforeWatchingPopup", type),
      [=](BeforeWatchingPopupController& popup) { popup.Init(rewardMap, onWatch, variant); });
}

Owner<AbstractCommand> AdCommands::OpenThanksForWatchingPopup(const AdReward& rewardMap,
                                                              std::function<void()> onClaim) {
  return MakeOpenPopupCommand<ThanksForWatchingPopupController>(
      AnyTime("OpenThanksForWatchingPopup", CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY),
      [=](ThanksForWatchingPopupController& popup) { popup.Init(rewardMap, onClaim); });
}
