#include "Backend/Server/CloudFunctions.h"

#include <cassert>
#include <ranges>

#include "Backend/Calendar/Calendar.h"
#include "Backend/Domains/AllDomains.h"
#include "Backend/Domains/Startup.h"
#include "Backend/SignIn/Accounts.h"
#include "Engine/Core/Log.h"
#include "Engine/Time/Clock.h"

CloudFunctions::CloudFunctions(Database& database, Accounts& accounts, Calendar& calendar,
                               Neighbours& neighbours, SocialNetwork& network)
    : _database(database),
      _accounts(accounts),
      _calendar(calendar),
      _neighbours(neighbours),
      _network(network) {
  for (Domain& domain : AllDomains()) Add(std::move(domain));
}

void CloudFunctions::Add(Domain domain) {
  _database.Migrate(domain.name, domain.tables);
  for (const auto& [name, function] : domain.functions) {
    assert(!_functions.contains(name));
    _functions[name] = function;
  }
  _lookUps.insert(domain.lookUps.begin(), domain.lookUps.end());
  _domains.push_back(std::move(domain));
}

FunctionReply CloudFunctions::Answer(const FunctionCall& call, const std::string& token) {
  if (call.Name == "GET_SERVER_TIME")
    return {StatusCode::Ok, ValueMap{{"serverTime", Clock::Utc()}}};
  auto function = _functions.find(call.Name);
  if (function == _functions.end()) return {StatusCode::Unimplemented};
  std::string userId = _accounts.UserOfToken(token);
  if (userId.empty()) return {StatusCode::Unauthenticated};
  Request request{*this, _database, userId, Clock::Utc(), call.Data};
  KeepCalendar(request);
  return Transact(call.Name, [&] {
    if (!_lookUps.contains(call.Name)) {
      CatchUp(request.With({}));
      _accounts.NoteVisit(userId);
    }
    return function->second(request);
  });
}

FunctionReply CloudFunctions::AnswerAs(const std::string& userId, std::int64_t time,
                                       const FunctionCall& call) {
  auto function = _functions.find(call.Name);
  if (function == _functions.end()) return {StatusCode::Unimplemented};
  return Transact(call.Name,
                  [&] { return function->second({*this, _database, userId, time, call.Data}); });
}

void CloudFunctions::Do(const std::string& userId, const Domain::Hook& deed) {
  Transact("a deed beside the functions", [&] {
    deed({*this, _database, userId, Clock::Utc(), {}});
    return Value();
  });
}

FunctionReply CloudFunctions::Transact(const std::string& name,
                                       const std::function<Value()>& work) {
  try {
    Database::Transaction transaction(_database);
    Value reply = work();
    transaction.Commit();
    return {StatusCode::Ok, std::move(reply)};
  } catch (const Refusal& refusal) {
    return {refusal.status, refusal.reply};
  } catch (const Database::Busy&) {
    Log::Warning("back end, " + name + ": another game holds the tables");
    return {StatusCode::Unavailable};
  } catch (const std::exception& error) {
    Log::Exception("back end, " + name, error);
    return {StatusCode::Internal};
  }
}

/// Has its own transaction, because a refusal undoes that of the call.
void CloudFunctions::KeepCalendar(const Request& request) {
  try {
    _calendar.KeepUp(request.now, [&](const CalendarRun& run) {
      for (const Domain& domain : _domains) {
        if (domain.onRun) domain.onRun(request, run);
      }
    });
  } catch (const Database::Busy&) {
    Log::Warning("back end, calendar: another game holds the tables");
  } catch (const std::exception& error) {
    Log::Exception("back end, calendar", error);
  }
}

/// Runs each domain separately, or a fault in one would fail every call.
void CloudFunctions::CatchUp(const Request& request) {
  for (const Domain& domain : _domains) {
    if (!domain.catchUp) continue;
    Transact("catching up on " + domain.name, [&] {
      domain.catchUp(request);
      return Value();
    });
  }
}

void CloudFunctions::Tell(Domain::Hook Domain::* hook, const Request& request) const {
  for (const Domain& domain : _domains) {
    if (domain.*hook) (domain.*hook)(request);
  }
}

void CloudFunctions::ForgetCaller(const Request& request) const {
  for (const Domain& domain : std::views::reverse(_domains)) {
    if (domain.forget) domain.forget(request);
  }
}

std::string CloudFunctions::CreatePlayer(const Value& description) {
  FunctionReply reply = Transact("setting up a player", [&] {
    std::string userId = _accounts.Create();
    Tell(&Domain::setUp, {*this, _database, userId, Clock::Utc(), description});
    return userId;
  });
  if (!reply.Data.IsText()) throw std::runtime_error("The back end cannot set this player up");
  return reply.Data.ToText();
}

void CloudFunctions::SetStartupRecord(const Value& record) { Startup::Set(_database, record); }
