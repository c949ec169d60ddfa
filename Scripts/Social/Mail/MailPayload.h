#pragma once

#include "Engine/Data/Value.h"
#include "Scripts/App/Core/RewardMap.h"

/// What mail says beside its text.
namespace MailPayload {

constexpr const char *RewardMap = "RewardMap", *EventId = "EventId", *PartitionId = "PartitionId",
                     *Rank = "Rank", *NewTier = "NewTier", *PreviousTier = "PreviousTier";

/// The amounts by item that the payload carries as JSON; none when it has no such text. Throws
/// std::runtime_error when that cannot be read.
::RewardMap RewardsOf(const Value& payload);

}  // namespace MailPayload
