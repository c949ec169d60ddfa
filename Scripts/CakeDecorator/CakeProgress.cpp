// The player's progress, and what follows from it.

#include <algorithm>

#include "Engine/Content/ContentForm.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Episodes/CakeDecoratorEventConfig.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"

namespace {

/// The remote value "cakeDecoratorRewardingCurrencyConfig".
struct CakeDecoratorRewardingCurrencyConfig {
  int NormalLevelWinCurrency = CakeDecoratorEventManager::DefaultLevelWinCurrency;
  int HardLevelWinCurrency = NormalLevelWinCurrency;
  int LeagueLevelWinCurrency = NormalLevelWinCurrency;
  RECORD(NormalLevelWinCurrency, HardLevelWinCurrency, LeagueLevelWinCurrency)
};
const ContentForm<CakeDecoratorRewardingCurrencyConfig> sugarForm(
    "remote/cakeDecoratorRewardingCurrencyConfig");

bool HasPlayer() { return PlayerPersistenceManager::IsPlayerLoaded(); }

std::string Worded(const std::string& key, bool english) {
  return LanguageManager::GetLocalizedText(key, english ? "English" : "");
}

}  // namespace

PlayerCakeDecoratorData& CakeDecoratorEventManager::Data() {
  return PlayerRecord().CakeDecoratorData;
}
int CakeDecoratorEventManager::AltCurrencyCount() const {
  return HasPlayer() ? Data().Currency : 0;
}
int CakeDecoratorEventManager::EpisodeIndex() const {
  return HasPlayer() ? Data().EpisodeIndex : 0;
}
int CakeDecoratorEventManager::DessertIndex() const {
  return HasPlayer() ? Data().DessertIndex : 0;
}
int CakeDecoratorEventManager::LayerIndex() const { return HasPlayer() ? Data().LayerIndex : 0; }

// Episodes.

bool CakeDecoratorEventManager::EventCompleted() const {
  return Config() && Config()->Count() > 0 && EpisodeIndex() >= Config()->Count();
}

bool CakeDecoratorEventManager::CurrentEpisodeExists() const {
  return HasPlayer() && Config() && Config()->Find(EpisodeIndex());
}

bool CakeDecoratorEventManager::CurrentEpisodeIsUnlocked() const {
  if (!CurrentEpisodeExists()) return false;
  const CakeDecoratorEpisodeConfig& episode = *Config()->Find(EpisodeIndex());
  return ThePlayer().HighestCompletedLevelId() >= episode.UnlockLevelId &&
         (episode.UnlockQuestId < 1 || IsQuestCompleted(ToText(episode.UnlockQuestId)));
}

int CakeDecoratorEventManager::UnlockLevelId() const {
  return Config() ? Config()->UnlockLevelId() : -1;
}

/// A win counts as soon as it is celebrated.
bool CakeDecoratorEventManager::IsUnlocked() const {
  if (UnlockLevelId() < 0) return false;
  int won = HasPlayer() ? ThePlayer().HighestCompletedLevelId() : 0;
  return std::max(won, PostLevelWinManager::Instance().LevelId) >= UnlockLevelId();
}

bool CakeDecoratorEventManager::IsCakePreviewActive() const {
  return HasPlayer() && ThePlayer().HighestCompletedLevelId() < UnlockLevelId();
}

// Cakes. If the current episode cannot be played, the last finished cake replaces it.

int CakeDecoratorEventManager::LastValidEpisodeIndex() const {
  return CurrentEpisodeIsUnlocked() ? EpisodeIndex() : EpisodeIndex() - 1;
}

DessertReference CakeDecoratorEventManager::LastValidDessert() const {
  if (CurrentEpisodeIsUnlocked()) return {EpisodeIndex(), DessertIndex()};
  // Episodes that the player has finished can be missing.
  int episode = Config() ? std::min(EpisodeIndex(), Config()->Count()) - 1 : 0;
  while (episode > 0 && Config()->CakesIn(episode) == 0) --episode;
  episode = std::max(episode, 0);
  return {episode, Config() ? std::max(Config()->CakesIn(episode) - 1, 0) : 0};
}

int CakeDecoratorEventManager::LastValidDessertIndex() const {
  return LastValidDessert().DessertIndex;
}

int CakeDecoratorEventManager::LastValidLayerIndex() const {
  if (CurrentEpisodeIsUnlocked()) return LayerIndex();
  DessertReference last = LastValidDessert();
  return Config() && Config()->Find(last.EpisodeIndex)
             ? LayerCountForDessert(last.DessertIndex, last.EpisodeIndex)
             : 0;
}

int CakeDecoratorEventManager::LayerCountForDessert(int dessertIndex, int episodeIndex) const {
  if (episodeIndex == 0) return FTUE_CAKE_LAYERS_COUNT;
  const auto* cake = Config() ? Config()->Find(episodeIndex, dessertIndex) : nullptr;
  if (!cake) return 0;
  return cake->Cost.empty() ? DEFAULT_LAYERS_COUNT : static_cast<int>(cake->Cost.size());
}

int CakeDecoratorEventManager::CurrentDessertLayersCount() const {
  return EventCompleted() ? LastValidLayerIndex()
                          : LayerCountForDessert(DessertIndex(), EpisodeIndex());
}

int CakeDecoratorEventManager::GetCompletedLayersForDessert(int dessertIndex,
                                                            int episodeIndex) const {
  if (episodeIndex >= LastValidEpisodeIndex()) {
    if (dessertIndex > LastValidDessertIndex()) return 0;
    if (dessertIndex == LastValidDessertIndex()) return LastValidLayerIndex();
  }
  return LayerCountForDessert(dessertIndex, episodeIndex);
}

