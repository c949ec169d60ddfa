#include "Engine/App/Device.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/Utilities/Utils.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Android/Android.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

constexpr const char* FriendSubject = "UI_Native_Share_Subject";
constexpr const char* TeamSubject = "UI_Guild_Invite_Share_Subject";

std::string FillInviteLink(std::string link, std::string_view token, std::string_view value) {
  for (auto at = link.find(token); at != link.npos; at = link.find(token, at + value.size()))
    link.replace(at, token.size(), value);
  return link;
}

void ShareBySheet(const char* subject, const std::string& link) {
  Android::ShareText(Localize(subject), link, true, Localize("UI_Native_Share_Via"));
}

void ShareByEmail(const char* subject, const std::string& link) {
  Utils::SendEmail("", Localize(subject), link);
}

void ShareBySMS(const char* subject, const std::string& link) {
  Utils::SendSMS("", Localize(subject) + link);
}

}  // namespace

std::string SDKManager::BuiltInInviteLink(DeepLinkPath path, const char* token,
                                          const char* trackerSetting) {
  return Format("https://{0}/{1}/{2}?tracker={3}&label={2}&deep_link=bwk%3A%2F%2F{1}%2F{2}",
                Setting("trackerHost"), ToText(path), token, Setting(trackerSetting));
}

std::string SDKManager::GetInviteUrl() const {
  const ExperimentManager& remote = ExperimentManager::Instance();
  const std::string& userId = AuthManager::Instance().UserId();
  if (userId.empty()) {
    DebugLog::LogWarning("Trying to get invite url for unauthenticated user");
    return remote.GooglePlayLink();
  }
  std::string link = remote.FriendInviteLink();
  if (link.empty())
    link = BuiltInInviteLink(DeepLinkPath::invite, Constants::USER_ID_TOKEN, "friendTrackerToken");
  return FillInviteLink(link, Constants::USER_ID_TOKEN, userId);
}

std::string SDKManager::GetTeamInviteUrl() const {
  std::string code = PlayerRecord().PlayerInviteCode.value_or("");
  if (code.empty()) {
    DebugLog::LogWarning("No invite code found.");
    return "";
  }
  std::string link = ExperimentManager::Instance().TeamInviteLink();
  if (link.empty())
    link =
        BuiltInInviteLink(DeepLinkPath::tinvite, Constants::INVITE_CODE_TOKEN, "teamTrackerToken");
  return FillInviteLink(link, Constants::INVITE_CODE_TOKEN, code);
}

void SDKManager::NativeShare() { ShareBySheet(FriendSubject, GetInviteUrl()); }
void SDKManager::NativeShareViaEmail() { ShareByEmail(FriendSubject, GetInviteUrl()); }
void SDKManager::NativeShareViaSMS() { ShareBySMS(FriendSubject, GetInviteUrl()); }

void SDKManager::GuildInviteNativeShare() { ShareBySheet(TeamSubject, GetTeamInviteUrl()); }
void SDKManager::GuildInviteNativeShareViaEmail() { ShareByEmail(TeamSubject, GetTeamInviteUrl()); }
void SDKManager::GuildInviteNativeShareViaSMS() { ShareBySMS(TeamSubject, GetTeamInviteUrl()); }

void SDKManager::RateApp() { Device::OpenLink(ExperimentManager::Instance().GooglePlayLink()); }
