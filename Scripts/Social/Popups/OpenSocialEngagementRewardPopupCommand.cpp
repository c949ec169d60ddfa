#include "Scripts/Social/Popups/OpenSocialEngagementRewardPopupCommand.h"

#include "Engine/Data/Register.h"
#include "Scripts/Social/Popups/SocialEngagementRewardPopupController.h"

REGISTER(SocialEngagementRewardPopupController)

OpenSocialEngagementRewardPopupCommand::OpenSocialEngagementRewardPopupCommand(RewardMap rewardMap,
                                                                               Action onExecute,
                                                                               Action onClaim)
    : RewardMailCommandUntil("OpenSocialEngagementRewardPopupCommand",
                             Class::Of<SocialEngagementRewardPopupController>(),
                             {.rewardMap = std::move(rewardMap),
                              .onExecute = std::move(onExecute),
                              .onClaim = std::move(onClaim)}) {}
