#include "Scripts/LiveEvents/Leagues/SinglePlayerRankComponentController.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/UI/Items/BundleItemsAddon.h"
#include "Scripts/UI/Profile/PlayerUtils.h"
#include "Scripts/UI/Tooltips/TooltipController.h"

REGISTER(SinglePlayerRankComponentController)
REGISTER(SinglePlayerLocalRankComponentController)

namespace {

constexpr int LastRankWithBox = 10;

/// Ranks without a sprite keep the template's.
void ShowOfRank(const Ref<Image>& image, const std::vector<Asset<Sprite>>& sprites, int rank) {
  if (rank >= 1 && rank <= std::ssize(sprites)) image->SetSprite(sprites[rank - 1]);
}

}  // namespace

void SinglePlayerRankComponentController::Init(const CommonLeagueLeaderboardEntry& entry,
                                               const std::string& collectionPiece,
                                               bool enableRewardIcon, float startingAlpha) {
  SetAlpha(startingAlpha);
  std::int64_t seasonPassEnd = entry.PremiumBakingPassExpirationTimeMs;
  _playerName->SetText(PlayerUtils::NameInLists(entry.Name, seasonPassEnd));
  bool hasSeasonPass = PlayerClockManager::CurrentEpoch() < seasonPassEnd;
  _goldFrame->SetActive(hasSeasonPass);
  _frame->SetActive(!hasSeasonPass);
  PlayerUtils::GetPlayerProfileSprite(
      entry.FacebookId, entry.PlayerIcon, entry.PlayerIconId,
      Bind([this](Asset<Sprite> picture) { _playerPicture->SetSprite(picture); }));

  _collectedPieceCount->SetText(Format("{0}", entry.Score));
  _collectedPieceImage->Object()->SetActive(!collectionPiece.empty());
  if (!collectionPiece.empty()) _collectedPieceImage->SetSprite(ContentSprite(collectionPiece));
  ShowRank(entry.Rank);
  UpdatePrizeBox(entry.Rank, enableRewardIcon);
  ComponentController::Init();
}

void SinglePlayerRankComponentController::SetAlpha(float alpha) { _canvas->SetAlpha(alpha); }

void SinglePlayerRankComponentController::ShowRank(int rank) {
  _playerRank->SetText(Format("{0}", rank));
  _rankImage->Object()->SetActive(rank >= 1 && rank <= std::ssize(_rankImages));
  ShowOfRank(_rankImage, _rankImages, rank);
  ShowOfRank(_prizeImage, _prizeImages, rank);
}

void SinglePlayerRankComponentController::UpdatePrizeBox(int rank, bool enableRewardIcon) {
  bool isOffered = enableRewardIcon && League() && League()->BaseCurrentEvent();
  _prizeImage->SetMaterial(isOffered ? nullptr : Assets::Get<Material>("Grey"));
  std::vector<std::string> rewards;
  if (isOffered) rewards = League()->GetCurrentTierRankedRewards();
  _prizeBundle = rank >= 1 && rank <= std::ssize(rewards) ? rewards[rank - 1] : "";
  bool hasPrize = !isOffered || !_prizeBundle.empty();
  _prizeImage->Object()->SetActive(hasPrize && rank <= LastRankWithBox);
  _prizeButton->SetInteractable(!_prizeBundle.empty() &&
                                EconomyManager::Instance().GetBundleInfo(_prizeBundle));
}

void SinglePlayerRankComponentController::ShowPrize() {
  TooltipController::Instance()->ShowTooltipAtPlaceholderPosition(
      TooltipController::TooltipLocation::Left, _prizeTooltip, _prizeImage->Get<Rectangle>(),
      [bundle = _prizeBundle](const Ref<SceneObject>& tooltip) {
        Ref<BundleItemsAddon> items = tooltip ? tooltip->GetBelow<BundleItemsAddon>() : nullptr;
        if (items) items->Init(bundle, true);
      });
}

Ref<CommonLeaderboard> SinglePlayerRankComponentController::League() const {
  return PlayerEventManager::Get<SinglePlayerLeagueEventManager>();
}
