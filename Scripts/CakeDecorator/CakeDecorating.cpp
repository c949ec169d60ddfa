// How sugar becomes patterns, cakes and prizes.

#include <ranges>
#include <utility>

#include "Scripts/Analytics/LiveEvents/CakeDecoratorAnalytics.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Episodes/CakeDecoratorDataManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Economy/FreeBundle.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Store/Shop/StorePopupController.h"

namespace {

// Returned without a look at the catalogue, so KnownBundle never gives an empty name.
constexpr const char* LastResortBundleId = "SINGLE_PLAYER_EVENT_REWARD_BUNDLE";

/// The bundle, or a default one if the catalogue lacks it.
std::string KnownBundle(const std::string& bundleId) {
  for (const std::string& candidate :
       {bundleId, std::string(CakeDecoratorEventManager::PLACEHOLDER_BUNDLE_ID)}) {
    if (EconomyManager::Instance().BundleExists(candidate)) return candidate;
  }
  return LastResortBundleId;
}

/// The numbers in a text like "1:0:4". Empty if there is anything else in it.
std::vector<int> NumbersIn(const std::string& key) {
  std::vector<int> numbers;
  for (auto part : std::views::split(key, ':')) {
    int number = 0;
    // One bad part discards the numbers before it: "1:x:4" gives nothing rather than 1, so a
    // caller that checks the count rejects the key.
    if (!ParseNumber({part.begin(), part.end()}, number)) return {};
    numbers.push_back(number);
  }
  return numbers;
}

}  // namespace

// Choice 3 for layer 1 of cake 0 in episode 2 is CAKE_PATTERN_2_0_1_3. Players' balances are kept
// under these names, so a change of format would lose sight of patterns already owned.
std::string CakeDecoratorEventManager::GetPatternChoiceInventoryName(
    const CakePatternChoice& choice) {
  return Format("CAKE_PATTERN_{0}_{1}_{2}_{3}", choice.EpisodeIndex, choice.DessertIndex,
                choice.LayerIndex, choice.ChoiceIndex);
}

std::string CakeDecoratorEventManager::GetPatternChoiceBundleName(const CakePatternChoice& choice) {
  return GetPatternChoiceInventoryName(choice) + "_BUNDLE";
}

// A layer.

void CakeDecoratorEventManager::ApplyNextLayerDecoration(int choiceIndex, int decoratedLayerIndex,
                                                         const DessertReference& cake,
                                                         std::function<void(bool)> callback,
                                                         bool redecorating) {
  // The callback and the pattern are kept as members because a redecoration may have to wait for
  // the store or a purchase. There is room for one request at a time, and each path ends in
  // EndDecoration.
  _layerDecorationCallback = std::move(callback);
  _chosenPattern = {cake.EpisodeIndex, cake.DessertIndex, decoratedLayerIndex, choiceIndex};
  if (!Config()) return EndDecoration(false);
  if (redecorating) return Redecorate();

  int price = CurrentLayerCost();
  // A balance equal to the price is enough: 5 for a price of 5 leaves 0. Nothing has been changed
  // when this fails.
  if (AltCurrencyCount() < price) {
    DebugLog::LogError(Format("Insufficient balance of alternative currency = {0}, needed = {1}",
                              AltCurrencyCount(), price));
    return EndDecoration(false);
  }
  if (price > 0) {
    Data().Currency -= price;
    AnalyticsManager::RecordAltCurrencySpent(price);
  }
  // Stored before the advance, because finishing the cake reads the choices of all its layers,
  // this one included.
  Data().SetCakeDecoratorChoice(_chosenPattern);
  AdvanceToNextLayer(_chosenPattern);
  // Before the save: the callback takes the prize of a finished cake, and one save holds both.
  EndDecoration(true);
  RaiseEventUpdate();
  DataSync();
}

bool CakeDecoratorEventManager::IsCurrentCake(int episodeIndex, int dessertIndex) const {
  return episodeIndex == EpisodeIndex() && dessertIndex == DessertIndex();
}

void CakeDecoratorEventManager::AdvanceToNextLayer(const CakePatternChoice& decorated) {
  // Progress moves only if the decorated layer is the one that is due.
  if (!IsCurrentCake(decorated.EpisodeIndex, decorated.DessertIndex) ||
      decorated.LayerIndex != LayerIndex())
    return;
  const DessertReference cake(decorated.EpisodeIndex, decorated.DessertIndex);
  int layerCount = LayerCountForDessert(cake.DessertIndex, cake.EpisodeIndex);
  AnalyticsManager::RecordCakeDecoratorDessertDecorate(CurrentLayerCost(), decorated.ChoiceIndex);
  // With three layers, decorating layer 0 moves the index to 1 and layer 1 moves it to 2. That is
  // the last layer, so in the last cake of an episode the next episode starts loading now.
  // Decorating layer 2 finishes the cake.
  if (LayerIndex() + 1 >= layerCount) return FinishCake(cake);
  ++Data().LayerIndex;
  if (LayerIndex() + 1 == layerCount && IsLastOfEpisode(cake))
    DataManager().TryLoadEpisode(cake.EpisodeIndex + 1);
}

