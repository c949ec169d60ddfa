#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Tasks/Completion.h"
#include "Scripts/App/Core/Singletons.h"

struct AuthEvent;
struct RegionDataLoadedEvent;
struct Sprite;

/// Knows the profile pictures that the player may choose from, finds their sprites, and grants
/// those of new regions.
class ProfileManager : public SingletonObject<ProfileManager> {
 public:
  using OnSprite = Completion<Asset<Sprite>>;

  void Init();
  /// In the order of their regions; the default avatars for a player who has unlocked none.
  std::vector<std::string> UnlockedProfilePictures() const;
  /// Grants what the regions so far unlock; the newest becomes the player's picture.
  void UpdateExistingUserProfilePictures();
  /// With `includeFb`, the player's picture at the social network comes last, if there is one.
  void GetAllProfilePictures(Completion<std::vector<std::string>> profilePictures,
                             bool includeFb) const;

  // These answer none for a picture that cannot be had.
  void GetFacebookPicture(const std::string& facebookId, OnSprite onComplete) const;
  void GetCurrentProfileSprite(const std::string& id, const std::string& facebookId,
                               OnSprite callback) const;
  /// One of the player's own; Diz in place of one that is not on the device.
  void GetOwnPicture(const std::string& id, OnSprite callback) const;
  /// Hands on Diz in place of none.
  static OnSprite WithFallback(OnSprite callback);

 private:
  void OnRegionDataLoaded(const RegionDataLoadedEvent& event);
  void OnAuthEvent(const AuthEvent& event);
};
