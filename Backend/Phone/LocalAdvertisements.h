#pragma once

#include <map>

#include "Scripts/Services/Hosted/AdvertisementKit.h"

/// Shows advertisements of our own, which nobody pays for. The game sees this class only as
/// `AdvertisementKit`; tests and tools steer it here, and tap on `PhoneAdvertisement`.
class LocalAdvertisements : public AdvertisementKit {
 public:
  static LocalAdvertisements& Instance();

  void Initialize(const std::string& sdkKey, const std::string& userId,
                  std::function<void()> onInitialized) override;
  void SetHasUserConsent(bool) override {}
  void SetMuted(bool) override {}  // they are silent

  void Listen(const std::string& unitId, UnitListener listener) override;
  void StopListening(const std::string& unitId) override { _units.erase(unitId); }
  void Load(const std::string& unitId) override;
  bool IsReady(const std::string& unitId) const override;
  void Show(const std::string& unitId, const std::string& placement) override;

  /// While true, there is nothing to load.
  void SetEmpty(bool isEmpty) { _isEmpty = isEmpty; }
  /// While true, loaded advertisements cannot be shown.
  void SetBroken(bool isBroken) { _isBroken = isBroken; }
  /// Delays the reward. By then, the player may have closed the advertisement.
  void SetRewardDelay(double seconds) { _rewardDelay = seconds; }
  /// Those that are loaded can no longer be shown, as if they had waited for too long.
  void Expire();
  /// Ends the running one with a failure of the display.
  void BreakOff();

 private:
  struct Unit {
    UnitListener listener;
    bool isLoaded = false;
  };

  void OnLoadEnded(const std::string& unitId);
  /// Null if the game no longer listens.
  const UnitListener* ListenerOf(const std::string& unitId) const;

  std::map<std::string, Unit> _units;
  std::string _shown;  // the last one
  bool _isEmpty = false, _isBroken = false;
  double _rewardDelay = 0;
};
