#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "Scripts/Services/Hosted/AuthService.h"

class Database;

/// The back end's users, the logins that are linked to them, and the tokens that stand for them.
/// An empty id stands for nobody.
class Accounts {
 public:
  explicit Accounts(Database& database);

  Database& Tables() { return _database; }

  std::string Create();
  /// Notes the login. A user whom the tables have lost is added again, because the device still has
  /// the record.
  AuthUser LogIn(const std::string& userId);
  void NoteVisit(const std::string& userId);
  AuthUser Describe(const std::string& userId);

  std::string OwnerOf(const std::string& providerId, const std::string& idAtProvider);
  void Link(const std::string& userId, const std::string& providerId,
            const std::string& idAtProvider);
  void Unlink(const std::string& userId, const std::string& providerId);

  /// Makes a secret for one more device of the user, which must show it from now on. Only its hash
  /// is stored.
  std::string IssueSecret(const std::string& userId);
  /// Accepts a secret that a device already has.
  void TakeSecret(const std::string& userId, const std::string& secret);
  bool HasSecret(const std::string& userId);
  bool IsSecretOf(const std::string& userId, const std::string& secret);

  /// The token is good for an hour, and never stored.
  std::string IssueToken(const std::string& userId);
  std::string UserOfToken(const std::string& token) const;

 private:
  struct Grant {
    std::string userId;
    std::int64_t end = 0;
  };

  Database& _database;
  std::map<std::string, Grant> _grants;  // by token
};

/// Letters and digits that nobody can guess.
std::string RandomId(std::size_t length);
