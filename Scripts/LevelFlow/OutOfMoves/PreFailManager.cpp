#include "Scripts/LevelFlow/OutOfMoves/PreFailManager.h"

#include <climits>

#include "Engine/Content/ContentForm.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Store/GameStoreUtils.h"

namespace {

const ContentForm<OutOfCoinsSpecialDealConfig> outOfCoinsSpecialDealForm(
    "remote/outOfCoinsSpecialDeal");
const ContentForm<PreFailManager::Config> preFailForm("remote/smartPreFail");
const ContentEnum<PreFailManager::ObjectiveType> objectives("objective");
const ContentReferences sorting("remote/smartPreFail", {{"SortOrder", "objective"}});

using ObjectiveType = PreFailManager::ObjectiveType;

/// A bonus piece is shown as the booster that brings it.
std::string ShownId(const std::string& id) {
  auto booster = Constants::BONUS_SPRITES().find(id);
  return booster == Constants::BONUS_SPRITES().end() ? id : booster->second;
}

void AddEventObjectiveItemsLost(std::vector<PreFailManager::LostItem>& list,
                                const RewardMap& itemsLost, ObjectiveType type) {
  if (itemsLost.empty()) return;
  auto& details = list.emplace_back().Details;
  for (const auto& [id, count] : itemsLost) details.push_back({ShownId(id), count, type});
}

/// None outside of a level.
Ref<BoardSessionManager> RunningAttempt() {
  return BoardManager::Exists() ? BoardManager::Instance()->CurrentSession() : nullptr;
}

int OffersSoFar() { return RunningAttempt() ? RunningAttempt()->CurrentOutOfMovesCount : 0; }

const StoreItem* PriceBundle(int paidContinue) {
  return EconomyManager::Instance().GetBundleInfo(
      GameStoreUtils::GetBundleIdForMovesPack(paidContinue));
}

}  // namespace

PreFailManager::PreFailManager() {
  ExperimentManager::Instance().Subscribe(this, "smartPreFail",
                                          RemoteValue::Taker(this, &PreFailManager::UpdateConfig));
}

void PreFailManager::UpdateConfig(Config config) {
  _config = std::move(config);
  _objectiveSortOrder.clear();
  for (int i = 0; i < std::ssize(_config.SortOrder); ++i) {
    const std::string& name = _config.SortOrder[i];
    auto type = ParseEnum<ObjectiveType>(name);
    if (type && ToText(*type) == name) _objectiveSortOrder[*type] = i;
  }
}

PreFailManager::Bundle PreFailManager::CurrentStep() const {
  return OfferRules::StepOf(_config.Bundles, OffersSoFar());
}

void PreFailManager::RewardBoosters() const {
  for (const auto& [name, count] : BoosterRewards())
    RunningAttempt()->MidlevelBoosters[*ParseEnum<BoosterType>(name)] = count;
}

bool PreFailManager::HoldsFreeContinue() const {
  return ThePlayer().GetItemBalance(Constants::FreeContinueItemID) > 0;
}

const StoreItem* PreFailManager::GetPlayOnStoreItem() const {
  if (HoldsFreeContinue()) return nullptr;
  return PriceBundle(OffersSoFar() - RunningAttempt()->FreeContinuesUsed);
}

int PreFailManager::GetPlayOnBaseCost() const {
  const StoreItem* bundle = PriceBundle(1);
  return bundle ? bundle->GetBundleCurrencyCost(Constants::HardCurrencyId) : 0;
}

std::optional<OutOfCoinsSpecialDealConfig> PreFailManager::SpecialDeal() const {
  const Value& config = ExperimentManager::Instance().OutOfCoinsSpecialDealConfig();
  if (config.IsNone() || !IsFeatureOn(FeatureGates::FeatureType::OUT_OF_COINS_DEAL)) return {};
  auto deal = ToRecord<OutOfCoinsSpecialDealConfig>(config);
  int coins = ThePlayer().HardCurrencyBalance();
  if (!OfferRules::IsDealDue(deal, OffersSoFar(), coins, GetPlayOnBaseCost())) return {};
  return deal;
}

std::vector<PreFailManager::LostItem> PreFailManager::GetLevelObjectivesLost() const {
  std::vector<LostItem> lost;
  for (const auto& [id, count] : RunningAttempt()->TotalTargets())
    lost.push_back({{{ShownId(id), count, ObjectiveType::Level}}});
  return lost;
}

std::vector<PreFailManager::LostItem> PreFailManager::GetEventObjectivesLost() const {
  std::vector<LostItem> lost;
  MetaGameMode mode = MetaGameModeUtils::CurrentMode();
  for (const Ref<EventFamily>& family : PlayerEventManager::All()) {
    const EventFamilyTraits& traits = family->Traits();
    if (traits.stake && HasAny(mode, traits.mode))
      AddEventObjectiveItemsLost(lost, family->GetItemsLost(), *traits.stake);
  }
  if (HasAny(mode, MetaGameMode::CD)) {
    AddEventObjectiveItemsLost(lost, CakeDecoratorEventManager::Instance().GetItemsLost(),
                               ObjectiveType::CakeDecorator);
  }
  std::ranges::stable_sort(lost, {}, [this](const LostItem& item) {
    auto position = _objectiveSortOrder.find(item.Type());
    return position == _objectiveSortOrder.end() ? INT_MAX : position->second;
  });
  return lost;
}
