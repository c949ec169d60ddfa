#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/Social/Friends/FacebookData.h"

class Accounts;
class Database;
class Neighbours;

/// A made-up social network, whose members are in `Data/SocialNetwork.json`. Some play the game, as
/// neighbours of the village; others begin when they are invited. Its tokens tell who has logged
/// in.
class SocialNetwork {
 public:
  struct Member {
    std::string id, firstName, lastName;
    std::string userId;  ///< their account in the game; empty if they do not play

    std::string Name() const { return firstName + " " + lastName; }
    std::string PictureUrl() const;
  };

  SocialNetwork(Database& database, Accounts& accounts, Neighbours& neighbours);

  /// Returns a member that no other device is, for a device that has never logged in.
  std::string Enrol();
  /// Any id is a member; one that is in no list gets a random name.
  Member Describe(const std::string& memberId) const;
  /// The member that a player or a neighbour is; none if they have not connected.
  std::optional<Member> MemberOf(const std::string& userId) const;

  /// The member's friends who play by now.
  std::vector<Member> FriendsOf(const std::string& memberId, std::int64_t now) const;
  bool AreFriends(const std::string& memberId, const std::string& other, std::int64_t now) const;
  /// People whom the member can still invite.
  std::vector<Member> Strangers(const std::string& memberId) const;
  /// Most of the invited members begin to play within a day.
  void Invite(const std::string& memberId, const std::vector<std::string>& others,
              std::int64_t now);

  // Logins.
  std::string IssueToken(const std::string& memberId);
  /// Empty if the token is unknown.
  std::string MemberOfToken(const std::string& token) const;

  /// Replies to the next `times` requests for data only with `status`, which tells the game what to
  /// do about its login.
  void AskFor(FacebookResponse::Status status, int times = 1) { _wish = {status, times}; }
  std::optional<FacebookResponse::Status> TakeWish();

 private:
  struct Wish {
    FacebookResponse::Status status{};
    int times = 0;
  };

  std::vector<Member> Read(const char* list) const;

  Database& _database;
  Accounts& _accounts;
  Neighbours& _neighbours;
  std::map<std::string, std::string> _tokens;  // members by token
  Wish _wish;
};
