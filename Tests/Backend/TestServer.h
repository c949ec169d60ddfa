#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Scripts/Social/Mail/InGameMessage.h"
#include "Tests/Engine/TestEngine.h"
#include "Tools/look/TestNumbers.h"

constexpr std::int64_t MinuteMs = 60'000, HourMs = 60 * MinuteMs, DayMs = 24 * HourMs,
                       WeekMs = 7 * DayMs;

/// A back end in its file, without a game, which tests call as any user. Notes log lines.
class ServerTest : public testing::Test {
 protected:
  ServerTest() {
    CountWithNumbersOfTests();
    Reopen();
  }
  ~ServerTest() override { Log::StopListening(_listener); }

  /// Like the next run of the program.
  void Reopen() { backend.emplace(Files::Folder()); }
  FunctionReply CallAs(const std::string& userId, const std::string& name, ValueMap data = {}) {
    return backend->Cloud().Answer({name, std::move(data)}, backend->Users().IssueToken(userId));
  }
  /// Synchronises from the user's only device.
  FunctionReply SyncAs(const std::string& userId, Value record) {
    record["Ledger"]["Device"] = "phone";
    return CallAs(userId, "dataSync", {{"PLAYER_DATA", WriteJson(record)}});
  }
  /// The user's mail of one type, the oldest first.
  Value::List MailOf(const std::string& userId, InGameMessageType type) {
    Value::List mail = CallAs(userId, "LIST_MESSAGES").Data["messages"].Items();
    std::erase_if(mail, [&](const Value& each) { return each["Type"] != static_cast<int>(type); });
    return mail;
  }

  std::string log;
  TestEngine engine;
  std::optional<LocalBackend> backend;

 private:
  int _listener = Log::Listen([this](const Log::Entry& entry) { log += entry.text + "\n"; });
};
