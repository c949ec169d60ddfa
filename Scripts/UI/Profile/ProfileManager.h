#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/Singletons.h"

struct AuthEvent;
struct RegionDataLoadedEvent;

/// Knows the profile pictures that the player may choose from, and grants those of new regions.
class ProfileManager : public SingletonObject<ProfileManager> {
 public:
  void Init();
  /// In the order of their regions; the default avatars for a player who has unlocked none.
  std::vector<std::string> UnlockedProfilePictures() const;
  /// Grants what the regions so far unlock; the newest becomes the player's picture.
  void UpdateExistingUserProfilePictures();

 private:
  void OnRegionDataLoaded(const RegionDataLoadedEvent& event);
  void OnAuthEvent(const AuthEvent& event);
};
