#include "Scripts/Services/Popups/OpenApologyMessagePopupCommand.h"

#include "Engine/Data/Register.h"
#include "Scripts/Services/Popups/ApologyPopupController.h"

REGISTER(ApologyPopupController)

OpenApologyMessagePopupCommand::OpenApologyMessagePopupCommand(std::string msgKey,
                                                               std::string titleKey,
                                                               RewardMap rewardMap,
                                                               Action onExecute, Action onClaim)
    : RewardMailCommandUntil("OpenApologyMessagePopupCommand", Class::Of<ApologyPopupController>(),
                             {std::move(msgKey), std::move(titleKey), std::move(rewardMap),
                              std::move(onExecute), std::move(onClaim)}) {}
