#pragma once

#include <functional>
#include <string>

/// Advertisements, which the kit fetches from whichever network pays best, and shows over the game.
/// Ours is in `Backend/Phone`; another takes its place by defining `Instance`. Callbacks run on the
/// main thread.
class AdvertisementKit {
 public:
  /// Events of a unit: a place for one advertisement at a time, known to the kit by an id.
  struct UnitListener {
    std::function<void(const std::string& network)> onLoaded;
    std::function<void(int errorCode)> onLoadFailed, onDisplayFailed;
    std::function<void()> onDisplayed, onClicked;
    /// Watched to the end. Some networks tell it just after `onHidden`, or twice. Empty for a unit
    /// without rewards.
    std::function<void()> onRewardEarned;
    /// Some networks do not tell it, above all if the player opens the game by its icon.
    std::function<void()> onHidden;
  };

  static AdvertisementKit& Instance();

  virtual void Initialize(const std::string& sdkKey, const std::string& userId,
                          std::function<void()> onInitialized) = 0;
  virtual void SetHasUserConsent(bool hasConsent) = 0;
  virtual void SetMuted(bool isMuted) = 0;

  /// Replaces the unit's earlier listener.
  virtual void Listen(const std::string& unitId, UnitListener listener) = 0;
  virtual void StopListening(const std::string& unitId) = 0;
  virtual void Load(const std::string& unitId) = 0;
  /// What is loaded may expire.
  virtual bool IsReady(const std::string& unitId) const = 0;
  /// `placement` is a label for the kit's own records.
  virtual void Show(const std::string& unitId, const std::string& placement) = 0;

 protected:
  virtual ~AdvertisementKit() = default;
};