bool CakeDecoratorEventManager::IsLastOfEpisode(const DessertReference& cake) const {
  return cake.DessertIndex + 1 >= Config()->CakesIn(cake.EpisodeIndex);
}

// The patterns go to the inventory first, since they are looked up by the current episode and
// cake, which change below. The finished cake is remembered apart from those indices, so that its
// prize can still be found after they have moved on.
void CakeDecoratorEventManager::FinishCake(const DessertReference& cake) {
  AddFinishedCakeChoicesToInventory();
  AnalyticsManager::RecordCakeDecoratorDessertComplete();
  Data().LayerIndex = 0;
  _currentlyCompletedDessert = cake;
  if (IsLastOfEpisode(cake)) {
    FinishEpisode();
  } else {
    SetJustCompletedDessertIndex(cake.DessertIndex);
    ++Data().DessertIndex;
    AnalyticsManager::RecordCakeDecoratorDessertStart();
  }
  TryTriggerWorldMapFtue();
}

void CakeDecoratorEventManager::FinishEpisode() {
  Data().DessertIndex = 0;
  // Episode 0 has no final prize and starts further downloads instead. For later ones the prize is
  // only marked as available here; ApplyFinalEpisodePrize pays it.
  if (EpisodeIndex() > 0) {
    Data().LastFinishedEpisodeIndex = EpisodeIndex();
    Data().PrizeAvailability = true;
    ScheduleEpisodeEndPopup();
  } else {
    DownloadAhead();
  }
  SetJustCompletedDessertIndex(-1);
  ++Data().EpisodeIndex;
  DataManager().TryLoadEpisode(EpisodeIndex());
  TryStartEpisode();
}

void CakeDecoratorEventManager::EndDecoration(bool success) {
  // The callback is taken out before it is called. It therefore runs at most once, and may itself
  // start a new request without that one being wiped.
  if (auto callback = std::exchange(_layerDecorationCallback, nullptr)) callback(success);
}

// The patterns that the player owns.

void CakeDecoratorEventManager::AddFinishedCakeChoicesToInventory() {
  for (int layer = 0; layer < CurrentDessertLayersCount(); ++layer) {
    // Takes the choice in force when the cake is finished, so a pattern replaced by then is not
    // added.
    int choice = Data().GetCakeDecoratorChoice(EpisodeIndex(), DessertIndex(), layer);
    std::string item =
        GetPatternChoiceInventoryName({EpisodeIndex(), DessertIndex(), layer, choice});
    ThePlayer().ModifyItemBalance(item, 1);
    AnalyticsManager::RecordPurchaseBundle("cake_decorator_cake_completion", "", {}, {{item, 1}});
  }
}

void CakeDecoratorEventManager::OnEconomyDataLoaded(const EconomyDataLoadedEvent&) {
  // Balances can be changed only for a loaded player, and the flag keeps finished work from being
  // repeated.
  if (PlayerPersistenceManager::IsPlayerLoaded() && !Data().OldChoicesAddedToInventory)
    AddCakePatternChoicesToInventory();
}

/// Runs once, for cakes that were finished before patterns were items.
void CakeDecoratorEventManager::AddCakePatternChoicesToInventory() {
  bool areAllRead = true;
  for (const auto& [key, choice] : Data().Choices) {
    std::vector<int> place = NumbersIn(key);
    if (place.size() != 3) {
      DebugLog::LogError("[CakeDecorator] Couldn't parse pattern choices");
      // The current cake is left out, because its patterns are added when it is finished and would
      // count twice. If cake 1 of episode 2 is current, key "2:0:3" with choice 1 adds
      // CAKE_PATTERN_2_0_3_1, and "2:1:0" is passed over.
      areAllRead = false;
    } else if (!IsCurrentCake(place[0], place[1])) {
      std::string item = GetPatternChoiceInventoryName({place[0], place[1], place[2], choice});
      ThePlayer().ModifyItemBalance(item, 1);
    }
  }
  Data().OldChoicesAddedToInventory = areAllRead;
}

// Another pattern for a finished layer. It is free on the current cake, and if owned.

