#include "Scripts/Store/PiggyBank/PiggyBankUtils.h"

#include <algorithm>

#include "Engine/Content/ContentForm.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Win/WinRules.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Store/PiggyBank/PiggyEventPopupController.h"
#include "Scripts/Store/PiggyBank/PiggyRulesPopupController.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/UI/Notices/NoticesController.h"

namespace {

const ContentForm<PiggyBankConfig> configForm("remote/piggy_bank_config");

using Key = PlayerKeyValue::Key;
using CommandType = CommandQueue::CommandType;

constexpr const char* PiggyFull = "PiggyFull";

std::optional<PiggyBankConfig> piggyBankConfig;
const Reset resetPiggyBankConfig([] { piggyBankConfig.reset(); });

bool HasCoinsEntry() { return PlayerRecord().inventory.contains(Constants::PiggyBankCoins); }

const StoreItem* PiggyBundle() {
  if (!piggyBankConfig || !EconomyManager::Instance().BundleExists(piggyBankConfig->bundleId))
    return nullptr;
  return EconomyManager::Instance().GetBundleInfo(piggyBankConfig->bundleId);
}

void OnLatePurchase(const LatePurchaseEvent& event) {
  if (!piggyBankConfig || piggyBankConfig->bundleId != event.BundleId) return;
  PiggyBankUtils::ResetPiggyBankData();
  Events::Raise(NoticesController::UpdatePiggyNotice());
}

void ShowFullPiggy(PiggyEventPopupController& popup) {
  popup.Init();
  if (!IsFtueCompleted(PiggyFull)) PlayerRecord().completedFtues.emplace_back(PiggyFull);
}

void Queue(Owner<AbstractCommand> command, bool isForced) {
  CommandQueue::Instance().AddCommand(std::move(command), isForced,
                                      CommandQueue::ExclusivityType::None);
}

}  // namespace

namespace PiggyBankUtils {

// The configuration.

void SubscribeToConfig() {
  Events::AddListener(&OnLatePurchase);
  ExperimentManager::Instance().Subscribe(
      nullptr, "piggy_bank_config",
      [](const RemoteValue& value) { SavePiggyBankConfig(value.Text, value.IsDefault); });
}

void SavePiggyBankConfig(const std::string& json, bool isDefault) {
  if (!RemoteValue{.Text = json}.To<PiggyBankConfig>()) return;
  if (!isDefault || !PlayerKeyValue::HasDataForKey(Key::PiggyBankConfig))
    PlayerKeyValue::SetStringValue(Key::PiggyBankConfig, json);
  LoadPiggyBankConfig();
}

void LoadPiggyBankConfig() {
  std::string json = PlayerKeyValue::GetStringValue(Key::PiggyBankConfig);
  if (json.empty()) return DebugLog::LogWarning("Piggy bank config not found");
  piggyBankConfig = RemoteValue{.Text = json}.To<PiggyBankConfig>();
}

const std::optional<PiggyBankConfig>& GetPiggyBankConfig() { return piggyBankConfig; }

// The piggy bank, from its unlocking to its reset.

bool IsPiggyBankUnlocked() {
  if (!PlayerPersistenceManager::Exists()) return false;
  return ThePlayer().HasPlayerData() && PiggyBundle() &&
         ThePlayer().HighestCompletedLevelId() >= piggyBankConfig->unlockLevelId;
}

bool IsPiggyBankInitialized() {
  return HasCoinsEntry() && PlayerKeyValue::HasDataForKey(Key::PiggyBankTimer);
}

void TryShowFtue() {
  if (!IsPiggyBankUnlocked() || IsPiggyBankInitialized()) return;
  // On a new device, the record may already have coins.
  if (!HasCoinsEntry()) ResetPiggyBankCoins();
  SavePiggyBankTimer(PlayerClockManager::CurrentEpoch());
  Queue(MakeOpenPopupCommand<PiggyRulesPopupController>(
            {"OpenPiggyRulesPopupCommand", CommandType::AUTOMATIC_SALES}),
        MapController::Exists() && MapController::Instance()->MapIsReady());
}

void TryShowPiggyFullOnce() {
  if (!IsPiggyBankUnlocked() || !IsPiggyBankInitialized() || IsFtueCompleted(PiggyFull)) return;
  if (!EconomyManager::Instance().IapBundleExists(piggyBankConfig->bundleId)) return;
  Queue(
      MakeOpenPopupCommand<PiggyEventPopupController>(
          {"OpenPiggyFullEventPopupCommand", CommandType::USER_DRIVEN_LOW_PRIORITY}, ShowFullPiggy),
      false);
}

void ResetPiggyBankData() {
  ResetPiggyBankCoins();
  SavePiggyBankTimer(PlayerClockManager::CurrentEpoch());
}

void ResetPiggyBankCoins() { PlayerRecord().inventory[Constants::PiggyBankCoins] = 0; }

// Coins.

int GetPiggyBankCurrentCoins() {
  if (!HasCoinsEntry()) {
    DebugLog::LogWarning("Piggy bank coins not found");
    ResetPiggyBankCoins();
  }
  return PlayerRecord().inventory[Constants::PiggyBankCoins];
}

int GetPiggyBankRewardCoins(int levelId, int movesRemaining, MetaGameMode metaGameMode) {
  if (!piggyBankConfig) return 0;
  const EconomyManager& catalogue = EconomyManager::Instance();
  std::string id = WinRules::RewardBundleId(metaGameMode, levelId);
  WinRules::Coins coins = WinRules::CoinsOf(
      catalogue.BundleExists(id) ? catalogue.GetBundleInfo(id) : nullptr, movesRemaining);
  return piggyBankConfig->coinMultiplier * (coins.reward + coins.bonus);
}

int GetPiggyBankRequiredCoins() {
  if (const StoreItem* bundle = PiggyBundle()) return bundle->GetBundleHardCurrencyReward();
  DebugLog::LogWarning("Piggy bank bundle not found");
  return 0;
}

// Periods.

void SavePiggyBankTimer(std::int64_t millisFromEpoch) {
  PlayerKeyValue::SetLongValue(Key::PiggyBankTimer, millisFromEpoch);
  PlayerKeyValue::Save();
}

std::int64_t GetPiggyBankExpirationTime() {
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  std::int64_t start = LastDone(PlayerKeyValue::GetLongValue(Key::PiggyBankTimer).value_or(0), now);
  if (start == 0) SavePiggyBankTimer(start = now);
  std::int64_t duration = piggyBankConfig ? piggyBankConfig->duration : 0;
  if (duration <= 0) return start;
  return start + std::max<std::int64_t>((now - start) / duration + 1, 1) * duration;
}

}  // namespace PiggyBankUtils
