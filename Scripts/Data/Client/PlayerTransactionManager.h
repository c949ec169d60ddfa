#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Value.h"
#include "Engine/Tasks/Completion.h"
#include "Scripts/App/Core/Events.h"

enum class StatusCode : int;
struct ValidateTransactionResult;

/// The result of one call to the back end.
struct TransactionResult {
  bool Success = false;
  std::string DataString;  ///< the error, if the back end named one
  ValueMap DataObject;     ///< the reply's data, if any

  /// Whether the call has failed with this status.
  bool HasFailedWith(StatusCode status) const;
};

ENUM(ErrorContext, GameData, Player, Economy)

/// Data that the game needs could not be loaded.
struct TransactionErrorEvent : GameEvent {
  ErrorContext Context = ErrorContext::GameData;
};

/// All calls to the back end's functions. Unless a function says otherwise, its callback is called
/// exactly once; offline, it gets a failure at once. Tests control the back end through
/// `LocalBackend`.
namespace PlayerTransactionManager {

using Callback = Completion<TransactionResult>;
using Text = const std::string&;
using Texts = std::vector<std::string>;

void CallBackendFunction(Text functionName, ValueMap data, Callback callback);
void CallBackendFunction(Text functionName, Callback callback);

// The player's record.
void GetPlayerData(Callback callback);
/// `playerData` is the record as JSON.
void DataSync(Text playerData, Callback callback);
/// Whether a sync or a receipt check is running. Each counts as over when its callback runs.
bool DataSyncOngoing();
/// Runs the action once no sync or receipt check is running, after their callbacks, or if a reply
/// is late.
void AfterDataSync(std::function<void()> action);
void ResetPlayer(Callback callback);
void FindPlayerData(Text filterBy, Text value, Callback callback);

// Start-up and the device.
/// Loads `TurboStartData`. The hashes name the data that the device already has.
void TurboStart(const std::optional<std::string>& economyHash,
                const std::optional<std::string>& gameDataHash,
                const std::optional<std::string>& eventHash, Callback callback);
/// Sets the login calendar that `TurboStart` asks for, "SEVENDAY" by default.
void SetCalendarType(Text calendarType);
/// Is sent even while the game is offline. The reply's "serverTime" is in milliseconds since 1970.
void FetchServerTime(Callback callback);
void SetPushToken(Text pushToken, Callback callback = {});
void SetToSAndPrivacyPolicyAccepted(Callback callback = {});
/// Each error is a map of "MESSAGE" and "CALLSTACK".
void SendClientErrors(Value::List errorData, Callback callback = {});
void GetLevelCurve(int levelId, Text levelVariant, int initialMoves, int initialObjectives,
                   Callback callback);

/// Does nothing, and never calls back, if the receipt is already being checked.
void ValidatePendingTransaction(Text receipt,
                                std::function<void(const ValidateTransactionResult&)> callback);

// Leaderboards.
void PostLeaderboardScore(Text eventId, int score, Callback callback);
void GeneratePartitionId(Text eventId, Callback callback);
void GetLeaderboard(Text eventId, Callback callback, Text partitionId = "");

// Friends and the inbox.
void GetMessages(Callback callback);
void ClaimMessages(const Texts& messageIds, Callback callback);
void RegisterFriendInstall(Text refId, Callback callback);
void ListFriends(Callback callback);
void SendFriendMessage(Text to, int messageType, Text title, Text message, Text payload,
                       Callback callback);
void PostFacebookRequests(Text message, const Texts& recipients, Text payload, Callback callback);
// These fail at once unless the player is logged in to the social network.
void GetFacebookData(Callback callback);
void GetFacebookAppRequests(Callback callback);
void ClaimFacebookRequests(Text requestIds, Callback callback);

// Teams.
void TeamCreate(Text name, Text symbolId, int minLevel, bool requiresJoinApproval, Text description,
                Text language, Callback callback);
/// Empty and none leave a value unchanged, except that a description can be emptied.
struct TeamChanges {
  std::string name, language, symbolId;
  std::optional<std::string> description;
  std::optional<bool> requiresJoinApproval;
  std::optional<int> minLevel;
  std::optional<Texts> blockedUsers;
};
void TeamUpdate(Text teamId, const TeamChanges& changes, Callback callback);
/// An empty id stands for the player's own team.
void TeamGetData(Text teamId, Callback callback);
void TeamSearch(int currentLevelId, std::optional<int> maxResultCount, Text term,
                Callback callback);
void TeamAutoJoin(int currentLevelId, Callback callback);
void TeamCreateInvite(Text teamId, Callback callback);
void TeamGetInviteData(Text inviteCode, Callback callback);
void TeamJoinRequest(Text teamId, Callback callback, Text inviteCode = "");
void TeamJoinResponse(Text teamId, Text targetUserId, bool acceptJoinRequest, Callback callback);
void TeamLeave(Callback callback);
void TeamMakeLeader(Text teamId, Text targetUserId, Callback callback);
void TeamPromote(Text teamId, Text targetUserId, Callback callback);
void TeamDemote(Text teamId, Text targetUserId, Callback callback);
void TeamKick(Text teamId, Text targetUserId, Callback callback);
void TeamPoke(Text targetUserId, Text localisedTitle, Text localisedMessage, Callback callback);
void TeamRequestLives(Callback callback);
void TeamSendLife(Text targetUserId, Callback callback);
void TeamGetMessages(std::optional<int> count, std::optional<std::int64_t> beforeMillis,
                     std::optional<std::int64_t> afterMillis, Callback callback);
void TeamSendMessage(Text text, Callback callback);
void TeamReportMessage(Text messageId, Callback callback);

// The teams' event.
void TeamEventGetData(Callback callback);
void TeamEventClaimTask(Text eventId, int taskIndex, std::optional<bool> extraCostPaid,
                        Callback callback);
void TeamEventAbanadonTask(Text eventId, Callback callback);
void TeamEventUpdateTaskProgress(Text eventId, Text currentProgress, int taskIndex,
                                 Callback callback);

}  // namespace PlayerTransactionManager
