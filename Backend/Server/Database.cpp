#include "Backend/Server/Database.h"

#include <chrono>
#include <filesystem>
#include <thread>

#include <sqlite3.h>

#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Storage/Files.h"

namespace {

// With a write-ahead log no frame waits for the disk, and a crash leaves whole rows.
constexpr const char* Opening = R"(
  PRAGMA journal_mode = WAL;
  PRAGMA synchronous = NORMAL;
  CREATE TABLE IF NOT EXISTS versions (owner TEXT PRIMARY KEY, version INTEGER);
)";

/// Waits while another game holds the file. That takes a fraction of a millisecond, so the pauses
/// are shorter than SQLite's own. False if it is time to give up.
bool Pause(int pausesSoFar) {
  constexpr std::chrono::microseconds Length(100);
  constexpr std::chrono::seconds Patience(1);
  if (pausesSoFar * Length >= Patience) return false;
  std::this_thread::sleep_for(Length);
  return true;
}

int OnBusy(void*, int pausesSoFar) { return Pause(pausesSoFar); }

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
  if (result != SQLITE_OK) return result;
  Files::MakePrivate(path);
  // When two games make the file at once, SQLite refuses one of them without asking `OnBusy`.
  for (int pauses = 0; (result = Execute(Opening)) == SQLITE_BUSY && Pause(pauses);) ++pauses;
  sqlite3_busy_handler(opened, OnBusy, nullptr);
  return result;
}

void Database::Migrate(const std::string& owner, const Steps& steps) {
  auto version = [&]() -> std::size_t {
    return First("SELECT version FROM versions WHERE owner = ?", {owner}).ToInt();
  };
  try {
    if (version() >= steps.size()) return;
    Transaction transaction(*this);
    for (std::size_t step = version(); step < steps.size(); ++step) {
      if (Execute(steps[step]) != SQLITE_OK) Fail();
      Run("INSERT OR REPLACE INTO versions VALUES (?, ?)", {owner, step + 1});
    }
    transaction.Commit();
  } catch (const std::exception& error) {
    Log::Exception("back end, migrating the tables of " + owner, error);
  }
}

// Statements.

int Database::Execute(const char* script) {
  return sqlite3_exec(_connection.get(), script, nullptr, nullptr, nullptr);
}

void Database::Fail() const {
  const char* reason = sqlite3_errmsg(_connection.get());
  if (sqlite3_errcode(_connection.get()) == SQLITE_BUSY) throw Busy(reason);
  throw std::runtime_error(reason);
}

sqlite3_stmt* Database::Prepared(std::string_view sql) {
  if (auto known = _known.find(sql); known != _known.end()) return known->second.get();
  sqlite3_stmt* made = nullptr;
  if (sqlite3_prepare_v3(_connection.get(), sql.data(), static_cast<int>(sql.size()),
                         SQLITE_PREPARE_PERSISTENT, &made, nullptr) != SQLITE_OK)
    Fail();
  _known.try_emplace(std::string(sql), made, sqlite3_finalize);
  return made;
}

std::vector<Database::Row> Database::Run(const char* sql, const Row& parameters) {
  // On a full disk, SQLite undoes the whole transaction. Its other statements must not run alone.
  if (_openTransactions > 0 && sqlite3_get_autocommit(_connection.get()))
    throw std::runtime_error("The transaction has been undone");
  sqlite3_stmt* prepared = Prepared(sql);
  std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> run(prepared, sqlite3_reset);
  sqlite3_clear_bindings(prepared);
  for (int place = 0; const Value& parameter : parameters) Bind(prepared, ++place, parameter);

  std::vector<Row> rows;
  for (int result; (result = sqlite3_step(prepared)) != SQLITE_DONE;) {
    if (result != SQLITE_ROW) Fail();
    Row& row = rows.emplace_back();
    for (int i = 0; i < sqlite3_column_count(prepared); ++i) row.push_back(Column(prepared, i));
  }
  return rows;
}

Value Database::First(const char* sql, const Row& parameters) {
  std::vector<Row> rows = Run(sql, parameters);
  return rows.empty() ? Value() : rows.front().front();
}

// Transactions.

Database::Transaction::Transaction(Database& database)
    : _database(database), _isInner(database._openTransactions > 0) {
  _database.Run(_isInner ? "SAVEPOINT part" : "BEGIN IMMEDIATE");
  ++_database._openTransactions;
}

void Database::Transaction::Commit() {
  _database.Run(_isInner ? "RELEASE part" : "COMMIT");
  _isCommitted = true;
  --_database._openTransactions;
}

Database::Transaction::~Transaction() {
  if (_isCommitted) return;
  _database.Execute(_isInner ? "ROLLBACK TO part; RELEASE part" : "ROLLBACK");
  --_database._openTransactions;
}
