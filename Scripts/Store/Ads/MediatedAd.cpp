#include "Scripts/Store/Ads/MediatedAd.h"

#include <utility>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/Services/Hosted/AdvertisementKit.h"

using enum AdStatusEvent::Status;

MediatedAd::MediatedAd(std::string adType, std::string unitId, bool paysReward)
    : _adType(std::move(adType)), _unitId(std::move(unitId)) {
  AdvertisementKit::Instance().Listen(
      _unitId, {.onLoaded =
                    [this](const std::string& network) {
                      _source = network;
                      OnLoadEnded(READY, 0);
                    },
                .onLoadFailed = [this](int errorCode) { OnLoadEnded(ERROR_LOAD, errorCode); },
                .onDisplayFailed = [this](int errorCode) { OnShowEnded(ERROR_DISPLAY, errorCode); },
                .onDisplayed = [this] { Raise(_placement, OPENED); },
                .onClicked = [this] { Raise(_placement, CLICKED); },
                .onRewardEarned = paysReward ? [this] { Raise(_placement, REWARD_EARNED); }
                                             : std::function<void()>(),
                .onHidden = [this] { OnShowEnded(CLOSED, 0); }});
}

MediatedAd::~MediatedAd() { AdvertisementKit::Instance().StopListening(_unitId); }

bool MediatedAd::IsReady() const { return AdvertisementKit::Instance().IsReady(_unitId); }

void MediatedAd::Load(AdPlacement placement) {
  if (!_isShowing) _placement = placement;
  if (IsReady()) return;
  if (!ListExtensions::Contains(_waiting, placement)) _waiting.push_back(placement);
  if (!_isLoading && !_isShowing) LoadUnit();
}

void MediatedAd::LoadUnit() {
  _isLoading = true;
  AdvertisementKit::Instance().Load(_unitId);
}

void MediatedAd::OnLoadEnded(Status status, int errorCode) {
  _isLoading = false;
  for (AdPlacement placement : std::exchange(_waiting, {})) Raise(placement, status, errorCode);
}

void MediatedAd::Show(AdPlacement placement) {
  if (!IsReady()) return;
  if (placement != _placement) {
    DebugLog::LogWarning(
        Format("Loaded ads for placement {0} but showing ads for {1}", _placement, placement));
  }
  _placement = placement;
  _isShowing = true;
  AdvertisementKit::Instance().Show(_unitId, ToText(placement));
}

void MediatedAd::OnShowEnded(Status status, int errorCode) {
  _isShowing = false;
  Raise(_placement, status, errorCode);
  if (!_waiting.empty() && !_isLoading && !_isShowing) LoadUnit();
}

void MediatedAd::Raise(AdPlacement placement, Status status, int errorCode) const {
  Events::Raise(AdStatusEvent{.AdType = _adType,
                              .AdStatus = status,
                              .AdSource = _source,
                              .AdPlacement = placement,
                              .ErrorCode = errorCode});
}
