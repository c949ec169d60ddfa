#pragma once

#include <optional>

#include "Engine/Data/Value.h"
#include "Scripts/App/Core/RewardMap.h"

struct InGameMessage;

/// What mail says beside its text.
namespace MailPayload {

constexpr const char *Lives = "Lives", *BundleId = "BundleId", *BundleQty = "BundleQty",
                     *RewardMap = "RewardMap", *MilestoneReward = "ThresholdReward",
                     *RankedEventWinner = "rankedWinner", *EventId = "EventId",
                     *PartitionId = "PartitionId", *Rank = "Rank", *NewTier = "NewTier",
                     *PreviousTier = "PreviousTier";

/// What a mail may bring. Those that players send each other bring lives, and nothing else.
Value AllowedIn(const InGameMessage& mail);

/// None unless a whole number stands there.
std::optional<int> IntegerIn(const Value& payload, const char* key);

/// The amounts by item that the payload carries as JSON; none when it has no such text. Throws
/// std::runtime_error when that cannot be read.
::RewardMap RewardsOf(const Value& payload);

}  // namespace MailPayload
