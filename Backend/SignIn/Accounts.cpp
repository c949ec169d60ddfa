#include "Backend/SignIn/Accounts.h"

#include <glib.h>

#include "Backend/Server/Database.h"
#include "Engine/Core/Entropy.h"
#include "Engine/Time/Clock.h"

namespace {

constexpr std::int64_t TokenLifeMs = 60 * 60 * 1000;

constexpr const char* AccountTables = R"(
  CREATE TABLE IF NOT EXISTS users (
    id TEXT PRIMARY KEY, last_login INTEGER, last_seen INTEGER, terms_accepted INTEGER);
  CREATE TABLE IF NOT EXISTS providers (
    provider TEXT, id TEXT, user TEXT, PRIMARY KEY (provider, id), UNIQUE (provider, user));
)";
constexpr const char* SecretsTable =
    "CREATE TABLE secrets (user TEXT, hash TEXT, PRIMARY KEY (user, hash))";

/// Secrets are long and random, so they need neither salt nor a slow hash.
std::string HashOfSecret(const std::string& secret) {
  gchar* digits = g_compute_checksum_for_string(G_CHECKSUM_SHA256, secret.data(),
                                                static_cast<gssize>(secret.size()));
  std::string hash = digits;
  g_free(digits);
  return hash;
}

}  // namespace

std::string RandomId(std::size_t length) {
  return Entropy::Text(length, "ABCDEFGHJKLMNPQRSTUVWXYZ23456789");  // no two look alike
}

Accounts::Accounts(Database& database) : _database(database) {
  _database.Migrate("accounts", {AccountTables, SecretsTable});
}

std::string Accounts::Create() {
  std::string userId = RandomId(16);
  _database.Run("INSERT INTO users (id) VALUES (?)", {userId});
  return userId;
}

AuthUser Accounts::LogIn(const std::string& userId) {
  _database.Run(
      "INSERT INTO users (id, last_login) VALUES (?1, ?2) "
      "ON CONFLICT (id) DO UPDATE SET last_login = ?2",
      {userId, Clock::Utc()});
  return Describe(userId);
}

void Accounts::NoteVisit(const std::string& userId) {
  _database.Run("UPDATE users SET last_seen = ? WHERE id = ?", {Clock::Utc(), userId});
}

AuthUser Accounts::Describe(const std::string& userId) {
  AuthUser user{userId};
  for (const auto& row :
       _database.Run("SELECT provider, id FROM providers WHERE user = ?", {userId}))
    user.Providers[row[0].ToText()] = row[1].ToText();
  return user;
}

std::string Accounts::OwnerOf(const std::string& providerId, const std::string& idAtProvider) {
  return _database
      .First("SELECT user FROM providers WHERE provider = ? AND id = ?", {providerId, idAtProvider})
      .ToText();
}

void Accounts::Link(const std::string& userId, const std::string& providerId,
                    const std::string& idAtProvider) {
  _database.Run("INSERT INTO providers VALUES (?, ?, ?)", {providerId, idAtProvider, userId});
}

void Accounts::Unlink(const std::string& userId, const std::string& providerId) {
  _database.Run("DELETE FROM providers WHERE provider = ? AND user = ?", {providerId, userId});
}

std::string Accounts::IssueSecret(const std::string& userId) {
  std::string secret = RandomId(32);
  TakeSecret(userId, secret);
  return secret;
}

void Accounts::TakeSecret(const std::string& userId, const std::string& secret) {
  _database.Run("INSERT INTO secrets VALUES (?, ?)", {userId, HashOfSecret(secret)});
}

bool Accounts::HasSecret(const std::string& userId) {
  return !_database.Run("SELECT 1 FROM secrets WHERE user = ?", {userId}).empty();
}

bool Accounts::IsSecretOf(const std::string& userId, const std::string& secret) {
  return !_database
              .Run("SELECT 1 FROM secrets WHERE user = ? AND hash = ?",
                   {userId, HashOfSecret(secret)})
              .empty();
}

std::string Accounts::IssueToken(const std::string& userId) {
  std::erase_if(_grants, [](const auto& grant) { return grant.second.end <= Clock::Utc(); });
  std::string token = RandomId(32);
  _grants[token] = {userId, Clock::Utc() + TokenLifeMs};
  return token;
}

std::string Accounts::UserOfToken(const std::string& token) const {
  auto grant = _grants.find(token);
  return grant != _grants.end() && Clock::Utc() < grant->second.end ? grant->second.userId : "";
}
