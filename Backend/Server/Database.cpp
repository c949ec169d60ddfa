#include "Backend/Server/Database.h"

#include <filesystem>
#include <stdexcept>

#include <sqlite3.h>

#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Storage/Files.h"

namespace {

// With a write-ahead log no frame waits for the disk, and a crash leaves whole rows.
constexpr const char* Schema = R"(
  PRAGMA journal_mode = WAL;
  PRAGMA synchronous = NORMAL;
  CREATE TABLE IF NOT EXISTS users (
    id TEXT PRIMARY KEY, last_login INTEGER, last_seen INTEGER, terms_accepted INTEGER);
  CREATE TABLE IF NOT EXISTS providers (
    provider TEXT, id TEXT, user TEXT, PRIMARY KEY (provider, id), UNIQUE (provider, user));
  CREATE TABLE IF NOT EXISTS records (user TEXT PRIMARY KEY, json TEXT);
  CREATE TABLE IF NOT EXISTS documents (name TEXT PRIMARY KEY, seed TEXT, json TEXT);
  CREATE TABLE IF NOT EXISTS remote_values (key TEXT PRIMARY KEY, value TEXT);
  CREATE TABLE IF NOT EXISTS purchases (id TEXT PRIMARY KEY, user TEXT, product TEXT);
  CREATE TABLE IF NOT EXISTS client_errors (user TEXT, time INTEGER, message TEXT, stack TEXT);
)";

void Bind(sqlite3_stmt* statement, int place, const Value& value) {
  if (value.IsNumber()) {
    sqlite3_bind_int64(statement, place, value.ToLong());
  } else if (!value.IsNone()) {
    std::string text = value.ToText();
    sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
  }
}

Value Column(sqlite3_stmt* statement, int column) {
  int type = sqlite3_column_type(statement, column);
  if (type == SQLITE_NULL) return {};
  if (type == SQLITE_INTEGER) return sqlite3_column_int64(statement, column);
  const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
  return std::string(text, text + sqlite3_column_bytes(statement, column));
}

}  // namespace

Database::Database(const std::string& path) : _connection(nullptr, sqlite3_close) {
  if (!path.empty()) {
    std::error_code ignored;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
    int result = Open(path);
    if (result == SQLITE_OK) return;
    Log::Error(Format("{0} cannot be opened: {1}", path, sqlite3_errstr(result)));
    _connection.reset();
    bool isBroken = result == SQLITE_NOTADB || result == SQLITE_CORRUPT;
    if (isBroken && Files::Rename(path, path + ".broken") && Open(path) == SQLITE_OK) return;
  }
  Open(":memory:");
}

int Database::Open(const std::string& path) {
  sqlite3* opened = nullptr;
  int result = sqlite3_open(path.c_str(), &opened);
  _connection.reset(opened);
  return result != SQLITE_OK ? result : sqlite3_exec(opened, Schema, nullptr, nullptr, nullptr);
}

std::vector<Database::Row> Database::Run(const char* sql, const Row& parameters) {
  auto failure = [this] { return std::runtime_error(sqlite3_errmsg(_connection.get())); };
  sqlite3_stmt* prepared = nullptr;
  if (sqlite3_prepare_v2(_connection.get(), sql, -1, &prepared, nullptr) != SQLITE_OK)
    throw failure();
  std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> statement(prepared, sqlite3_finalize);
  for (int place = 0; const Value& parameter : parameters) Bind(prepared, ++place, parameter);

  std::vector<Row> rows;
  for (int result; (result = sqlite3_step(prepared)) != SQLITE_DONE;) {
    if (result != SQLITE_ROW) throw failure();
    Row& row = rows.emplace_back();
    for (int i = 0; i < sqlite3_column_count(prepared); ++i) row.push_back(Column(prepared, i));
  }
  return rows;
}

Value Database::First(const char* sql, const Row& parameters) {
  std::vector<Row> rows = Run(sql, parameters);
  return rows.empty() ? Value() : rows.front().front();
}
