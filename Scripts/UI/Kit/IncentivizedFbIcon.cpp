#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

/// Shows what connecting a Facebook account earns once, on the button for it.
class IncentivizedFbIcon : public Component {
  FIELDS(Component, _rewardsObj, _textReward)

 protected:
  void OnCreated() override {
    RefreshIncentivizedIcon();
    Events::AddListener(this, &IncentivizedFbIcon::OnAuthEvent);
  }
  void OnStarted() override {
    const EconomyManager& economy = EconomyManager::Instance();
    const StoreItem* bundle = economy.IsLoaded()
                                  ? economy.GetBundleInfo(Constants::IncentivizedFBConnectBundleId)
                                  : nullptr;
    std::string form = LanguageManager::GetLocalizedText("Lbl_FacebookCoins");
    _textReward->SetText(bundle ? Format(form, bundle->GetBundleHardCurrencyReward()) : "");
  }

 private:
  void OnAuthEvent(const AuthEvent& event) { RefreshIncentivizedIcon(); }

  void RefreshIncentivizedIcon() { _rewardsObj->SetActive(IsRewarded()); }

  static bool IsRewarded() {
    using Feature = FeatureGates::FeatureType;
    return IsFeatureOn(Feature::INCENTIVIZED_FB_CONNECT) && !AuthManager::IsLoggedInToFacebook() &&
           !EconomyManager::Instance().IsOneTimeBundleOwned(
               Constants::IncentivizedFBConnectBundleId);
  }

  Ref<SceneObject> _rewardsObj;
  Ref<Text> _textReward;
};

}  // namespace

REGISTER(IncentivizedFbIcon)
