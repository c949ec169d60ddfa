#pragma once

#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Data/Value.h"

struct sqlite3;
struct sqlite3_stmt;

/// The back end's tables, in memory or in one SQLite file, which several games may have open.
class Database {
 public:
  using Row = Value::List;
  /// SQL scripts that build the tables step by step, one for each version. Never change a step that
  /// players have: add another.
  using Steps = std::vector<const char*>;

  /// Thrown when another game holds the file for too long.
  struct Busy : std::runtime_error {
    using runtime_error::runtime_error;
  };

  /// Undoes what it has run unless it is committed. No other game writes meanwhile. A transaction
  /// within another is undone alone.
  class Transaction {
   public:
    explicit Transaction(Database& database);
    ~Transaction();
    Transaction(const Transaction&) = delete;

    void Commit();

   private:
    Database& _database;
    bool _isInner, _isCommitted = false;
  };

  /// Keeps the tables in memory if `path` is empty or cannot be opened. A broken file is renamed,
  /// and a new one made.
  explicit Database(const std::string& path);

  /// Takes the steps that the owner's tables lack, all or none. A failure is logged.
  void Migrate(const std::string& owner, const Steps& steps);

  /// Runs one statement, with a parameter for each "?". Throws if it fails.
  std::vector<Row> Run(const char* sql, const Row& parameters = {});
  /// The first value of the first row; none if there is no row.
  Value First(const char* sql, const Row& parameters = {});
  /// Changes when another game has written: what was kept must be read again.
  std::int64_t VersionOfOthers() { return First("PRAGMA data_version").ToLong(); }

 private:
  /// `Open` and `Execute` return SQLite's result code.
  int Open(const std::string& path);
  int Execute(const char* script);
  [[noreturn]] void Fail() const;
  sqlite3_stmt* Prepared(std::string_view sql);

  std::unique_ptr<sqlite3, int (*)(sqlite3*)> _connection;
  /// Statements by text, kept because preparing one takes longer than running it.
  std::map<std::string, std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)>, std::less<>> _known;
  int _openTransactions = 0;
};
