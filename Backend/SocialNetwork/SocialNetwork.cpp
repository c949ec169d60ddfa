#include "Backend/SocialNetwork/SocialNetwork.h"

#include <algorithm>

#include "Backend/Neighbours/Neighbours.h"
#include "Backend/Server/Database.h"
#include "Backend/Server/Shipped.h"
#include "Backend/SignIn/Accounts.h"
#include "Backend/Site/LocalSite.h"
#include "Engine/Core/Format.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace {

constexpr int FriendsAtFirst = 4;

/// How long an invited member takes to begin to play; none if they never do.
std::optional<std::int64_t> Hesitation(const std::string& memberId, const std::string& invitedBy) {
  constexpr double Willing = 0.8;
  Dice dice = Dice().For(invitedBy).For(memberId);
  if (dice.Share() > Willing) return std::nullopt;
  return dice.Range(TimeSpan::Hours(1).milliseconds, TimeSpan::Hours(22).milliseconds);
}

}  // namespace

std::string SocialNetwork::Member::PictureUrl() const {
  std::string root = Shipped::Keep("Data", "ServiceSettings")["socialNetwork"].ToText();
  if (root.find("://") == root.npos) root = LocalSite::Instance().Root() + "/" + root;
  return root + "/" + id + "/picture";
}

SocialNetwork::SocialNetwork(Database& database, Accounts& accounts, Neighbours& neighbours)
    : _database(database), _accounts(accounts), _neighbours(neighbours) {
  _database.Migrate("socialNetwork", {R"(
    CREATE TABLE social_devices (member TEXT PRIMARY KEY);
    CREATE TABLE social_invitations (
      member TEXT, other TEXT, time INTEGER, PRIMARY KEY (member, other)))"});
}

// Members.

/// Reads a list: "owners" can become a player's own member, "friends" play from the beginning,
/// "strangers" do not play yet.
std::vector<SocialNetwork::Member> SocialNetwork::Read(const char* list) const {
  std::vector<Member> members;
  const Value& network = Shipped::Keep("Data", "SocialNetwork");
  for (const Value& row : network[list].Items()) {
    members.push_back({row["id"].ToText(), row["firstName"].ToText(), row["lastName"].ToText(),
                       row["plays"].IsNone()
                           ? ""
                           : Format("{0}{1}", Neighbour::IdPrefix, row["plays"].ToLong())});
  }
  return members;
}

std::string SocialNetwork::Enrol() {
  std::vector<Member> owners = Read("owners");
  auto isFree = [&](const std::string& id) {
    return !id.empty() &&
           _database.First("SELECT 1 FROM social_devices WHERE member = ?", {id}).IsNone();
  };
  auto owner = std::ranges::find_if(owners, isFree, &Member::id);
  std::string id = owner == owners.end() ? RandomId(15) : owner->id;
  _database.Run("INSERT OR IGNORE INTO social_devices VALUES (?)", {id});
  return id;
}

SocialNetwork::Member SocialNetwork::Describe(const std::string& memberId) const {
  for (const char* list : {"owners", "friends", "strangers"}) {
    for (const Member& member : Read(list)) {
      if (member.id == memberId) return member;
    }
  }
  Dice dice = Dice().For(memberId);
  std::vector<Member> owners = Read("owners");
  if (owners.empty()) return {.id = memberId};
  return {.id = memberId,
          .firstName = owners[dice.Range(0, std::ssize(owners))].firstName,
          .lastName = owners[dice.Range(0, std::ssize(owners))].lastName};
}

std::optional<SocialNetwork::Member> SocialNetwork::MemberOf(const std::string& userId) const {
  auto login = _accounts.Describe(userId).Providers;
  if (auto own = login.find(FACEBOOK_PROVIDER_ID); own != login.end()) {
    Member member = Describe(own->second);
    member.userId = userId;
    return member;
  }
  for (const char* list : {"friends", "strangers"}) {
    for (const Member& member : Read(list)) {
      if (member.userId == userId) return member;
    }
  }
  return std::nullopt;
}

// Friends.

std::vector<SocialNetwork::Member> SocialNetwork::FriendsOf(const std::string& memberId,
                                                            std::int64_t now) const {
  std::vector<Member> friends = Read("friends");
  // Each member has other friends.
  std::ranges::stable_sort(friends, {}, [&](const Member& member) {
    return Dice().For(memberId).For(member.id).Range(0, 1'000'000);
  });
  friends.resize(std::min<std::size_t>(friends.size(), FriendsAtFirst));
  for (const Database::Row& row : _database.Run(
           "SELECT other, time FROM social_invitations WHERE member = ? ORDER BY time, other",
           {memberId})) {
    std::string other = row[0].ToText();
    auto hesitation = Hesitation(other, memberId);
    if (hesitation && row[1].ToLong() + *hesitation <= now) friends.push_back(Describe(other));
  }
  std::erase_if(friends, [&](const Member& member) {
    return !_neighbours.Find(member.userId, now);  // while nobody has moved in
  });
  return friends;
}

bool SocialNetwork::AreFriends(const std::string& memberId, const std::string& other,
                               std::int64_t now) const {
  return std::ranges::count(FriendsOf(memberId, now), other, &Member::id) > 0 ||
         std::ranges::count(FriendsOf(other, now), memberId, &Member::id) > 0;
}

std::vector<SocialNetwork::Member> SocialNetwork::Strangers(const std::string& memberId) const {
  std::vector<Member> strangers = Read("strangers");
  for (const Member& known : FriendsOf(memberId, Clock::Utc()))
    std::erase_if(strangers, [&](const Member& member) { return member.id == known.id; });
  return strangers;
}

void SocialNetwork::Invite(const std::string& memberId, const std::vector<std::string>& others,
                           std::int64_t now) {
  for (const std::string& other : others) {
    _database.Run("INSERT OR IGNORE INTO social_invitations VALUES (?, ?, ?)",
                  {memberId, other, now});
  }
}

// Logins.

std::string SocialNetwork::IssueToken(const std::string& memberId) {
  std::string token = RandomId(32);
  _tokens[token] = memberId;
  return token;
}

std::string SocialNetwork::MemberOfToken(const std::string& token) const {
  auto login = _tokens.find(token);
  return login == _tokens.end() ? "" : login->second;
}

std::optional<FacebookResponse::Status> SocialNetwork::TakeWish() {
  if (_wish.times <= 0) return std::nullopt;
  --_wish.times;
  return _wish.status;
}
