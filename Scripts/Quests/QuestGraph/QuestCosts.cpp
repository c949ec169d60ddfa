// Gives some players other quest costs than the region files have.

#include "Engine/Core/Reset.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Content/Downloads/StreamingAssetsManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"

namespace {

constexpr const char* DefaultVariant = "Default";

/// The variant last reported to the analytics, because every sync brings it again.
std::string recordedVariant;
const Reset resetRecordedVariant([] { recordedVariant.clear(); });

}  // namespace

void QuestManager::ListenForCosts() {
  ExperimentManager::Instance().Subscribe(this, "energyEconomy", [this](const RemoteValue& value) {
    if (value.Text.find_first_not_of(" \t\n") != std::string::npos)
      EnergyEconomyVariant = value.Text;
  });
  Events::AddListener(this, &QuestManager::OnPlayerDataLoadedEvent);
  Events::AddListener(this, &QuestManager::OnRegionDataLoadedEvent);
}

/// Only new players get the variant. Others keep their costs.
void QuestManager::OnPlayerDataLoadedEvent(const PlayerDataLoadedEvent&) {
  std::optional<std::string>& variant = PlayerRecord().EnergyEconomyVariant;
  if (!EnergyEconomyVariant.empty() && variant.value_or("").empty() &&
      PlayerRecord().completedQuests.empty()) {
    variant = EnergyEconomyVariant;
    ThePlayer().DataSync();  // its reply calls this function again
  }
  if (std::string name = variant.value_or("None"); std::exchange(recordedVariant, name) != name)
    AnalyticsManager::RecordEvent(AnalyticsEventType::energy_variant, {{"energy_variant", name}});
}

/// The region files already have the default variant's costs.
void QuestManager::OnRegionDataLoadedEvent(const RegionDataLoadedEvent&) {
  if (!PlayerPersistenceManager::IsPlayerLoaded())
    return DebugLog::LogError("[QuestManager] Can't apply energy variant for null player data");
  std::string variant = PlayerRecord().EnergyEconomyVariant.value_or("");
  if (variant.empty()) variant = DefaultVariant;
  if (variant != DefaultVariant || !_energyEconomyOverrides.empty()) LoadEnergyVariant(variant);
}

void QuestManager::LoadEnergyVariant(const std::string& variant) {
  if (!Files::IsPlainName(variant))
    return DebugLog::LogError("[QuestManager] No energy economy can be named " + variant);
  StreamingAssetsManager::Instance()->LoadTextStreamingAsset(
      "EnergyEconomy/energyEconomy_" + variant + ".json",
      [self = Ref(this), variant](const std::optional<std::string>& text) {
        if (!self) return;
        if (!text || text->empty())
          return DebugLog::LogError("[QuestManager] Error loading energy economy: " + variant);
        try {
          self->_energyEconomyOverrides =
              RemoteValue{variant, *text}.To<std::map<std::string, int>>().value();
          self->ApplyEnergyOverrides();
        } catch (const std::exception& error) {
          DebugLog::LogError(Format("[QuestManager] Failed to load energy overrides {0}: {1}",
                                    variant, error.what()));
        }
      });
}

/// Changes the regions' shared records, where everybody reads the costs.
void QuestManager::ApplyEnergyOverrides() const {
  RegionDataManager& regions = RegionDataManager::Instance();
  if (!regions.CurrentRegion())
    return DebugLog::LogError("[QuestManager] Can't apply energy overrides for null quests");
  for (int id = 1; id <= regions.HighestAvailableRegion(); ++id) {
    regions.GetDataById(id, [costs = _energyEconomyOverrides](RegionDataManager::Region region) {
      if (!region) return;
      for (const auto& [questId, quest] : region->Quests) {
        auto cost = costs.find(questId);
        if (cost != costs.end())
          region->Quests[questId].EnergyCost = cost->second;
        else
          DebugLog::LogWarning("[QuestManager] No override found for quest: " + questId);
      }
    });
  }
}
