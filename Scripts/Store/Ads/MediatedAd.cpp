#include "Scripts/Store/Ads/MediatedAd.h"

#include <utility>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Services/Hosted/AdvertisementKit.h"
#include "Scripts/Services/Hosted/PhoneServices.h"
#include "Scripts/UI/Framework/UIManager.h"

using enum AdStatusEvent::Status;

namespace {

/// For the game, an advertisement is open until its closing is passed on. Whoever offered it could
/// not deal with a player who goes on before that.
void HoldInput(bool held) {
  constexpr auto Reason = UIManager::BlockInputType::Advertisement;
  if (!UIManager::Exists()) return;
  held ? UIManager::Instance()->BlockAllInput(Reason)
       : UIManager::Instance()->UnBlockAllInput(Reason);
}

}  // namespace

MediatedAd::MediatedAd(std::string adType, std::string unitId, bool paysReward)
    : _adType(std::move(adType)), _unitId(std::move(unitId)), _paysReward(paysReward) {
  Events::AddListener(this, &MediatedAd::OnNewIntent);
  AdvertisementKit::Instance().Listen(
      _unitId, {.onLoaded =
                    [this](const std::string& network) {
                      _source = network;
                      OnLoadEnded(READY, 0);
                    },
                .onLoadFailed = [this](int errorCode) { OnLoadEnded(ERROR_LOAD, errorCode); },
                .onDisplayFailed = [this](int errorCode) { OnDisplayFailed(errorCode); },
                .onDisplayed = [this] { Raise(_placement, OPENED); },
                .onClicked = [this] { Raise(_placement, CLICKED); },
                .onRewardEarned = paysReward ? [this] { OnReward(); } : std::function<void()>(),
                .onHidden = [this] { OnHidden(); }});
}

MediatedAd::~MediatedAd() {
  Events::RemoveListener(this, &MediatedAd::OnNewIntent);
  _watch.Cancel();
  _closing.Cancel();
  AdvertisementKit::Instance().StopListening(_unitId);
}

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
  _awaitsReward = _paysReward;
  constexpr int LongestWaitForDisplay = 10;  // seconds
  WatchForEnd(LongestWaitForDisplay);
  AdvertisementKit::Instance().Show(_unitId, ToText(placement));
}

/// Takes the advertisement for closed if nothing covers the game for so many seconds. Otherwise the
/// game would wait for ever for a network that tells nothing.
void MediatedAd::WatchForEnd(int seconds) {
  constexpr int LongestGap = 2;  // between the parts of an advertisement
  _watch.Cancel();
  _watch = Timers::AfterReal(1, [this, seconds] {
    if (PhoneServices::Instance().Activities().IsGameCovered()) return WatchForEnd(LongestGap);
    seconds > 1 ? WatchForEnd(seconds - 1) : OnHidden();
  });
}

/// Some networks tell twice.
void MediatedAd::OnReward() {
  if (!std::exchange(_awaitsReward, false)) return;
  Raise(_placement, REWARD_EARNED);
  if (_closing.IsRunning()) OnShowEnded(CLOSED, 0);
}

/// Also called when the game is opened anew, which closes an advertisement without a word. Some
/// networks tell of the reward only after the closing, so that is passed on a little later.
void MediatedAd::OnHidden() {
  constexpr double LongestWaitForReward = 1;
  if (!_isShowing || _closing.IsRunning()) return;
  if (!_awaitsReward) return OnShowEnded(CLOSED, 0);
  HoldInput(true);
  _closing = Timers::AfterReal(LongestWaitForReward, [this] { OnShowEnded(CLOSED, 0); });
}

/// The display may fail after it has begun. A reward that was earned by then needs a closing.
void MediatedAd::OnDisplayFailed(int errorCode) {
  if (!_isShowing) return;
  bool isPaid = _paysReward && !_awaitsReward;
  isPaid ? OnShowEnded(CLOSED, 0) : OnShowEnded(ERROR_DISPLAY, errorCode);
}

void MediatedAd::OnShowEnded(Status status, int errorCode) {
  _watch.Cancel();
  _closing.Cancel();
  HoldInput(false);
  _isShowing = _awaitsReward = false;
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
