#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Tasks/Completion.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Data/Client/ReplyOrder.h"
#include "Scripts/Social/Friends/FacebookData.h"
#include "Scripts/Social/Friends/InGameFriend.h"
#include "Scripts/Social/Mail/ClaimsUnderWay.h"
#include "Scripts/Social/Mail/InGameMessage.h"

class Value;
struct AuthEvent;
struct EconomyDataLoadedEvent;
struct NetworkStatusChangedEvent;
struct SocialLoginResult;
struct SocialRequestResult;
struct Sprite;
struct TransactionResult;

/// Friends or requests have been loaded again.
struct SocialEvent : GameEvent {
  INNER_ENUM(Type, BadResponse = -1, Requests, GameFriends, FacebookFriends)
  Type EventType = Type::BadResponse;
};

/// A quest for having friends.
struct FriendRewardQuestData {
  int FriendsRequired = 0;
  std::string QuestName, QuestRewardItem;
};

/// The player's friends: from the social network, from invitations, and Diz, whom everybody has.
/// Also sends lives between them. The parts are in `Friends/`.
class SocialManager : public SceneSingleton<SocialManager> {
  FIELDS(SceneSingleton<SocialManager>)

 public:
  using OnPicture = Completion<Asset<Sprite>>;
  using OnSent = Completion<bool>;

  // The player at the social network (FacebookAccount.cpp).

  /// Fetches all data, or only the requests if the rest is known.
  void GetFacebookData(bool isStartup);
  /// Drops the data of the social network, but does not log out there.
  void Logout();
  std::string PrintFbRequests() const;
  std::optional<::FacebookData> FacebookData;
  ItemMap<FacebookAppRequest> Requests;  ///< by id; those that can be claimed

  // Friends (GameFriends.cpp).

  /// Friends by id, in the order of the replies. Copy what you need later.
  struct GameFriends {
    const ItemMap<FacebookFriendData>& fbFriends;
    const ItemMap<InGameFriend>& gsFriends;
  };
  void FetchFriends();
  /// For calls whose reply lists the friends.
  Completion<TransactionResult> FriendsListResponse();
  /// First checks who can be sent a life now.
  GameFriends RefreshGameFriendsEligibility();
  /// Includes Diz.
  int GetTotalFriendsCount() const;
  int GetLastSeenFriendsCount() const;
  void SetLastSeenFriendsCount(int count);
  bool HasNewFriends = false;  ///< whom the player has not seen yet

  /// Rewards by quest. A quest's name ends in the number of friends that it needs.
  void SetFriendRewardQuests(const ItemMap<std::string>& rewardQuestData);
  std::optional<FriendRewardQuestData> GetNextFriendQuest() const;

  // Names and portraits (Portraits.cpp).

  /// The portrait of a friend, by the id at the social network. None if there is no picture.
  void GetFriendTexture(const std::string& friendId, OnPicture callback);
  /// The portrait of any member of the network.
  void GetFacebookTextureById(const std::string& facebookId, OnPicture callback);
  std::string GetPictureUrl(const std::string& friendId) const;
  /// `friendId` is the sender of a mail. The player's own id stands for Diz.
  std::string GetInivitedFriendName(const std::string& friendId) const;
  void GetInivitedFriendIcon(const std::string& friendId, OnPicture onPlayerIcon) const;
  std::map<std::string, Asset<Sprite>> FriendIcons;  ///< by the id at the social network

  // Requests that travel through the social network (AppRequests.cpp).

  /// Lets the player choose among people who do not play yet.
  void SendFacebookInvite(OnSent onComplete = {});
  /// Sends a life, or one in return.
  void SendFacebookAppRequest(const std::vector<std::string>& recipients,
                              FacebookAppRequestType type, OnSent onComplete = {});
  /// Gives a life for each request that the back end accepts.
  void ClaimFacebookRequests(const std::vector<std::string>& requestIds,
                             Completion<TransactionResult> onResult);

  // Lives by mail, and when each friend was sent the last one (SentLives.cpp).

  /// `requestType` is `SendLife`, or `ReplySendLife` for one in return or to the player.
  void SendInGameMailLifeRequest(const std::string& recipient, InGameMessageType requestType,
                                 OnSent onComplete = {});
  bool CanSendSelfALife = true;  ///< through Diz

 protected:
  void OnCreated() override;

 private:
  void OnAuthEvent(const AuthEvent& event);
  void OnNetworkStatusChanged(const NetworkStatusChangedEvent& event);
  void ResetFbData();
  void ResetInGameFriendsData();

  using Reply = void (SocialManager::*)(const TransactionResult&);
  Completion<TransactionResult> Then(Reply reply);
  void OnFacebookResponse(const TransactionResult& result, int request, Reply next);
  void OnFacebookDataResponse(const TransactionResult& result);
  void OnFacebookAppRequestsResponse(const TransactionResult& result);
  bool MayRetry(const char* recovery);
  void RefreshFacebookAccessToken();
  void ForceFacebookAuth();
  void OnEconomyLoaded(const EconomyDataLoadedEvent&);
  void RefreshFacebookFriends();

  void OnFriendsListResponse(const TransactionResult& result);
  void CheckIfHasNewFriends();

  void FetchPortrait(const std::string& id, const std::string& url, OnPicture callback);

  void RefreshFacebookRequests();
  void AutoClaimInviteMessages();
  std::string BuildFacebookRequestData(FacebookAppRequestType type) const;
  /// False if the payment could not be saved.
  bool TakeLives(const std::vector<std::string>& requestIds);
  void ClaimUnanswered();
  void ApplyReward(const std::vector<std::string>& requestIds);
  void SendReply(const std::vector<std::string>& requestIds);
  void RemoveRequests(const std::vector<std::string>& requestIds);

  /// Also true if a life was sent before and the reply to that was lost.
  static bool HaveTodaysLife(const TransactionResult& result);
  void RefreshSentRequests();
  void StoreSentRequests() const;
  void NoteSent(const std::vector<std::string>& recipients);
  bool IsEligible(const std::string& recipient);

  ItemMap<FacebookFriendData> _fbGameFriends;
  ItemMap<InGameFriend> _invitedGameFriends;
  bool _areInvitedFriendsKnown = false;
  std::map<std::string, std::int64_t> _sentRequests;  // when each was sent a life
  std::map<std::string, std::vector<OnPicture>> _textureRequests;
  std::vector<FriendRewardQuestData> _friendsRewardQuests;
  ClaimsUnderWay<FacebookAppRequest> _claimsUnderWay{"RequestClaimsUnderWay"};
  ReplyOrder _requestLists, _friendLists;
  int _retryFetchCount = 0;
};
