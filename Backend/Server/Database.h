#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Data/Value.h"

struct sqlite3;

/// The back end's tables, in one SQLite file or in memory.
class Database {
 public:
  using Row = Value::List;

  /// In memory for an empty path. A file that is no database is set aside; when none can be had,
  /// the tables last as long as the program.
  explicit Database(const std::string& path);

  /// One statement, whose "?" stand for the parameters. Throws when it fails.
  std::vector<Row> Run(const char* sql, const Row& parameters = {});
  /// The first value of the first row; none without one.
  Value First(const char* sql, const Row& parameters = {});

 private:
  /// SQLite's result code.
  int Open(const std::string& path);

  std::unique_ptr<sqlite3, int (*)(sqlite3*)> _connection;
};
