#include "Scripts/Store/Ads/AdOfferPanel.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(AdOfferPanel)

namespace {

bool ComesOutBeside() { return GameCanvas::Instance()->IsLandscape(); }

}  // namespace

bool AdOfferPanel::CanOffer() {
  return AdsManager::IsReady() && IsFeatureOn(FeatureGates::FeatureType::ADS) &&
         MetaGameModeUtils::IsRewardedAdMetaMode();
}

void AdOfferPanel::OnCreated() {
  _popupFitter = Object()->GetAbove<ScaleFitter>();
  if (_popupFitter) _popupMargins = _popupFitter->Margins();
  Events::AddListener(this, &AdOfferPanel::OnOrientationChanged);
}

void AdOfferPanel::Offer(Terms terms) {
  _terms = std::move(terms);
  Events::AddListener(this, &AdOfferPanel::OnAdUpdated);
  AdsManager::Instance().RequestAd(_terms.placement);
}

void AdOfferPanel::OnAdUpdated(const AdsManagerUpdateEvent& event) {
  using enum AdsManagerUpdateEvent::Status;
  if (event.AdPlacement != _terms.placement) return;
  if (event.AdStatus == READY)
    return SlideOut(Localize(_terms.messageKey, event.RewardAmount(_terms.rewardKey)));
  if (event.AdStatus == CLOSED)
    return AudioManager::Instance()->GlobalMusicPlayer()->Play(AudioIdentifier::MAP_MUSIC, true);
  SlideIn();
}

void AdOfferPanel::OnWatchAds() {
  if (!_dropdownActive || !IsFeatureOn(FeatureGates::FeatureType::ADS)) return;
  SlideIn();
  if (_onWatch)
    _onWatch();
  else
    AdsManager::Instance().ShowAd(_terms.placement,
                                  [terms = _terms](const AdsManagerUpdateEvent& event) {
                                    terms.onRewarded(event.RewardAmount(terms.rewardKey));
                                  });
}

void AdOfferPanel::SlideOut(const std::string& message) {
  for (const Ref<Text>& text : _messages) text->SetText(message);
  _dropdownActive = true;
  Slide();
}

void AdOfferPanel::SlideIn() {
  _dropdownActive = false;
  Slide();
}

void AdOfferPanel::Slide() {
  constexpr const char *Below = "Dropdown_Enter", *Beside = "Dropdown_Enter_LS",
                       *Away = "Dropdown_Exit";
  for (const char* trigger : {Below, Beside, Away}) _animator->ResetTrigger(trigger);
  _animator->SetTrigger(!_dropdownActive ? Away : ComesOutBeside() ? Beside : Below);
}

Ref<SceneObject> AdOfferPanel::WatchButton() const {
  return ComesOutBeside() ? _buttonBeside : _buttonBelow;
}

void AdOfferPanel::LateTick() {
  if (!_popupFitter) return;
  Insets margins = _popupMargins;
  if (_plateBelow->IsActive()) margins.bottom -= _plateBelow->LocalPosition().y;
  if (_plateBeside->IsActive()) margins.right += _plateBeside->LocalPosition().x;
  _popupFitter->SetMargins(margins);
}
