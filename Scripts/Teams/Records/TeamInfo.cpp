#include "Scripts/Teams/Records/TeamInfo.h"

#include <algorithm>
#include <tuple>

#include "Engine/Core/Log.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

// Players.

bool TeamPlayerLook::HasSeasonPass() const {
  return PlayerClockManager::CurrentEpoch() < PremiumBakingPassExpirationTimeMs;
}

void TeamPlayerLook::FindPicture(Completion<Asset<Sprite>> callback) const {
  PlayerUtils::GetPlayerProfileSprite(FacebookId, PlayerIcon, PlayerIconId, std::move(callback));
}

TeamPlayerLook TeamPlayerLook::OfPlayer() {
  const PlayerData& player = PlayerRecord();
  return {.FacebookId = player.FacebookId.value_or(""),
          .PlayerName = player.playerName,
          .PlayerIcon = player.playerIcon,
          .PlayerIconId = player.playerIconId.value_or(""),
          .PremiumBakingPassExpirationTimeMs = player.PremiumBakingPassExpirationTimeMs};
}

int TeamMemberProfile::CompareTo(const TeamMemberProfile& other) const {
  auto place = [](const TeamMemberProfile& member) {
    return std::tuple(-std::int64_t{member.EventScore}, -std::int64_t{member.MaxLevelId});
  };
  if (place(*this) == place(other)) return 0;
  return place(*this) < place(other) ? -1 : 1;
}

/// `LastSeen` can be ahead of this device's clock.
bool TeamMemberProfile::IsOnline() const {
  std::int64_t away = PlayerClockManager::CurrentEpoch() - LastSeen;
  return away <= TeamManager::Instance().TeamRemoteConfig().LastOnlineTimeMs;
}

// Teams.

std::vector<std::string> TeamInfo::SortedMemberIds() const {
  std::vector<std::string> ids;
  for (const auto& [userId, member] : Members) ids.push_back(userId);
  std::ranges::stable_sort(ids, [this](const std::string& a, const std::string& b) {
    return Members.at(a).CompareTo(Members.at(b)) < 0;
  });
  return ids;
}

const TeamMemberProfile* TeamInfo::FindMember(const std::string& userId) const {
  auto member = Members.find(userId);
  return member == Members.end() ? nullptr : &member->second;
}

bool TeamInfo::IsCoLeader(const std::string& userId) const {
  return std::ranges::count(CoLeaderUserIds, userId) > 0;
}

bool TeamInfo::IsTeamLeader() const {
  return !LeaderUserId.empty() && LeaderUserId == AuthManager::Instance().UserId();
}

TeamRole TeamInfo::GetMemberRole(const std::string& userId) const {
  if (userId == LeaderUserId) return TeamRole::Leader;
  if (IsCoLeader(userId)) return TeamRole::CoLeader;
  const TeamManager& teams = TeamManager::Instance();
  bool isNew = TeamId == teams.TeamId() && teams.TeamEventData() &&
               !teams.TeamEventData()->IsEnrolled(userId);
  return isNew ? TeamRole::New : TeamRole::Member;
}

std::string TeamInfo::GetMemberRoleString(const std::string& userId) const {
  return Localize("Guild_Roles_" + ToText(GetMemberRole(userId)));
}

std::string TeamInfo::GetMemberName(const std::string& userId) const {
  if (const TeamMemberProfile* member = FindMember(userId)) return member->PlayerName;
  Log::Message("Cannot find team member " + userId);
  return "";
}

void TeamInfo::GetMemberIcon(const std::string& userId, Completion<Asset<Sprite>> callback) const {
  if (const TeamMemberProfile* member = FindMember(userId)) return member->FindPicture(callback);
  Log::Message("Cannot find team member " + userId);
  callback({});
}
