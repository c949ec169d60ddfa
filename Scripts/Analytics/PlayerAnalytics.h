#pragma once

#include <map>
#include <string>

/// What the player's record and the economy report. An empty source is none.
namespace AnalyticsManager {

using ItemAmounts = std::map<std::string, int>;

/// A bundle of the catalogue was bought with items, or granted.
void RecordPurchaseBundle(const std::string& bundleId, int bonusCurrencyReward,
                          const std::string& source);
/// A grant that the catalogue does not list.
void RecordPurchaseBundle(const std::string& name, const std::string& source,
                          const ItemAmounts& cost, const ItemAmounts& reward);
void RecordConsumeItem(const std::string& itemId, int quantity);
void RecordMaxSpendUpdateEvent(bool updatedFromIap, int oldMaxSpend);

void RecordQuestComplete(const std::string& questId, const std::string& rewardItem,
                         const std::string& propName, int propId, int energyCost,
                         const std::string& chapterRewardBundleId);
void RecordFtueEvent(const std::string& eventName, const std::string& ftueName);
void RecordEquipItem(const std::string& itemName, int itemId);
/// `buttonClicked` is empty when the popup opens.
void RecordLivesPopupEvent(const std::string& buttonClicked, const std::string& buttonShow);

// For install attribution. There is no such service here: they go to the log.
void TrackAttributionD0CoinSpendEvent(int index);
void TrackAttributionBoosterUsageEvent(int tier);
void TrackAttributionExtraMovesEvent(int tier);
void TrackAttributionStoreOpen();

}  // namespace AnalyticsManager
