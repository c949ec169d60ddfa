#pragma once

#include <functional>
#include <string>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/Store/Ads/AdEvents.h"

/// Commands that open the popups before and after an advertisement.
namespace AdCommands {

Owner<AbstractCommand> OpenBeforeWatchingPopup(
    const AdReward& rewardMap, std::function<void()> onWatch, const std::string& variant,
    CommandQueue::CommandType type = CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY);
Owner<AbstractCommand> OpenThanksForWatchingPopup(const AdReward& rewardMap,
                                                  std::function<void()> onClaim);

}  // namespace AdCommands
