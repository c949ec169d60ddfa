// The team service's operations on the chat, and on lives for teammates.

#include "Scripts/Analytics/Social/TeamAnalytics.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Teams/Chat/GuildChatHelpers.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

using ChatReply = Completion<TransactionResult>;
namespace Client = PlayerTransactionManager;

constexpr TeamAnswer Sent{.Success = true};

/// The ledger's list of lives for teammates that have earned their coins.
constexpr const char* PaidLives = "TeamLives";

const std::string& PlayerId() { return AuthManager::Instance().UserId(); }

/// Names a life in `PaidLives` by when it was sent, or by when it was paid if the back end did not
/// tell.
std::string LifeFor(const std::string& userId, std::int64_t time) {
  return Format("{0} {1}", userId, time);
}

/// When the player sent a life for the request; 0 until the back end reports it.
std::int64_t SentAt(const TeamLivesRequestData& request) {
  auto own = request.Received.find(PlayerId());
  return own == request.Received.end() ? 0 : own->second.TimestampMillis;
}

/// A teammate takes one life of each member per request. So any life paid since they asked was paid
/// for it.
bool IsLifePaid(const std::string& userId, const TeamLivesRequestData& request) {
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  return ThePlayer().WasPaid(PaidLives, LifeFor(userId, SentAt(request))) ||
         std::ranges::any_of(PlayerRecord().Ledger.Paid[PaidLives], [&](const auto& life) {
           return life.first.starts_with(userId + " ") &&
                  LastDone(life.second, now) >= request.TimestampMillis;
         });
}

/// How many lives the team has sent the player by mail.
int LivesForPlayer(const TeamMessageData& messages) {
  const auto* request = messages.FindLivesRequest(PlayerId());
  return request ? request->ReceivedCount() : 0;
}

/// Whether the player has written this after the message of that time.
bool HasWritten(const TeamMessageData* chat, const std::string& text, std::int64_t time) {
  return chat && std::ranges::any_of(chat->ChatMessages, [&](const TeamChatMessageData& message) {
           return message.TimestampMillis > time && message.Sender.UserId == PlayerId() &&
                  message.Text == text;
         });
}

TimeSpan TimeBetweenLivesRequests() {
  return TimeSpan::Hours(TeamManager::Instance().TeamRemoteConfig().LifeRequestExpirationHrs);
}

}  // namespace

void TeamManager::GetTeamMessages(const MessagePage& page, Callback callback) {
  int count = page.count.value_or(TeamRemoteConfig().DefaultMessageCount);
  Run({.label = "TeamGetMessage",
       .refusal = RefusalWithoutTeam("TeamGetMessage"),
       .send =
           [=](ChatReply reply) {
             Client::TeamGetMessages(count, page.beforeMillis, page.afterMillis, reply);
           },
       .onReply =
           [this, team = _teamId, append = page.appendToExisting,
            askedAt = Clock::SinceStart()](const ValueMap& reply) {
             if (!HasTeam() || team != _teamId) {
               DebugLog::LogWarning("TeamId is not valid. Unable to get messages.");
               return TeamAnswer();
             }
             auto messages = DataConverter::ToObject<::TeamMessageData>(reply);
             // Lives asked for or sent meanwhile stay.
             if (_teamMessageData && askedAt < _livesToldAt)
               messages.LifeRequests = _teamMessageData->LifeRequests;
             if (_teamMessageData && LivesForPlayer(messages) > LivesForPlayer(*_teamMessageData))
               MailManager::Instance().FetchMail();
             if (append && _teamMessageData)
               Append(std::move(messages));
             else
               _teamMessageData = std::make_shared<::TeamMessageData>(std::move(messages));
             EarnForLivesSent();
             TryNotifyNewMessageEvent();
             Events::Raise(TeamMessageUpdateEvent{});
             return Sent;
           }},
      [=, this, team = _teamId](TeamAnswer answer) {
        callback(answer);
        // The player may no longer be a member.
        if (!answer && _teamMessageData && team == _teamId) LookAgain();
      });
}

void TeamManager::Append(::TeamMessageData page) {
  auto& held = _teamMessageData->ChatMessages;
  std::ranges::move(page.ChatMessages, std::back_inserter(held));
  std::ranges::stable_sort(held, {}, &TeamChatMessageData::TimestampMillis);
  _teamMessageData->LifeRequests = std::move(page.LifeRequests);
}

