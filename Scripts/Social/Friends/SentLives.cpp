// Lives by mail, and when each friend was last sent one. A friend gets one life a day, by mail or
// through the social network.

#include "Engine/Data/Json.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Dates.h"
#include "Scripts/Analytics/Social/SocialAnalytics.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Services/Hosted/FunctionsService.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Mail/MailPayload.h"
#include "Scripts/Social/SocialManager.h"

namespace {

constexpr std::int64_t Minute = 60'000, Day = 1440 * Minute;

constexpr auto SentKey = PlayerKeyValue::Key::SentRequests;

/// "2027-03-01T18:30:05.250Z"
std::string WriteMoment(std::int64_t utc) {
  std::int64_t ofDay = utc % Day;
  return Format("{0}T{1:00}:{2:00}:{3:00}.{4:000}Z", Dates::DayOf(utc), ofDay / (60 * Minute),
                ofDay / Minute % 60, ofDay / 1000 % 60, ofDay % 1000);
}

std::optional<std::int64_t> ReadMoment(std::string_view text) {
  constexpr std::size_t ToMinute = std::string_view("2027-03-01T18:30").size();
  auto minute = Dates::Parse(text.substr(0, ToMinute));
  double seconds = 0;
  if (!minute || text.size() < ToMinute + 2 || !text.ends_with('Z') ||
      !ParseNumber(text.substr(ToMinute + 1, text.size() - ToMinute - 2), seconds)) {
    return std::nullopt;
  }
  return *minute + static_cast<std::int64_t>(seconds * 1000 + 0.5);
}

}  // namespace

void SocialManager::SendInGameMailLifeRequest(const std::string& recipient,
                                              InGameMessageType requestType, OnSent onComplete) {
  bool isAnswer = requestType != InGameMessageType::SendLife;
  PlayerTransactionManager::SendFriendMessage(
      recipient, static_cast<int>(requestType),
      Localize(isAnswer ? "Inbox_FB_Reply_Send_Life_Title" : "Inbox_FB_Send_Life_Title"),
      Localize(isAnswer ? "FB_Reply_Send_Life_Message" : "FB_Send_Life_Message"),
      WriteJson(ValueMap{{MailPayload::Lives, 1}}),
      [self = Ref(this), user = AuthManager::Instance().UserId(), recipient,
       onComplete](const TransactionResult& result) {
        bool haveTheirs = HaveTodaysLife(result);
        if (haveTheirs && self && user == AuthManager::Instance().UserId())
          self->NoteSent({recipient});
        onComplete(haveTheirs);
      });
  AnalyticsManager::RecordSocialEvent(
      "gs_request_sent", {.socialRequestType = ToText(requestType), .recipientsCount = 1});
}

bool SocialManager::HaveTodaysLife(const TransactionResult& result) {
  return result.Success || result.HasFailedWith(StatusCode::AlreadyExists);
}

// Who can be sent a life.

SocialManager::GameFriends SocialManager::RefreshGameFriendsEligibility() {
  RefreshSentRequests();
  for (const auto& [id, profile] : ItemMap(_fbGameFriends))
    _fbGameFriends[id].IsEligibleForRequest = IsEligible(id);
  for (const auto& [id, profile] : ItemMap(_invitedGameFriends))
    _invitedGameFriends[id].IsEligibleForRequest = IsEligible(id);
  CanSendSelfALife = IsEligible(AuthManager::Instance().UserId());
  StoreSentRequests();
  return {_fbGameFriends, _invitedGameFriends};
}

bool SocialManager::IsEligible(const std::string& recipient) {
  auto last = _sentRequests.find(recipient);
  if (last == _sentRequests.end()) return true;
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  if (LastDone(last->second, now) + Day > now) return false;
  _sentRequests.erase(last);
  return true;
}

void SocialManager::NoteSent(const std::vector<std::string>& recipients) {
  RefreshSentRequests();
  for (const std::string& id : recipients) _sentRequests[id] = PlayerClockManager::CurrentEpoch();
  StoreSentRequests();
}

/// Reads the sent lives again, because the player's other device may have sent lives since.
void SocialManager::RefreshSentRequests() {
  _sentRequests.clear();
  const Value stored = ParseJson(PlayerKeyValue::GetStringValue(SentKey, "{}"));
  for (const auto& [id, moment] : stored.Entries()) {
    if (auto sent = ReadMoment(moment.ToText())) _sentRequests[id] = *sent;
  }
}

void SocialManager::StoreSentRequests() const {
  Value moments = ValueMap();
  for (const auto& [id, sent] : _sentRequests) moments[id] = WriteMoment(sent);
  PlayerKeyValue::SetStringValue(SentKey, WriteJson(moments));
  PlayerKeyValue::Save();
}
