#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>

#include "Engine/Tasks/Completion.h"
#include "Scripts/App/Core/Singletons.h"

struct Bitmap;
struct TransactionResult;

/// A quest that the player is given for having friends.
struct FriendRewardQuestData {
  int FriendsRequired = 0;
  std::string QuestName, QuestRewardItem;
};

/// The player's profile and friends at the social network.
class SocialManager : public SingletonObject<SocialManager> {
 public:
  using Texture = std::shared_ptr<const Bitmap>;
  struct Profile {
    std::string First_Name;
  };

  /// None for a member whose picture cannot be had.
  void GetFacebookTextureById(const std::string& facebookId, Completion<Texture> callback) const {
    auto found = FacebookTextures.find(facebookId);
    callback(found == FacebookTextures.end() ? nullptr : found->second);
  }
  /// The back end has answered with the player's friends, of whom no list is kept yet.
  void OnFriendsListResponse(const TransactionResult&) {}
  /// None is offered yet.
  std::optional<FriendRewardQuestData> GetNextFriendQuest() const { return std::nullopt; }
  /// With the player himself.
  int GetTotalFriendsCount() const { return 1; }
  /// Forgets all that the social network has told.
  void Logout() {
    HasNewFriends = false;
    FacebookData.reset();
    FacebookTextures.clear();
  }

  bool HasNewFriends = false;           ///< whom the player has not seen yet
  std::optional<Profile> FacebookData;  ///< the player's own
  std::map<std::string, Texture> FacebookTextures;
};