int CakeDecoratorEventManager::CountCompletedCakes() const {
  int count = DessertIndex();
  for (int episode = 1; Config() && episode < EpisodeIndex(); ++episode)
    count += Config()->CakesIn(episode);
  return count;
}

bool CakeDecoratorEventManager::HasKitchen() const {
  return Config() && (EpisodeIndex() > 1 || (EpisodeIndex() == 1 && DessertIndex() > 0));
}

void CakeDecoratorEventManager::SetJustCompletedDessertIndex(int dessertIndex) {
  if (std::exchange(_justCompletedDessertIndex, dessertIndex) == dessertIndex) return;
  Events::Raise(CakeDecoratorJustCompletedDessertIndexValueChanged{.JustCompletedDessertIndex =
                                                                       dessertIndex});
}

int CakeDecoratorEventManager::GetDessertIndexForAssets(int dessertIndex, int episodeIndex) const {
  int episode = episodeIndex < 0 ? LastValidEpisodeIndex() : episodeIndex;
  return DessertReference(episode, dessertIndex).IndexForAssets(Config());
}

int CakeDecoratorEventManager::DessertIndexForAssets() const {
  return GetDessertIndexForAssets(DessertIndex());
}

int CakeDecoratorEventManager::GetDessertIndexGlobal(int dessertIndex) const {
  if (EpisodeIndex() == 0) return 0;
  return DessertReference(LastValidEpisodeIndex(), dessertIndex).IndexForTexts();
}

// Names.

std::string CakeDecoratorEventManager::GetDessertName(const DessertReference& cake, bool english) {
  return Worded(Format("CakeDecorator_CakeName_{0}", cake.IndexForTexts()), english);
}

std::string CakeDecoratorEventManager::GetDessertShortName(const DessertReference& cake,
                                                           bool english) {
  return Worded(Format("CakeDecorator_CakeName_Short_{0}", cake.IndexForTexts()), english);
}

std::string CakeDecoratorEventManager::GetDecorationName(int cakeIndex, int layerIndex,
                                                         int choiceIndex, bool english) {
  return Worded(
      Format("CakeDecorator_Decorate_Pattern_Text_{0}_{1}_{2}", cakeIndex, layerIndex, choiceIndex),
      english);
}

// Sugar.

int CakeDecoratorEventManager::PotentialCountOfCurrencyToEarnForLevel(int levelId) const {
  // The first win pays for the tutorial's layers.
  if (EpisodeIndex() == 1 && DessertIndex() == 0 && LayerIndex() == 0) {
    constexpr int TutorialLayers = 2;
    int price = CountOfCurrencyEnoughToCompleteFtue2(TutorialLayers, false);
    if (price > 0) return price;
  }
  const Value& setting = ExperimentManager::Instance().CakeDecoratorRewardingCurrencyConfig();
  const auto pay = setting.IsMap() ? ToRecord<CakeDecoratorRewardingCurrencyConfig>(setting, "")
                                   : CakeDecoratorRewardingCurrencyConfig();
  if (LevelManager::IsHardLevel(levelId) || LevelManager::IsExtremeLevel(levelId))
    return pay.HardLevelWinCurrency;
  bool isInLeague = HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::LEAGUE);
  return isInLeague ? pay.LeagueLevelWinCurrency : pay.NormalLevelWinCurrency;
}

int CakeDecoratorEventManager::PotentialCountOfCurrencyToEarnForNextLevel() const {
  return PotentialCountOfCurrencyToEarnForLevel(ThePlayer().NextIncompleteLevelId());
}

int CakeDecoratorEventManager::CountOfCurrencyEnoughToCompleteFtue2(
    int countLayers, bool excludeCompletedLayers) const {
  int sum = 0;
  for (int layer = excludeCompletedLayers ? LayerIndex() : 0; layer < countLayers; ++layer)
    sum += CostForLayerInCurrentDessert(layer);
  return sum;
}

RewardMap CakeDecoratorEventManager::GetItemsLost() const {
  if (!Config() || EventCompleted()) return {};
  return {{ICON_KEY, PotentialCountOfCurrencyToEarnForNextLevel()}};
}

int CakeDecoratorEventManager::GetJustCollectedAlternativeCurrency(bool consume) {
  return consume ? std::exchange(_justCollectedAltCurrency, 0) : _justCollectedAltCurrency;
}

int CakeDecoratorEventManager::CostForLayerInCurrentDessert(int layerIndex) const {
  const auto* cake = Config() ? Config()->Find(EpisodeIndex(), DessertIndex()) : nullptr;
  if (!cake || layerIndex < 0) return 0;
  const auto& overrides = ExperimentManager::Instance().CakeDecoratorLayerCostOverrides();
  auto other = overrides.find(Format("ep{0}_cake{1}", EpisodeIndex(), DessertIndex()));
  const std::vector<int>& prices = other == overrides.end() ? cake->Cost : other->second;
  return layerIndex < std::ssize(prices) ? prices[layerIndex] : 0;
}

bool CakeDecoratorEventManager::EnoughCurrencyToCompleteWholeCurrentDessert() const {
  const auto* cake = Config() ? Config()->Find(EpisodeIndex(), DessertIndex()) : nullptr;
  if (!cake) return false;
  int price = 0;
  for (int layer = LayerIndex(); layer < std::ssize(cake->Cost); ++layer)
    price += cake->Cost[layer];
  return AltCurrencyCount() >= price;
}
