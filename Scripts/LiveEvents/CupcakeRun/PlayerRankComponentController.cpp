#include "Scripts/LiveEvents/CupcakeRun/PlayerRankComponentController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Items/Items.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(PlayerRankComponentController)

namespace {

/// Null if the rank has no prize.
const StoreItem* PrizeOf(int rank) {
  Ref<LeagueEventManager> league = PlayerEventManager::Get<LeagueEventManager>();
  auto event = league ? league->CurrentEvent() : nullptr;
  if (!event || rank < 1 || rank > std::ssize(event->Rewards)) return nullptr;
  return EconomyManager::Instance().GetBundleInfo(event->Rewards[rank - 1]);
}

/// Shows the picture of one of the first ranks. False for other ranks.
bool ShowOfRank(const Ref<Image>& image, const std::vector<Asset<Sprite>>& sprites, int rank) {
  bool isAmongThem = rank >= 1 && rank <= std::ssize(sprites);
  if (isAmongThem) image->SetSprite(sprites[rank - 1]);
  image->Object()->SetActive(isAmongThem);
  return isAmongThem;
}

}  // namespace

void PlayerRankComponentController::Init(const LeagueLeaderboardEntry& entry) {
  ComponentController::Init();
  _playerName->SetText(
      PlayerUtils::NameInLists(entry.Name, entry.PremiumBakingPassExpirationTimeMs));
  _trophyCount->SetText(ToText(entry.Score));
  _levelCount->SetText(ToText(entry.Level));
  _playerRank->SetText(ToText(entry.Rank));
  ShowOfRank(_rankImage, _rankSprites, entry.Rank);
  bool isOwn = entry.UserId == AuthManager::Instance().UserId();
  _backingImage->SetSprite(_backingSprites.at(isOwn ? 1 : 0));
  ShowPrize(entry.Rank);
}

void PlayerRankComponentController::ShowPrize(int rank) {
  _prizeImage->Object()->SetActive(false);
  _cashPrizeImage->Object()->SetActive(false);
  const StoreItem* prize = PrizeOf(rank);
  if (!prize || prize->Reward.empty()) return;
  int coins = prize->GetBundleHardCurrencyReward();
  if (coins > 0 && ShowOfRank(_cashPrizeImage, _cashPrizeSprites, rank))
    _cashPrizeCount->SetText(ToText(coins));
  else
    ShowItem(prize->Reward);
}

/// There is room for one item: shows the last.
void PlayerRankComponentController::ShowItem(const RewardMap& reward) {
  const auto& [itemId, count] = *std::prev(reward.end());
  std::string picture = Booster::NoUnlimitedAlias(itemId);
  _prizeImage->Object()->SetActive(true);
  Items::ShowIcon(_prizeImage, picture);
  _unlimitedIcon->Object()->SetActive(picture != itemId);
  _prizeCount->SetText(Items::AmountText(itemId, count, Items::Duration::ShortMinutes));
}
