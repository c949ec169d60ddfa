#include "Scripts/SeasonPass/Popups/PremiumPassOffers.h"

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/SeasonPass/SeasonOutfit.h"
#include "Scripts/SeasonPass/SeasonPassCommands.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEvents.h"
#include "Scripts/SeasonPass/SeasonPrizes.h"
#include "Scripts/SeasonPass/ShownSeason.h"
#include "Scripts/SeasonPass/Themes/SeasonPassThemeManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/UI/Items/BundleItemComponent.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(SeasonPassFomoPopupController)
REGISTER(SeasonPassBenefitsPopupController)

namespace {

using PrizeType = SeasonPassEventConfig::PrizeType;

constexpr const char* MysteryBox = "SeasonPass_PrizeBox_Mystery";
constexpr const char* PrizeBox = "SeasonPass_PrizeBox_Paid";

/// What is worth a reminder, the best first.
constexpr const char* RemindedPrizes[] = {MysteryBox,
                                          PrizeBox,
                                          "HARD_CURRENCY",
                                          "SINGLE_BREAKER",
                                          "UNLIMITED_LIVES",
                                          "ROW_BREAKER",
                                          "COLUMN_BREAKER",
                                          "UNLIMITED_MATCH5_RANDOM_REPLACEMENT",
                                          "UNLIMITED_MATCHL_RANDOM_REPLACEMENT",
                                          "UNLIMITED_MATCH4_RANDOM_REPLACEMENT",
                                          "X_BREAKER",
                                          "COLOR_BREAKER",
                                          "MATCH5_RANDOM_REPLACEMENT",
                                          "MATCHL_RANDOM_REPLACEMENT",
                                          "MATCH4_RANDOM_REPLACEMENT"};

bool IsSwitchedOff() { return !IsFeatureOn(FeatureGates::FeatureType::BAKING_PASS_EVENT); }

bool IsSeasonRunning(const ShownSeason& season) { return season && season.Config().IsRunning(); }

void Count(const SeasonPassEventConfig::LevelData& prize, RewardMap& into) {
  if (prize.PrizeType == PrizeType::Box) ++into[PrizeBox];
  if (prize.PrizeType == PrizeType::Mystery) ++into[MysteryBox];
  if (prize.PrizeType != PrizeType::Generic) return;
  RewardMap reward = SeasonPrizes::ClaimableOf(prize.Prize);
  if (reward.empty()) return;
  const auto& [itemId, amount] = *reward.begin();
  into[itemId] += amount;
}

}  // namespace

// The purchase.

bool PremiumPassOffer::ShowPrice() {
  const StoreItem* bundle = SeasonPass()->GetStoreItem();
  const StoreProduct* product =
      bundle ? InAppPurchaseManager::Instance().GetStoreProduct(bundle->GetProductId()) : nullptr;
  if (!product) return false;
  _productId = bundle->GetProductId();
  _priceText->SetText(product->Price);
  Events::AddListener(this, &PremiumPassOffer::OnPassBought);
  return true;
}

void PremiumPassOffer::OnPurchase() {
  Sell(*this, _productId, "baking_pass_benefits", "baking_pass");
}

void PremiumPassOffer::OnPurchaseSuccess() {
  if (auto seasonPass = SeasonPass()) {
    seasonPass->Session().PlayUnlock = true;
    seasonPass->OnPurchaseSuccess(false);
  }
  ProductSeller::OnPurchaseSuccess();
  if (Object()) ClosePopup();
}

// The reminder.

void SeasonPassFomoPopupController::Init(int triggerType) {
  ShownSeason season = ShownSeason::Current();
  if (IsSwitchedOff() || SeasonPass()->HasPremiumPass() || !IsSeasonRunning(season) || !ShowPrice())
    return ClosePopup();
  _titleHeader->SetText(SeasonPassThemeManager::GetSeasonName());
  _content->SetText(Localize("Battle_Pass_FOMO_Copy" + ToText(triggerType)));
  ShowPrizes();
  PopupController::Init();
  SeasonPass()->CountReminder(triggerType);
}

void SeasonPassFomoPopupController::OnPurchaseSuccess() {
  PremiumPassOffer::OnPurchaseSuccess();
  SeasonPassCommands::QueueBoughtTrack();
}

RewardMap SeasonPassFomoPopupController::PremiumPrizes() {
  ShownSeason season = ShownSeason::Current();
  if (!season) return {};
  RewardMap reached, shown;
  const auto& levels = season.Config().Levels;
  for (std::size_t i = 0; i < levels.size() && season.IsReached(static_cast<int>(i)); ++i)
    Count(levels[i].Paid, reached);
  for (const char* itemId : RemindedPrizes) {
    if (reached.contains(itemId)) shown[itemId] = reached.at(itemId);
  }
  return shown;
}

/// Shows the prizes in two lines, as large as they fit.
void SeasonPassFomoPopupController::ShowPrizes() {
  const RewardMap prizes = PremiumPrizes();
  int count = static_cast<int>(prizes.size());
  bool areFew = count <= 6;  // and can be larger
  auto lines = _prizesContainer->Get<FlowLayout>();
  lines->SetPerLine(count <= 3 ? count : (count + 1) / 2);
  if (areFew) lines->SetSpacing({56, 0});
  for (const auto& [itemId, amount] : prizes) {
    auto item = Templates::Make<BundleItemComponent>(
        areFew ? "BundleItem" : "SeasonPassFomoBundleItem", _prizesContainer);
    if (item) item->Init(itemId, amount, true);
  }
}

// The benefits.

void SeasonPassBenefitsPopupController::Init() {
  ShownSeason season = ShownSeason::Current();
  bool isRunning = IsSeasonRunning(season);
  if (IsSwitchedOff()) return ClosePopup();
  if (isRunning && !ShowPrice()) {
    InAppPurchaseManager::Instance().TellOfMissingProduct();
    return ClosePopup();
  }
  auto current = SeasonPass()->CurrentEvent();
  int lives = current ? SeasonPassEventManager::LivesWithPass(*current) : DefaultPremiumMaxLives;
  _newMaxLives->SetText(ToText(lives));
  _newMaxLivesContentText->SetText(Localize("Battle_Pass_Benefits_Prompt_Copy1", lives));
  _content->SetText(Localize(isRunning ? "Battle_Pass_Benefits_Prompt_Copy"
                                       : "Battle_Pass_Benefits_Prompt_Copy_End"));
  _buyButton->Object()->SetActive(isRunning);
  auto outfit = SeasonPass()->GetNextChasePrizeLevel();
  if (outfit && SeasonOutfit::IsNoneLeft(*outfit))
    _outfitName->SetText(SeasonOutfit::PromiseOf(*outfit));
  const PlayerData& player = PlayerRecord();
  PlayerUtils::GetPlayerProfileSprite(player.FacebookId.value_or(""), player.playerIcon,
                                      player.playerIconId.value_or(""),
                                      Bind([this](Asset<Sprite> picture) {
                                        if (picture) _profileImage->SetSprite(picture);
                                      }));
  PopupController::Init();
}
