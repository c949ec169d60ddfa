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
  /// In the order of their regions. The default avatars if none is unlocked.
  std::vector<std::string> UnlockedProfilePictures() const;
  /// Grants the pictures of all regions up to the current one. The newest becomes the player's, or,
  /// for a new player, any of them.
  void UpdateExistingUserProfilePictures();
  /// With `includeFb`, the player's picture at the social network comes last, if there is one.
  void GetAllProfilePictures(Completion<std::vector<std::string>> profilePictures,
                             bool includeFb) const;

  // These callbacks get none if there is no such picture.
  void GetFacebookPicture(const std::string& facebookId, OnSprite onComplete) const;
  void GetCurrentProfileSprite(const std::string& id, const std::string& facebookId,
                               OnSprite callback) const;
  /// Gets one of the player's own pictures, or Diz if it is not on the device.
  void GetOwnPicture(const std::string& id, OnSprite callback) const;
  /// Replaces a missing picture by Diz.
  static OnSprite WithFallback(OnSprite callback);

 private:
  void OnRegionDataLoaded(const RegionDataLoadedEvent& event);
  void OnAuthEvent(const AuthEvent& event);
};
