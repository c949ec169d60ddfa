#include "Engine/Data/Json.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/Hosted/AttributionKit.h"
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
      return TryRegisterFriendInstall(args);
    case DeepLinkPath::tinvite:
      return TeamManager::Instance().OnTeamInviteDeepLinkReceived(args);
  }
}

void SDKManager::AddCommand(Owner<AbstractCommand> command) {
  auto root = GameManager::Instance();
  bool isOnMap = root->IsStartUpCompleted() &&
                 GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene;
  root->Commands().AddCommand(std::move(command), isOnMap);
}

void SDKManager::TryRegisterFriendInstall(const Texts& args) {
  _deepLinkArgs = args;
  if (args.empty() || args[0].empty() || !AuthManager::Instance().IsAuthenticated()) return;
  PlayerTransactionManager::RegisterFriendInstall(
      args[0], Bind([this, args](const TransactionResult& result) {
        if (result.Success && args == _deepLinkArgs) _deepLinkArgs.clear();
        SocialManager::Instance()->OnFriendsListResponse(result);
      }));
}
