#include "Backend/Domains/Purchases.h"
#include "Backend/Phone/LocalPhone.h"
#include "Tests/Backend/TestServer.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr const char* NotesTable = "CREATE TABLE notes (text TEXT)";

class CloudFunctionsTest : public ServerTest {
 protected:
  static void Note(const Request& request, const Value& text) {
    request.tables.Run("INSERT INTO notes VALUES (?)", {text});
  }
  /// Notes "text", then ends as "end" says.
  static Value Write(const Request& request) {
    Note(request, request.data["text"]);
    if (request.data["end"] == "refuse") throw Refusal{StatusCode::PermissionDenied};
    if (request.data["end"] == "code") throw Refusal::WithCode("full");
    if (request.data["end"] == "fail") request.tables.Run("SELECT * FROM nowhere");
    return "written";
  }
  void AddNotes(Domain domain = {}) {
    domain.name = "notes";
    domain.tables = {NotesTable};
    domain.functions["write"] = Write;
    backend->Cloud().Add(domain);
  }
  Value::List Column(const std::string& sql, const Database::Row& parameters = {}) {
    Value::List values;
    for (const auto& row : backend->Tables().Run(sql.c_str(), parameters)) values.push_back(row[0]);
    return values;
  }
  Value::List Notes() { return Column("SELECT text FROM notes"); }

  Value::List TablesThatMention(const std::string& text) {
    Value::List tables = Column("SELECT name FROM sqlite_schema WHERE type = 'table' ORDER BY 1");
    std::erase_if(tables, [&](const Value& table) {
      auto rows = backend->Tables().Run(("SELECT * FROM " + table.ToText()).c_str());
      return WriteJson(Value::List(rows.begin(), rows.end())).find(text) == std::string::npos;
    });
    return tables;
  }

  std::string ada = backend->Users().Create(), bob = backend->Users().Create();
};

TEST_F(CloudFunctionsTest, ACallThatDoesNotSucceedChangesNothing) {
  AddNotes();
  struct Case {
    const char* end;
    StatusCode status;
    const char* reply;
  };
  for (Case call : {Case{"refuse", StatusCode::PermissionDenied, "null"},
                    {"code", StatusCode::Ok, R"({"errorCode":"full"})"},
                    {"fail", StatusCode::Internal, "null"},
                    {"well", StatusCode::Ok, R"("written")"}}) {
    FunctionReply reply = CallAs(ada, "write", {{"text", call.end}, {"end", call.end}});
    EXPECT_EQ(reply.Status, call.status) << call.end;
    EXPECT_EQ(WriteJson(reply.Data), call.reply);
  }
  EXPECT_THAT(Notes(), ElementsAre("well"));
}

TEST_F(CloudFunctionsTest, WhatFailsInCatchingUpIsUndoneAlone) {
  AddNotes({.catchUp = [](const Request& request) {
    for (const char* end : {"well", "refuse"})
      request.cloud.AnswerAs("somebody", 0, {"write", {{"text", end}, {"end", end}}});
  }});
  backend->Cloud().Add({.name = "faulty", .catchUp = [](const Request& request) {
                          Note(request, "half done");
                          throw std::runtime_error("a fault");
                        }});
  EXPECT_EQ(CallAs(ada, "write", {{"text", "own"}}).Status, StatusCode::Ok);
  EXPECT_THAT(Notes(), ElementsAre("well", "own"));
  EXPECT_THAT(log, HasSubstr("catching up on faulty"));
}

TEST_F(CloudFunctionsTest, NothingIsKeptOfACallWhoseTransactionAFullDiskHasUndone) {
  AddNotes({.catchUp = [](const Request& request) { Note(request, std::string(100'000, 'x')); }});
  backend->Tables().Run("PRAGMA max_page_count = 1");  // the tables cannot grow
  EXPECT_EQ(CallAs(ada, "write", {{"text", "own"}}).Status, StatusCode::Internal);
  EXPECT_THAT(Notes(), ElementsAre());
  backend->Tables().Run("PRAGMA max_page_count = 1000");
  EXPECT_EQ(CallAs(ada, "write", {{"text", "own"}}).Status, StatusCode::Ok);
}

TEST_F(CloudFunctionsTest, CatchingUpStillSeesHowLongTheCallerWasAway) {
  CallAs(ada, "GET_PLAYER_DATA");
  AddNotes({.catchUp = [](const Request& request) {
    Value seen = request.tables.First("SELECT last_seen FROM users WHERE id = ?", {request.userId});
    Note(request, request.now - seen.ToLong());
  }});
  Clock::Pass(90);
  CallAs(ada, "GET_PLAYER_DATA");
  CallAs(ada, "GET_PLAYER_DATA");
  EXPECT_THAT(Notes(), ElementsAre("90000", "0"));
}

TEST_F(CloudFunctionsTest, DomainsHearOfRecordsAndAddToTheStartupRecordAfterTheEvents) {
  AddNotes({.onSync = [](const Request& request) { Note(request, request.data["playerName"]); },
            .addToStartupRecord = [](const Request& request,
                                     Value& record) { record["team"] = request.userId; },
            .setUp = [](const Request& request) { Note(request, request.data["note"]); }});
  std::string user = backend->Cloud().CreatePlayer(ParseJson(R"({"record": {}, "note": "made"})"));
  CallAs(user, "dataSync", {{"PLAYER_DATA", R"({"playerName": "Cleo"})"}});
  EXPECT_THAT(Notes(), ElementsAre("made", "Cleo"));
  EXPECT_THAT(WriteJson(CallAs(user, "turboStart").Data),
              testing::ContainsRegex(R"("events":.*"team":")" + user));
}

TEST_F(CloudFunctionsTest, AResetLeavesOfAPlayerOnlyANewRecordAndTheUsedReceipts) {
  for (const std::string& user : {ada, bob}) {
    backend->Users().Link(user, FACEBOOK_PROVIDER_ID, "member " + user);
    CallAs(user, "dataSync", {{"PLAYER_DATA", R"({"maxLevelId": 7})"}});
    CallAs(user, "CLIENT_ERROR", {{"ERRORS", ParseJson(R"([{"MESSAGE": "oh"}])")}});
    std::string receipt = Purchases::SignReceipt(backend->Tables(), "purchase of " + user,
                                                 LocalPhone::Instance().Package() + ".coins");
    CallAs(user, "validateReceipt", {{"receipt", receipt}});
  }
  const Value::List before = TablesThatMention(bob);
  EXPECT_EQ(CallAs(ada, "RESET_PLAYER_DATA").Data["maxLevelId"], 0);
  EXPECT_THAT(TablesThatMention(ada), ElementsAre("purchases", "records", "users"));
  EXPECT_EQ(TablesThatMention(bob), before);
}

TEST_F(CloudFunctionsTest, TablesTakeEachStepOnceAndAllOrNone) {
  const char* first = "CREATE TABLE notes (text TEXT); INSERT INTO notes VALUES ('first')";
  const char* second = "UPDATE notes SET text = text || ', second'";
  struct Update {
    Database::Steps steps;
    const char* note;
  };
  for (const Update& update : {Update{{first}, "first"},
                               {{first, second, "no SQL"}, "first"},
                               {{first, second}, "first, second"},
                               {{first}, "first, second"},  // an older game
                               {{first, second}, "first, second"}}) {
    Reopen();
    backend->Cloud().Add({.name = "notes", .tables = update.steps});
    EXPECT_THAT(Notes(), ElementsAre(update.note));
  }
  EXPECT_THAT(log, HasSubstr("migrating the tables of notes"));
}

}  // namespace
