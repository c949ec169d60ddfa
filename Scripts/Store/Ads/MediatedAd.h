#pragma once

#include <string>
#include <vector>

#include "Engine/Time/Timers.h"
#include "Scripts/Store/Ads/AdEvents.h"

struct NewIntentCallback;

/// A place for one advertisement at a time.
class IAd {
 public:
  virtual ~IAd() = default;

  virtual bool IsReady() const = 0;
  virtual void Show(AdPlacement placement) = 0;
  virtual void Load(AdPlacement placement) = 0;
  virtual std::string GetAdType() const = 0;
};

/// A unit of the advertisement kit, which raises `AdStatusEvent`. Placements can share it: all that
/// asked while it was loading get the result, but only the one that shows it gets what follows: the
/// reward once at most, then the closing.
class MediatedAd : public IAd {
 public:
  MediatedAd(std::string adType, std::string unitId, bool paysReward);
  ~MediatedAd() override;
  MediatedAd(const MediatedAd&) = delete;
  MediatedAd& operator=(const MediatedAd&) = delete;

  bool IsReady() const override;
  void Show(AdPlacement placement) override;
  void Load(AdPlacement placement) override;
  std::string GetAdType() const override { return _adType; }

 private:
  using Status = AdStatusEvent::Status;

  void LoadUnit();
  void OnLoadEnded(Status status, int errorCode);
  void WatchForEnd(int seconds);
  void OnReward();
  void OnHidden();
  void OnNewIntent(const NewIntentCallback& event) { OnHidden(); }
  void OnDisplayFailed(int errorCode);
  void OnShowEnded(Status status, int errorCode);
  void Raise(AdPlacement placement, Status status, int errorCode = 0) const;

  std::string _adType, _unitId;
  AdPlacement _placement = AdPlacement::NONE;  // the last that asked, or the one that shows it
  std::vector<AdPlacement> _waiting;  // for this load or the next, in the order of their requests
  std::string _source;
  bool _isLoading = false, _isShowing = false;
  bool _paysReward, _awaitsReward = false;
  Timer _watch, _closing;
};

class MediatedRewardedAd : public MediatedAd {
 public:
  explicit MediatedRewardedAd(std::string unitId)
      : MediatedAd("rewarded", std::move(unitId), true) {}
};

class MediatedInterstitialAd : public MediatedAd {
 public:
  explicit MediatedInterstitialAd(std::string unitId)
      : MediatedAd("interstitial", std::move(unitId), false) {}
};
