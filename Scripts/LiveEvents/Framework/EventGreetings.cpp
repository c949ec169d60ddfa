#include "Scripts/LiveEvents/Framework/EventGreetings.h"

#include <set>
#include <utility>

#include "Engine/Core/Reset.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

std::set<std::pair<std::string, std::string>> greetings;  // by user and event
const Reset resetEventGreetings([] { EventGreetings::StartAnew(); });

}  // namespace

bool EventGreetings::IsDue(const std::string& eventId) {
  return !greetings.contains({AuthManager::Instance().UserId(), eventId});
}

void EventGreetings::Note(const std::string& eventId) {
  greetings.emplace(AuthManager::Instance().UserId(), eventId);
}

void EventGreetings::StartAnew() { greetings.clear(); }
