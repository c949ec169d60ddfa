#include "Scripts/SeasonPass/Popups/SeasonPassStoreComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailManager.h"
#include "Scripts/SeasonPass/SeasonOutfit.h"
#include "Scripts/SeasonPass/SeasonPassCommands.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

REGISTER(SeasonPassStoreComponent)

bool SeasonPassStoreComponent::IsOffered() {
  return IsFeatureOn(FeatureGates::FeatureType::BAKING_PASS_EVENT) && SeasonPass() &&
         SeasonPass()->IsEventActive() && !SeasonPass()->HasPremiumPass() &&
         SeasonPass()->GetStoreItem();
}

void SeasonPassStoreComponent::Init(const StoreItem& item, const std::string& context,
                                    StorePopupEventHandler* eventHandler) {
  auto season = SeasonPass()->CurrentEvent();
  if (!season) return Object()->Destroy();  // the season ended while the store was filled
  if (!Offer(item, context, eventHandler)) return;
  _lives->SetText(ToText(SeasonPassEventManager::LivesWithPass(*season)));
  auto outfit = SeasonPass()->GetNextChasePrizeLevel();
  if (outfit && SeasonOutfit::IsNoneLeft(*outfit))
    _outfitName->SetText(Localize("Lbl_Season_Gift"));
  _outOfMoves = StringExtensions::ToLower(context).find("outofmoves") != std::string::npos;
  _moves->SetActive(_outOfMoves);
  if (!_outOfMoves) return;
  auto deal = PreFailManager::Instance().SpecialDeal();
  _movesText->SetText(Format("+{0}", deal ? deal->BonusMoves : PreFailManager::Instance().Moves()));
}

void SeasonPassStoreComponent::OnPurchaseSuccess() {
  SeasonPass()->Session().PlayUnlock = true;
  SeasonPass()->OnPurchaseSuccess(_outOfMoves);
  SeasonPassCommands::QueueBoughtTrack();
  StoreItemComponent::OnPurchaseSuccess();
}