/// Lights the map's badge if somebody else has written or asked for lives since the player last
/// looked.
void TeamManager::TryNotifyNewMessageEvent() const {
  std::int64_t lastSeen =
      PlayerKeyValue::GetLongValue(PlayerKeyValue::Key::LastSeenChatMessageTimestamp).value_or(0);
  if (lastSeen == 0 || !_teamMessageData) return;
  const TeamChatMessageData* message = _teamMessageData->LatestChatMessage();
  bool isAnswered = message && message->Sender.UserId == PlayerId();
  std::int64_t latest = message ? message->TimestampMillis : 0;
  for (const auto& [userId, request] : _teamMessageData->LifeRequests) {
    if (userId != PlayerId()) latest = std::max(latest, request.TimestampMillis);
  }
  ThePlayer().PlayerSessionData().HasNewTeamMessage = lastSeen < latest && !isAnswered;
}

/// Replaces the parts of the chat that the reply contains.
void TeamManager::TakeMessages(const ValueMap& reply) {
  if (!_teamMessageData) _teamMessageData = std::make_shared<::TeamMessageData>();
  DataConverter::FromDictionary(*_teamMessageData, reply);
  _livesToldAt = Clock::SinceStart();
  EarnForLivesSent();
  Events::Raise(TeamMessageUpdateEvent{});
}

void TeamManager::SendTeamMessage(Text message, Callback callback) {
  Run({.label = "TeamSendMessage",
       .refusal = RefusalWithoutTeam("TeamSendMessage"),
       .send =
           [=](ChatReply reply) {
             AudioManager::TryPlaySound(AudioIdentifier::SEND_MESSAGE_CLICK);
             Client::TeamSendMessage(message, reply);
           },
       .onReply =
           [this](const ValueMap& reply) {
             TakeMessages(reply);
             AnalyticsManager::RecordTeamChatMessageEvent();
             return Sent;
           }},
      [=, this,
       last = _teamMessageData ? _teamMessageData->LatestMessageTimestamp()
                               : PlayerClockManager::CurrentEpoch()](const TeamAnswer& answer) {
        // The reply can be late, or lost, though the chat already has the message.
        bool hasArrived = answer || HasWritten(_teamMessageData.get(), message, last);
        callback({.Success = hasArrived, .Error = answer.Error});
      });
}

void TeamManager::ReportTeamMessage(Text messageId, Callback callback) {
  std::string refusal = RefusalWithoutTeam("ReportTeamMessage");
  if (refusal.empty() && messageId.empty())
    refusal = "[TeamManager] ReportTeamMessage: Empty message id";
  TeamChatMessageData reported;
  if (_teamMessageData) {
    const auto& held = _teamMessageData->ChatMessages;
    auto found = std::ranges::find(held, messageId, &TeamChatMessageData::MessageId);
    if (found != held.end()) reported = *found;
  }
  bool isByMember = _teamData && _teamData->FindMember(reported.Sender.UserId);
  Run({.label = "ReportTeamMessage",
       .refusal = refusal,
       .send = [=](ChatReply reply) { Client::TeamReportMessage(messageId, reply); },
       .onReply =
           [=, this](const ValueMap& reply) {
             TakeMessages(reply);
             if (isByMember)
               AnalyticsManager::RecordTeamReportPlayerEvent(reported.Sender.UserId, reported.Text);
             return Sent;
           }},
      callback);
}

// Lives.

bool TeamManager::CanPlayerRequestLives() {
  PlayerData& player = PlayerRecord();
  const auto* request = _teamMessageData ? _teamMessageData->FindLivesRequest(PlayerId()) : nullptr;
  if (request)  // made on another device
    player.LastTeamLivesRequestsSent =
        std::max(player.LastTeamLivesRequestsSent, request->TimestampMillis);
  return PlayerClockManager::CurrentEpoch() >= GetNextLivesRequestEligibleTime();
}

/// A request that awaits its reply counts as made.
std::int64_t TeamManager::GetNextLivesRequestEligibleTime() const {
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  std::int64_t last =
      _lifeRequestInProgress ? now : LastDone(PlayerRecord().LastTeamLivesRequestsSent, now);
  return last + TimeBetweenLivesRequests().milliseconds;
}

