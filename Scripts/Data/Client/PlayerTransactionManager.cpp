// The names and keys of the back end's functions, spelt as it expects them.

#include "Scripts/Data/Client/PlayerTransactionManager.h"

#include <set>

#include "Engine/App/Device.h"
#include "Engine/Data/Json.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Client/BackendClient.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/StartupAnswer.h"
#include "Scripts/Data/Client/ValidateTransactionResult.h"
#include "Scripts/Services/Hosted/FunctionsService.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Hosted/Patience.h"
#include "Scripts/Services/Hosted/SocialKit.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

/// A comma follows the status.
bool TransactionResult::HasFailedWith(StatusCode status) const {
  return !Success && DataString.starts_with(ToText(status));
}

namespace PlayerTransactionManager {
namespace {

struct State {
  int runningSyncs = 0;
  std::set<std::string> validatingReceipts;
  std::vector<std::function<void()>> afterDataSync;
  std::string calendarType = "SEVENDAY";
} state;
const Reset resetPlayerTransactionManager([] { state = {}; });

/// Leaves out the keys whose value is none.
void Call(Text functionName, const ValueMap& values, Callback callback) {
  ValueMap data;
  for (const auto& [key, value] : values) {
    if (!value.IsNone()) data[key] = value;
  }
  CallBackendFunction(functionName, std::move(data), std::move(callback));
}

Value IfAny(Text text) { return text.empty() ? Value() : Value(text); }
template <class T>
Value IfAny(const std::optional<T>& value) {
  return value ? ToValue(*value) : Value();
}

std::string AsJson(const Texts& texts) { return WriteJson(ToValue(texts)); }
std::string UserLanguage() { return LanguageManager::CurrentLanguageShortcode(); }

void CallOnMember(Text functionName, Text teamId, Text targetUserId, Callback callback) {
  Call(functionName, {{"teamId", teamId}, {"targetUserId", targetUserId}}, callback);
}

/// Adds the social network's token to `data` as `tokenKey`.
void CallWithAccessToken(Text operation, Text functionName, ValueMap data, Text tokenKey,
                         Callback callback) {
  const auto& access = HostedServices::Instance().Social().AccessToken();
  if (!access || access->Token.empty()) {
    DebugLog::LogError(Format("[Transaction] {0} invalid access token", operation));
    return callback({});
  }
  data[tokenKey] = access->Token;
  Call(functionName, data, callback);
}

void RunWhatWaitsForSync() {
  while (!DataSyncOngoing() && !state.afterDataSync.empty()) {
    auto action = std::move(state.afterDataSync.front());
    state.afterDataSync.erase(state.afterDataSync.begin());
    action();
  }
}

bool WantsCalendar() {
  if (!GameManager::Exists()) return false;
  Ref<GameManager> root = GameManager::Instance();
  return !root->IsPlayerFirstSession() && IsFeatureOn(FeatureGates::FeatureType::DAILY_CALENDAR);
}

ValidateTransactionResult ToValidation(const TransactionResult& result) {
  if (result.Success && !result.DataObject.IsEmpty())
    return DataConverter::ToObject<ValidateTransactionResult>(result.DataObject);
  DebugLog::LogError("[Transaction] Failed to validate receipt");
  return {.error = ValidateTransactionResult::Error::NetworkError};
}

}  // namespace

void CallBackendFunction(Text functionName, ValueMap data, Callback callback) {
  BackendClient::Instance().Call(functionName, std::move(data), std::move(callback));
}

void CallBackendFunction(Text functionName, Callback callback) {
  CallBackendFunction(functionName, {}, std::move(callback));
}

// The player's record.

void GetPlayerData(Callback callback) { Call("GET_PLAYER_DATA", {}, callback); }
void ResetPlayer(Callback callback) { Call("RESET_PLAYER_DATA", {}, callback); }

void FindPlayerData(Text filterBy, Text value, Callback callback) {
  Call("findPlayerData", {{"filterBy", filterBy}, {"value", value}}, callback);
}

void DataSync(Text playerData, Callback callback) {
  ++state.runningSyncs;
  Call("dataSync", {{"PLAYER_DATA", playerData}}, [callback](TransactionResult result) {
    --state.runningSyncs;
    callback(std::move(result));
    RunWhatWaitsForSync();
  });
}

bool DataSyncOngoing() { return state.runningSyncs > 0 || !state.validatingReceipts.empty(); }

void AfterDataSync(std::function<void()> action) {
  auto once = [action = std::make_shared<std::function<void()>>(std::move(action))] {
    if (auto run = std::exchange(*action, nullptr)) run();
  };
  state.afterDataSync.push_back(once);
  Timers::AfterReal(Patience::Seconds, once);
  RunWhatWaitsForSync();
}

void ValidatePendingTransaction(Text receipt,
                                std::function<void(const ValidateTransactionResult&)> callback) {
  if (!state.validatingReceipts.insert(receipt).second)
    return DebugLog::LogWarning("Receipt is currently validating");
  Call("validateReceipt", {{"receipt", receipt}, {"platform", "android"}},
       [receipt, callback](const TransactionResult& result) {
         state.validatingReceipts.erase(receipt);
         ValidateTransactionResult validation = ToValidation(result);
         if (callback) callback(validation);
         RunWhatWaitsForSync();
       });
}

// Start-up and the device.

void TurboStart(const std::optional<std::string>& economyHash,
                const std::optional<std::string>& gameDataHash,
                const std::optional<std::string>& eventHash, Callback callback) {
  ValueMap data{{"economyHash", IfAny(economyHash)},
                {"gameDataHash", IfAny(gameDataHash)},
                {"eventHash", IfAny(eventHash)}};
  if (WantsCalendar()) data["calendarType"] = state.calendarType;
  auto onAnswer = [askedAt = PlayerClockManager::CurrentEpoch(), sinceStart = Clock::SinceStart(),
                   callback](TransactionResult result) {
    if (result.Success) StartupAnswer::NoteAnswer(askedAt, sinceStart);
    callback(std::move(result));
  };
  CallBackendFunction("turboStart", std::move(data), onAnswer);  // a missing hash is sent as null
}

void SetCalendarType(Text calendarType) { state.calendarType = calendarType; }
void FetchServerTime(Callback callback) { BackendClient::Instance().FetchServerTime(callback); }
void SetToSAndPrivacyPolicyAccepted(Callback callback) { Call("SET_TOS_ACCEPTED", {}, callback); }

void SetPushToken(Text pushToken, Callback callback) {
  Call("SET_PUSH_TOKEN", {{"DEVICE_ID", Device::Id()}, {"TOKEN", pushToken}}, callback);
}
void SendClientErrors(Value::List errorData, Callback callback) {
  Call("CLIENT_ERROR", {{"ERRORS", std::move(errorData)}}, callback);
}
void GetLevelCurve(int levelId, Text levelVariant, int initialMoves, int initialObjectives,
                   Callback callback) {
  Call("getLevelCurve",
       {{"levelId", levelId},
        {"variant", IfAny(levelVariant)},
        {"initialMoves", initialMoves},
        {"initialObjectives", initialObjectives}},
       callback);
}

// Leaderboards.

void PostLeaderboardScore(Text eventId, int score, Callback callback) {
  Call("postLeaderboardScore", {{"eventId", eventId}, {"score", score}}, callback);
}
void GeneratePartitionId(Text eventId, Callback callback) {
  Call("getEventPartitionId", {{"eventId", eventId}}, callback);
}
void GetLeaderboard(Text eventId, Callback callback, Text partitionId) {
  Call("GET_LEADERBOARD", {{"EVENT_ID", eventId}, {"PARTITION_ID", IfAny(partitionId)}}, callback);
}

// Friends and the inbox.

void GetMessages(Callback callback) { Call("LIST_MESSAGES", {}, callback); }
void ListFriends(Callback callback) { Call("LIST_FRIENDS", {}, callback); }

void ClaimMessages(const Texts& messageIds, Callback callback) {
  Call("claimMessages", {{"messageIds", AsJson(messageIds)}, {"deviceId", Device::Id()}}, callback);
}
void RegisterFriendInstall(Text refId, Callback callback) {
  Call("REGISTER_FRIEND_INSTALL", {{"REF_ID", refId}}, callback);
}
void SendFriendMessage(Text to, int messageType, Text title, Text message, Text payload,
                       Callback callback) {
  Call("SEND_FRIEND_MSG",
       {{"RECIPIENT_ID", to},
        {"TITLE", title},
        {"SUB_TITLE", message},
        {"MESSAGE_TYPE", messageType},
        {"DATA", payload}},
       callback);
}
void PostFacebookRequests(Text message, const Texts& recipients, Text payload, Callback callback) {
  Call("postFacebookAppRequests",
       {{"message", message}, {"recipients", AsJson(recipients)}, {"payload", payload}}, callback);
}
void GetFacebookData(Callback callback) {
  CallWithAccessToken("GetFacebookData", "getFacebookData", {}, "accessToken", callback);
}
void GetFacebookAppRequests(Callback callback) {
  CallWithAccessToken("GetFacebookAppRequests", "getFacebookAppRequests", {}, "FB_ACCESS_TOKEN",
                      callback);
}
void ClaimFacebookRequests(Text requestIds, Callback callback) {
  CallWithAccessToken("ClaimFacebookRequests", "claimFacebookRequests",
                      {{"requestIds", requestIds}, {"deviceId", Device::Id()}}, "accessToken",
                      callback);
}

// Teams.

void TeamLeave(Callback callback) { Call("teamLeave", {}, callback); }
void TeamRequestLives(Callback callback) { Call("teamRequestLives", {}, callback); }

void TeamCreate(Text name, Text symbolId, int minLevel, bool requiresJoinApproval, Text description,
                Text language, Callback callback) {
  Call("teamCreate",
       {{"name", name},
        {"requiresJoinApproval", requiresJoinApproval},
        {"language", language},
        {"symbolId", symbolId},
        {"minLevel", minLevel},
        {"description", IfAny(description)}},
       callback);
}
void TeamUpdate(Text teamId, const TeamChanges& changes, Callback callback) {
  Call("teamUpdate",
       {{"teamId", teamId},
        {"name", IfAny(changes.name)},
        {"description", IfAny(changes.description)},
        {"language", IfAny(changes.language)},
        {"symbolId", IfAny(changes.symbolId)},
        {"requiresJoinApproval", IfAny(changes.requiresJoinApproval)},
        {"minLevel", IfAny(changes.minLevel)},
        {"blockedUsers", IfAny(changes.blockedUsers)}},
       callback);
}
void TeamGetData(Text teamId, Callback callback) {
  Call("teamGetData", {{"teamId", IfAny(teamId)}}, callback);
}
void TeamSearch(int currentLevelId, std::optional<int> maxResultCount, Text term,
                Callback callback) {
  Call("teamSearch",
       {{"currentLevelId", currentLevelId},
        {"userLanguage", UserLanguage()},
        {"maxResultCount", IfAny(maxResultCount)},
        {"term", IfAny(term)}},
       callback);
}
void TeamAutoJoin(int currentLevelId, Callback callback) {
  Call("teamAutoJoin", {{"currentLevelId", currentLevelId}, {"userLanguage", UserLanguage()}},
       callback);
}
void TeamCreateInvite(Text teamId, Callback callback) {
  Call("teamCreateInvite", {{"teamId", teamId}}, callback);
}
void TeamGetInviteData(Text inviteCode, Callback callback) {
  Call("teamGetInviteData", {{"inviteCode", inviteCode}}, callback);
}
void TeamJoinRequest(Text teamId, Callback callback, Text inviteCode) {
  Call("teamJoinRequest", {{"teamId", teamId}, {"inviteCode", IfAny(inviteCode)}}, callback);
}
void TeamJoinResponse(Text teamId, Text targetUserId, bool acceptJoinRequest, Callback callback) {
  Call("teamJoinResponse",
       {{"teamId", teamId},
        {"targetUserId", targetUserId},
        {"acceptJoinRequest", acceptJoinRequest}},
       callback);
}
void TeamMakeLeader(Text teamId, Text targetUserId, Callback callback) {
  CallOnMember("teamTransferLeadership", teamId, targetUserId, callback);
}
void TeamPromote(Text teamId, Text targetUserId, Callback callback) {
  CallOnMember("teamPromote", teamId, targetUserId, callback);
}
void TeamDemote(Text teamId, Text targetUserId, Callback callback) {
  CallOnMember("teamDemote", teamId, targetUserId, callback);
}
void TeamKick(Text teamId, Text targetUserId, Callback callback) {
  CallOnMember("teamKick", teamId, targetUserId, callback);
}
void TeamPoke(Text targetUserId, Text localisedTitle, Text localisedMessage, Callback callback) {
  ValueMap message{{"title", localisedTitle}, {"body", localisedMessage}};
  Call("teamSendPoke", {{"targetUserId", targetUserId}, {"messagePayload", message}}, callback);
}
void TeamSendLife(Text targetUserId, Callback callback) {
  Call("teamSendLife", {{"targetUserId", targetUserId}}, callback);
}
void TeamGetMessages(std::optional<int> count, std::optional<std::int64_t> beforeMillis,
                     std::optional<std::int64_t> afterMillis, Callback callback) {
  Call("teamGetMessages",
       {{"count", IfAny(count)},
        {"beforeMillis", IfAny(beforeMillis)},
        {"afterMillis", IfAny(afterMillis)}},
       callback);
}
void TeamSendMessage(Text text, Callback callback) {
  Call("teamSendMessage", {{"text", text}}, callback);
}
void TeamReportMessage(Text messageId, Callback callback) {
  Call("teamReportMessage", {{"messageId", messageId}}, callback);
}

// The teams' event.

void TeamEventGetData(Callback callback) { Call("teamEventGetData", {}, callback); }

void TeamEventClaimTask(Text eventId, int taskIndex, std::optional<bool> extraCostPaid,
                        Callback callback) {
  Call("teamEventClaimTask",
       {{"eventId", eventId}, {"taskIndex", taskIndex}, {"extraCostPaid", IfAny(extraCostPaid)}},
       callback);
}
void TeamEventAbanadonTask(Text eventId, Callback callback) {
  Call("teamEventAbandonTask", {{"eventId", eventId}}, callback);
}
void TeamEventUpdateTaskProgress(Text eventId, Text currentProgress, int taskIndex,
                                 Callback callback) {
  Call("teamEventUpdateTaskProgress",
       {{"eventId", eventId}, {"currentProgress", currentProgress}, {"taskIndex", taskIndex}},
       callback);
}

}  // namespace PlayerTransactionManager
