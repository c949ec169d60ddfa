#pragma once

#include <map>

#include "Scripts/Services/Hosted/AdvertisementKit.h"

/// Advertisements of our own, which nobody pays for. The game sees it only as `AdvertisementKit`;
/// tests and tools steer it here, and tap on `PhoneAdvertisement`.
class LocalAdvertisements : public AdvertisementKit {
 public:
  static LocalAdvertisements& Instance();

  void Initialize(const std::string& sdkKey, const std::string& userId,
                  std::function<void()> onInitialized) override;
  void SetHasUserConsent(bool) override {}
  void SetMuted(bool) override {}  // they never make a sound

  void Listen(const std::string& unitId, UnitListener listener) override;
  void StopListening(const std::string& unitId) override { _units.erase(unitId); }
  void Load(const std::string& unitId) override;
  bool IsReady(const std::string& unitId) const override;
  void Show(const std::string& unitId, const std::string& placement) override;

  /// None is to be had from now on.
  void SetEmpty(bool isEmpty) { _isEmpty = isEmpty; }
  /// What is loaded can't be shown from now on.
  void SetBroken(bool isBroken) { _isBroken = isBroken; }

 private:
  struct Unit {
    UnitListener listener;
    bool isLoaded = false;
  };

  void OnLoadEnded(const std::string& unitId);
  /// None when the game no longer listens.
  const UnitListener* ListenerOf(const std::string& unitId) const;

  std::map<std::string, Unit> _units;
  bool _isEmpty = false, _isBroken = false;
};
