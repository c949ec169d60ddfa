#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/SeasonPass/Popups/ISeasonPassAddonPopup.h"
#include "Scripts/Store/Shop/ProductSeller.h"

class Button;
struct SeasonPassPurchasedEvent;

/// Sells the premium pass of the running season.
class PremiumPassOffer : public ISeasonPassAddonPopup, public ProductSeller {
  FIELDS(ISeasonPassAddonPopup, _priceText, _content, _buyButton)
  METHODS(OnPurchase)

 public:
  void OnPurchase();
  void OnPurchaseSuccess() override;

 protected:
  /// False if the platform does not sell the pass.
  bool ShowPrice();

  Ref<Text> _priceText, _content;
  Ref<Button> _buyButton;

 private:
  /// The pass of a purchase can arrive late, and the popup would sell it again.
  void OnPassBought(const SeasonPassPurchasedEvent& event) { ClosePopup(); }

  std::string _productId;
};

/// Reminds players of the premium prizes that they have reached and would get with the pass.
class SeasonPassFomoPopupController : public PremiumPassOffer {
  FIELDS(PremiumPassOffer, _titleHeader, _prizesContainer)

 public:
  /// 1 for the reminder of a level, 2 for the last chance.
  void Init(int triggerType);
  /// Also opens the track, where the promised prizes wait.
  void OnPurchaseSuccess() override;
  /// The prizes that the reminder lists, in the order shown.
  static RewardMap PremiumPrizes();

 private:
  void ShowPrizes();

  Ref<Text> _titleHeader;
  Ref<SceneObject> _prizesContainer;
};

/// Shows what the premium pass brings.
class SeasonPassBenefitsPopupController : public PremiumPassOffer {
  FIELDS(PremiumPassOffer, _newMaxLives, _newMaxLivesContentText, _profileImage, _outfitName)

 public:
  static constexpr int DefaultPremiumMaxLives = 8;
  void Init() override;

 private:
  Ref<Text> _newMaxLives, _newMaxLivesContentText, _outfitName;
  Ref<Image> _profileImage;
};