void CakeDecoratorEventManager::Redecorate() {
  std::string item = GetPatternChoiceInventoryName(_chosenPattern);
  // Tries the free cases first, then a purchase, then the store. The store answers through the two
  // StorePopup methods below, and the callback waits until then.
  if (ThePlayer().GetItemBalance(item) > 0 ||
      IsCurrentCake(_chosenPattern.EpisodeIndex, _chosenPattern.DessertIndex))
    return RedecorateLayer(_chosenPattern);
  if (EconomyManager::Instance().CanAffordBundle(GetPatternChoiceBundleName(_chosenPattern)))
    return RequestPurchaseAndSetSelectedCakePattern();
  StorePopupController::Open("lowfunds_prop", this);
}

// Changes the stored choice only. The layer, cake and episode indices stay, as no progress is
// made.
void CakeDecoratorEventManager::RedecorateLayer(const CakePatternChoice& choice) {
  Data().SetCakeDecoratorChoice(choice);
  EndDecoration(true);
  RaiseEventUpdate();
  DataSync();
}

void CakeDecoratorEventManager::RequestPurchaseAndSetSelectedCakePattern() {
  // The pattern is copied into the callback, so the choice that is stored is the one that was paid
  // for, even if _chosenPattern has changed by the time the purchase succeeds.
  ThePlayer().RequestPurchaseAndSetCakePatternChoice(
      _chosenPattern, [this, bought = _chosenPattern] { RedecorateLayer(bought); },
      [this] { EndDecoration(false); });
}

void CakeDecoratorEventManager::StorePopupPurchaseCanceled() { EndDecoration(false); }

void CakeDecoratorEventManager::StorePopupPurchaseSucceeded() {
  // Checked again, because what was bought in the store may still not cover the pattern.
  if (EconomyManager::Instance().CanAffordBundle(GetPatternChoiceBundleName(_chosenPattern)))
    RequestPurchaseAndSetSelectedCakePattern();
  else
    EndDecoration(false);
}

// Prizes.

std::string CakeDecoratorEventManager::SafeBundleId(int episodeIndex, int dessertIndex) const {
  // Empty if the cake is unknown or has no prize of its own, which callers take as nothing to pay.
  // A prize that is named but not in the catalogue is replaced by a default. The final prize below
  // has no such empty case.
  const auto* cake = Config() ? Config()->Find(episodeIndex, dessertIndex) : nullptr;
  return cake && !cake->Prize.empty() ? KnownBundle(cake->Prize) : "";
}

std::string CakeDecoratorEventManager::FinalPrizeBundleId(int episodeIndex) const {
  const auto* episode = Config() ? Config()->Find(episodeIndex) : nullptr;
  return KnownBundle(episode ? episode->Prize : "");
}

std::string CakeDecoratorEventManager::CurrentEpisodeFinalPrizeBundleId() const {
  return FinalPrizeBundleId(EpisodeIndex());
}

/// The caller saves.
RewardMap CakeDecoratorEventManager::Pay(const std::string& bundleId) {
  const StoreItem* bundle = GiveFreeBundle(bundleId);
  // An empty map stands for a bundle that was not given.
  return bundle ? RewardMap(bundle->Reward) : RewardMap();
}

RewardMap CakeDecoratorEventManager::ApplyRewardForFinishedDessert() {
  // The claim is cleared before anything is paid, so a second call for the same cake returns
  // nothing.
  if (!std::exchange(_currentlyCompletedDessert.RewardAvailable, false)) return {};
  const DessertReference& cake = _currentlyCompletedDessert;
  std::string bundleId = SafeBundleId(cake.EpisodeIndex, cake.DessertIndex);
  if (bundleId.empty()) return {};
  RewardMap reward = Pay(bundleId);
  RaiseEventUpdate();
  DataSync();
  return reward;
}

RewardMap CakeDecoratorEventManager::ApplyFinalEpisodePrize() {
  // The order keeps the prize for later: while the player is not loaded, the mark is not touched.
  // Otherwise it is cleared in the same step as it is read, and the prize is paid once.
  if (!PlayerPersistenceManager::IsPlayerLoaded() ||
      !std::exchange(Data().PrizeAvailability, false))
    return {};
  // The index has already moved on: after episode 2 it is 3, so the prize is that of episode 2.
  RewardMap reward = Pay(FinalPrizeBundleId(EpisodeIndex() - 1));
  RaiseEventUpdate();
  DataSync();
  return reward;
}

RewardMap CakeDecoratorEventManager::ConvertAltCurrency() {
  int balance = AltCurrencyCount();
  if (balance < 1) return {};
  // One bundle is paid for the whole balance, whatever its size. The balance is cleared only after
  // the bundle has been given.
  RewardMap reward = Pay(DEFAULT_CONVERSION_BUNDLE);
  if (reward.empty()) return {};  // the sugar stays
  Data().Currency = 0;
  AnalyticsManager::RecordCakeDecoratorDessertConvert(balance);
  RaiseEventUpdate();
  DataSync();
  return reward;
}