bool TeamManager::IsTeamMemberLivesRequestFulfilled(Text targetUserId) const {
  const auto* request =
      _teamMessageData ? _teamMessageData->FindLivesRequest(targetUserId) : nullptr;
  return !request || request->ReceivedCount() == TeamRemoteConfig().MaxLivesPerRequest;
}

bool TeamManager::DidPlayerAlreadySendLivesToTeamMember(Text targetUserId) const {
  const auto* request =
      _teamMessageData ? _teamMessageData->FindLivesRequest(targetUserId) : nullptr;
  return !request || request->Received.contains(PlayerId());
}

void TeamManager::SendTeamLivesRequest(Callback callback) {
  Run({.label = "TeamRequestLives",
       .refusal = CanPlayerRequestLives() ? "" : "Player already has a valid lives request",
       .send =
           [this](ChatReply reply) {
             _lifeRequestInProgress = true;
             Client::TeamRequestLives([=, this](const TransactionResult& result) {
               _lifeRequestInProgress = false;
               reply(result);
             });
           },
       .onReply =
           [this](const ValueMap& reply) {
             PlayerRecord().LastTeamLivesRequestsSent = PlayerClockManager::CurrentEpoch();
             TakeMessages(reply);
             if (HasTeam())
               AnalyticsManager::RecordTeamLivesEvent(
                   {.Type = TeamLivesEvent::EventType::lives_requested,
                    .LivesTransactionCount = TeamRemoteConfig().MaxLivesPerRequest});
             return Sent;
           }},
      callback);
}

void TeamManager::SendLifeToTeamMemeber(Text targetUserId, Callback callback) {
  if (targetUserId.empty()) return callback({});
  std::string refusal;
  if (targetUserId == PlayerId())
    refusal = "Player cannot send life to his own request";
  else if (!_teamMessageData || !_teamMessageData->FindLivesRequest(targetUserId))
    refusal = "No outstanding lives request for user " + targetUserId;
  else if (IsTeamMemberLivesRequestFulfilled(targetUserId))
    refusal = "Lives request from the user is already fully fulfilled";
  else if (DidPlayerAlreadySendLivesToTeamMember(targetUserId))
    refusal = "Already sent a life to this player's lives request: " + targetUserId;

  Run({.label = "TeamSendLife",
       .refusal = refusal,
       .send =
           [=, this](ChatReply reply) {
             // So all views show it as sent at once.
             _teamMessageData->LifeRequests[targetUserId].Received[PlayerId()] = {};
             Client::TeamSendLife(targetUserId, reply);
           },
       .onReply =
           [=, this](const ValueMap& reply) {
             TakeMessages(reply);
             const auto* listed =
                 _teamMessageData ? _teamMessageData->FindLivesRequest(targetUserId) : nullptr;
             // This life may have filled the request, which then is no longer listed.
             if (!listed || !SentAt(*listed))
               ThePlayer().PayOnce(PaidLives,
                                   {LifeFor(targetUserId, PlayerClockManager::CurrentEpoch())},
                                   [&] { OnLifeSent(targetUserId); });
             return Sent;
           }},
      callback);
}

/// Gives the player coins for the life.
void TeamManager::OnLifeSent(Text targetUserId) {
  if (HasTeam())
    AnalyticsManager::RecordTeamLivesEvent(
        {.LivesTransactionCount = 1, .TargetUserId = targetUserId});
  int coins = TeamRemoteConfig().CoinsPerLifeSent;
  ThePlayer().ModifyItemBalance(Constants::HardCurrencyId, coins);
  AnalyticsManager::RecordPurchaseBundle("team_lives_coin_collect", "", {},
                                         {{Constants::HardCurrencyId, coins}});
  Events::Raise(LivesSentEvent{});
}

/// Open requests list the lives sent, even those whose reply was lost.
void TeamManager::EarnForLivesSent() {
  // Lives sent before the record noted them have already earned their coins.
  bool areKnown = !PlayerRecord().Ledger.Paid.try_emplace(PaidLives).second;
  for (const auto& [userId, request] : std::map(_teamMessageData->LifeRequests)) {
    if (!SentAt(request) || IsLifePaid(userId, request)) continue;
    ThePlayer().PayOnce(PaidLives, {LifeFor(userId, SentAt(request))}, [&] {
      if (areKnown) OnLifeSent(userId);
    });
  }
}
