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

/// A made-up social network, whose members stand in `Data/SocialNetwork.json`. Some play the game,
/// as neighbours of the village; some begin when they are invited. It knows who has logged in, by
/// the tokens that it hands out.
class SocialNetwork {
 public:
  struct Member {
    std::string id, firstName, lastName;
    std::string userId;  ///< of his account in the game; empty for who does not play

    std::string Name() const { return firstName + " " + lastName; }
    std::string PictureUrl() const;
  };

  SocialNetwork(Database& database, Accounts& accounts, Neighbours& neighbours);

  /// For a device that has never logged in: a member whom no other device is.
  std::string Enrol();
  /// Anybody with an id is a member; those who stand in no file have a name by chance.
  Member Describe(const std::string& memberId) const;
  /// Whom a player or a neighbour is there; none for who has not connected.
  std::optional<Member> MemberOf(const std::string& userId) const;

  /// Those of a member's friends who play by now.
  std::vector<Member> FriendsOf(const std::string& memberId, std::int64_t now) const;
  bool AreFriends(const std::string& memberId, const std::string& other, std::int64_t now) const;
  /// People whom he can still invite.
  std::vector<Member> Strangers(const std::string& memberId) const;
  /// Most of them begin to play within a day.
  void Invite(const std::string& memberId, const std::vector<std::string>& others,
              std::int64_t now);

  // Logins.
  std::string IssueToken(const std::string& memberId);
  /// Empty for a token that has never been issued, or no longer counts.
  std::string MemberOfToken(const std::string& token) const;

  /// The next so many requests for data are answered with the wish for this instead.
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
  std::map<std::string, std::string> _tokens;  // by token, whose it is
  Wish _wish;
};
