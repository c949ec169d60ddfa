#pragma once

#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Pays a bundle once for a step towards the social network. Closes at once if the player has it or
/// the offer is switched off. Hides the map's notice while open.
class FacebookOfferPopup : public PopupController {
  FIELDS(PopupController)
  METHODS(OnFacebookButton)

 public:
  void Init() override;
  void OnFacebookButton();
  void OnCancel() override;

 protected:
  FacebookOfferPopup(FeatureGates::FeatureType feature, const char* bundleId)
      : _feature(feature), _bundleId(bundleId) {}

  const char* BundleId() const { return _bundleId; }
  virtual void Prepare() = 0;
  virtual void Accept() = 0;
  void OnDestroyed() override;

 private:
  bool IsOffered() const;

  FeatureGates::FeatureType _feature;
  const char* _bundleId;
};
