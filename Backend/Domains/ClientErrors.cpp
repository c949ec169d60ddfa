#include "Backend/Domains/ClientErrors.h"

namespace ClientErrors {
namespace {

constexpr int Kept = 1000;

Value Keep(const Request& request) {
  for (const Value& error : request.data["ERRORS"].Items()) {
    request.tables.Run("INSERT INTO client_errors VALUES (?, ?, ?, ?)",
                       {request.userId, request.now, error["MESSAGE"], error["CALLSTACK"]});
  }
  request.tables.Run(
      "DELETE FROM client_errors WHERE rowid <= (SELECT max(rowid) FROM client_errors) - ?",
      {Kept});
  return {};
}

void Forget(const Request& request) {
  request.tables.Run("DELETE FROM client_errors WHERE user = ?", {request.userId});
}

}  // namespace

Domain Describe() {
  return {
      .name = "client errors",
      .tables = {R"(CREATE TABLE IF NOT EXISTS client_errors (
                      user TEXT, time INTEGER, message TEXT, stack TEXT))"},
      .functions = {{"CLIENT_ERROR", Keep}},
      .forget = Forget,
  };
}

}  // namespace ClientErrors
