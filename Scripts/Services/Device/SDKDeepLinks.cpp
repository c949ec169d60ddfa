#include <algorithm>

#include "Engine/Data/Json.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/Hosted/AttributionKit.h"
#include "Scripts/Services/Hosted/FunctionsService.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Inbox/OpenDeepLinkInboxCommand.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/Store/Shop/OpenDeepLinkStoreCommand.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

std::string TrimDeepLinkQuery(std::string_view part) {
  return std::string(part.substr(0, part.find('?')));
}

/// The parts of a link between its slashes, without their queries.
SDKManager::Texts PartsOfLink(std::string_view link) {
  SDKManager::Texts parts;
  for (std::size_t slash = 0; slash != link.npos; link.remove_prefix(slash + 1)) {
    slash = link.find('/');
    parts.push_back(TrimDeepLinkQuery(link.substr(0, slash)));
  }
  return parts;
}

SDKManager::Texts GetDeepLinkParams(const SDKManager::Texts& parts, std::size_t index) {
  return {parts.begin() + index, parts.end()};
}

/// Accepts only exact names, because an id in a link may be a number.
DeepLinkPath PathNamed(const std::string& name) {
  std::optional<DeepLinkPath> path = ParseEnum<DeepLinkPath>(name);
  return path && ToText(*path) == name ? *path : DeepLinkPath::none;
}

/// The restart after a long absence drops what was queued before.
bool WillQueueBeDropped() {
  return GameManager::Instance()->IsRestarting() && GameManager::Instance()->IsStartUpCompleted();
}

Task<> QueueTarget(Owner<AbstractCommand> command) {
  if (WillQueueBeDropped()) co_await Until([] { return !WillQueueBeDropped(); });
  auto root = GameManager::Instance();
  bool isOnMap = root->IsStartUpCompleted() &&
                 GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene;
  CommandQueue::Instance().AddCommand(std::move(command), isOnMap);
}

/// The key of the friends' invites that the user has followed, with slashes between them. One that
/// came before the sign-in has no user yet, and goes to whoever signs in.
std::string InvitesOf(const std::string& userId) { return "FriendInvite_" + userId; }

void StoreInvites(const SDKManager::Texts& inviters) {
  std::string all;
  for (const std::string& inviter : inviters) all += (all.empty() ? "" : "/") + inviter;
  PlayerKeyValue::SetStringValue(InvitesOf(AuthManager::Instance().UserId()), all);
  PlayerKeyValue::SaveNow();
}

void AddOnce(SDKManager::Texts& inviters, const std::string& inviter) {
  if (!ListExtensions::Contains(inviters, inviter)) inviters.push_back(inviter);
}

SDKManager::Texts StoredInvites() {
  SDKManager::Texts inviters =
      PartsOfLink(PlayerKeyValue::GetStringValue(InvitesOf(AuthManager::Instance().UserId())));
  const std::string nobodys = InvitesOf("");
  if (PlayerKeyValue::HasDataForKey(nobodys)) {
    AddOnce(inviters, PlayerKeyValue::GetStringValue(nobodys));
    PlayerKeyValue::DeleteValue(nobodys);  // first, so that both changes are saved together
    StoreInvites(inviters);
  }
  std::erase(inviters, "");
  return inviters;
}

/// Whether asking again cannot help: something is wrong with the invite, not with the connection.
bool IsRefusedForGood(const TransactionResult& result) {
  using enum StatusCode;
  constexpr StatusCode Final[] = {InvalidArgument,  NotFound,           AlreadyExists,
                                  PermissionDenied, FailedPrecondition, OutOfRange};
  return std::ranges::any_of(Final,
                             [&](StatusCode status) { return result.HasFailedWith(status); });
}

}  // namespace

void SDKManager::TryParseLink(const std::string& link) {
  AttributionKit::Instance().ReportOpenedLink(link);
  const Texts parts = PartsOfLink(link);
  for (std::size_t i = 1; i < parts.size(); ++i)
    HandleDeepLink(PathNamed(parts[i]), GetDeepLinkParams(parts, i + 1));
}

void SDKManager::DeepLinkNotification(const std::string& json) {
  const Value notification = ParseJson(json);
  std::string action = notification["Action"].ToText();
  HandleDeepLink(ParseEnum<DeepLinkPath>(action).value_or(DeepLinkPath::none), {});
}

void SDKManager::DeepLinkNotification(const std::map<std::string, std::string>& data) {
  if (auto action = data.find("Action"); action != data.end())
    HandleDeepLink(PathNamed(action->second), {});
}

void SDKManager::HandleDeepLink(DeepLinkPath path, const Texts& args) {
  switch (path) {
    case DeepLinkPath::none:
      return;
    case DeepLinkPath::inbox:
      return AddCommand(Make<OpenDeepLinkInboxCommand>());
    case DeepLinkPath::store:
      return AddCommand(Make<OpenDeepLinkStoreCommand>());
    case DeepLinkPath::invite:
      return AcceptFriendInvite(args);
    case DeepLinkPath::tinvite:
      return TeamManager::Instance().OnTeamInviteDeepLinkReceived(args);
  }
}

void SDKManager::AddCommand(Owner<AbstractCommand> command) { QueueTarget(std::move(command)); }

/// Keeps the invite until the back end has replied to it, which may be after another start. Before
/// the sign-in, it replaces the one before, and a link without an inviter drops that.
void SDKManager::AcceptFriendInvite(const Texts& args) {
  Texts inviters = AuthManager::Instance().IsAuthenticated() ? StoredInvites() : Texts();
  if (!args.empty()) AddOnce(inviters, args[0]);
  StoreInvites(inviters);
  TryRegisterFriendInstall();
}

void SDKManager::TryRegisterFriendInstall() {
  if (!AuthManager::Instance().IsAuthenticated()) return;
  for (const std::string& inviter : StoredInvites()) {
    PlayerTransactionManager::RegisterFriendInstall(
        inviter, [inviter, takeFriends = SocialManager::Instance()->FriendsListResponse()](
                     const TransactionResult& result) {
          if (result.Success || IsRefusedForGood(result)) {
            Texts left = StoredInvites();
            std::erase(left, inviter);
            StoreInvites(left);
          }
          takeFriends(result);
        });
  }
}
