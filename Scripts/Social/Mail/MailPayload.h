#pragma once

#include <optional>

#include "Engine/Data/Value.h"
#include "Scripts/App/Core/RewardMap.h"

struct InGameMessage;

/// What mail contains beside its text.
namespace MailPayload {

constexpr const char *Lives = "Lives", *BundleId = "BundleId", *BundleQty = "BundleQty",
                     *RewardMap = "RewardMap", *MilestoneReward = "ThresholdReward",
                     *RankedEventWinner = "rankedWinner", *EventId = "EventId",
                     *PartitionId = "PartitionId", *Rank = "Rank", *NewTier = "NewTier",
                     *PreviousTier = "PreviousTier";

/// What a mail may give: only lives if a player has sent it.
Value AllowedIn(const InGameMessage& mail);

/// None if the value is no number.
std::optional<int> IntegerIn(const Value& payload, const char* key);

/// The rewards that the payload contains as JSON text, if any. Throws std::runtime_error if the
/// text cannot be read.
::RewardMap RewardsOf(const Value& payload);

}  // namespace MailPayload
