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
  /// SQL scripts that lead from no tables to today's, one for each version. A step that players
  /// have is never changed: another is added.
  using Steps = std::vector<const char*>;

  /// Another game has held the file for longer than anybody should wait.
  struct Busy : std::runtime_error {
    using runtime_error::runtime_error;
  };

  /// What is run while it lasts is undone unless it is committed, and no other game writes
  /// meanwhile. One that lies within another is undone alone.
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

  /// In memory for an empty path. A file that is no database is set aside; when none can be had,
  /// the tables last as long as the program.
  explicit Database(const std::string& path);

  /// Takes the steps that an owner's tables have not taken yet, all or none; a failure is logged.
  void Migrate(const std::string& owner, const Steps& steps);

  /// One statement, whose "?" stand for the parameters. Throws when it fails.
  std::vector<Row> Run(const char* sql, const Row& parameters = {});
  /// The first value of the first row; none without one.
  Value First(const char* sql, const Row& parameters = {});
  /// Changes when another game has written, for those who keep what they have read.
  std::int64_t VersionOfOthers() { return First("PRAGMA data_version").ToLong(); }

 private:
  /// These two answer SQLite's result code.
  int Open(const std::string& path);
  int Execute(const char* script);
  [[noreturn]] void Fail() const;
  sqlite3_stmt* Prepared(std::string_view sql);

  std::unique_ptr<sqlite3, int (*)(sqlite3*)> _connection;
  /// By their text: to prepare one takes longer than most take to run.
  std::map<std::string, std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)>, std::less<>> _known;
  int _openTransactions = 0;
};
