#include <ctime>
#include <iostream>

#include "Backend/LocalBackend.h"
#include "Backend/Server/CloudFunctions.h"
#include "Backend/SignIn/Accounts.h"
#include "Engine/Core/Format.h"
#include "Engine/Time/Timers.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Tools/look/CalendarCut.h"
#include "Tools/look/Visit.h"

namespace {

LocalBackend& Backend() { return LocalBackend::Instance(); }

/// The first call makes up for what neighbours, teams and events have done meanwhile.
void TimeFirstCall(Visit& visit, Arguments words) {
  const std::string player = AuthManager::Instance().UserId();
  visit.StartAgain(Visit::Ending::Closed, words[0].Seconds());
  std::string token = Backend().Users().IssueToken(player);
  std::clock_t start = std::clock();
  Backend().Cloud().Answer({"turboStart", {}}, token);
  std::cout << Format("The back end takes {0:0} ms",
                      1000. * static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC)
            << std::endl;
}

void LoseAnswers(Visit&, Arguments words) {
  Backend().Functions().Replace(words[0].text, [name = words[0].text](const ValueMap& data) {
    Backend().Cloud().Answer({name, data}, Backend().Auth().Token());
    return FunctionReply{StatusCode::Unavailable};
  });
}

/// The game no longer waits for a call when it arrives.
void ArriveLate(Visit&, Arguments words) {
  Backend().Functions().Replace(
      words[0].text, [name = words[0].text, seconds = words[1].Number()](const ValueMap& data) {
        Timers::AfterReal(seconds, [name, data] {
          Backend().Cloud().Answer({name, data}, Backend().Auth().Token());
        });
        return FunctionReply{StatusCode::Unavailable};
      });
}

void SendTwice(Visit&, Arguments) {
  Backend().Functions().Called.Add([](const FunctionCall& call) {
    if (Backend().HasConnection()) Backend().Cloud().Answer(call, Backend().Auth().Token());
  });
}

/// Every other reply comes at once, and so before an earlier one.
void Overtake(Visit&, Arguments words) {
  Backend().Functions().Called.Add(
      [seconds = words[0].Number(), isSlow = false](const FunctionCall&) mutable {
        Backend().SetDelay((isSlow = !isSlow) ? seconds : 0);
      });
}

/// The replies to all others come at once.
void BeLate(Visit&, Arguments words) {
  Backend().Functions().Called.Add(
      [name = words[0].text, seconds = words[1].Number()](const FunctionCall& call) {
        Backend().SetDelay(call.Name == name ? seconds : 0);
      });
}

const Words backendWords(
    "The back end; at each start it is online, quick and willing",
    {
        {"offline", "", [](Visit&, Arguments) { Backend().SetOffline(true); }},
        {"online", "", [](Visit&, Arguments) { Backend().SetOffline(false); }},
        {"line dead", "the device is connected, but each call fails only after a minute",
         [](Visit&, Arguments) { Backend().SetDead(true); }},
        {"line back", "", [](Visit&, Arguments) { Backend().SetDead(false); }},
        {"slow SECONDS", "answers take so long",
         [](Visit&, Arguments a) { Backend().SetDelay(a[0].Number()); }},
        {"calls arrive twice", "and the game hears the second answer", SendTwice},
        {"answers overtake SECONDS", "every other one takes so long", Overtake},
        {"late FUNCTION SECONDS", "only its answers take so long: late turboStart 10", BeLate},
        {"other back end", "after a start's word, for that start: tables that know nobody",
         [](Visit& v, Arguments) { v.StartElsewhere(); }},
        {"refuse FUNCTION STATUS", "its calls fail: refuse dataSync Unavailable",
         [](Visit&, Arguments a) {
           Backend().Functions().Refuse(a[0].text, a[1].As<StatusCode>());
         }},
        {"lose answers FUNCTION", "its calls do their work, but fail for the game", LoseAnswers},
        {"delay calls FUNCTION SECONDS", "they fail for the game, and arrive so much later",
         ArriveLate},
        {"grant FUNCTION", "they no longer do",
         [](Visit&, Arguments a) {
           Backend().Functions().Refuse(a[0].text, StatusCode::Ok, 0);
           Backend().Functions().Replace(a[0].text, {});
         }},
        {"time first-call SPAN", "tells what it needs for the first one after so long an absence",
         TimeFirstCall},
        {"edit-calendar ROW CHANGE",
         "up to the next start, best after its word: edit-calendar Seasons {\"length\":\"5w\"}, or "
         "null",
         [](Visit&, Arguments a) { ChangeInCalendar(a[0].text, a[1].text); }},
        {"rename-calendar ROW NAME", "the same, but it only gets another name",
         [](Visit&, Arguments a) { RenameInCalendar(a[0].text, a[1].text); }},
        {"remote KEY VALUE", "sets a remote value, for the game's next fetch",
         [](Visit&, Arguments a) { Backend().RemoteConfig().Set(a[0].text, a[1].text); }},
        {"new level", "by a remote value: the game's last one has a successor",
         [](Visit&, Arguments) {
           int last = LevelDataManager::Instance().HighestAvailableLevelId();
           Backend().RemoteConfig().Set("maxAvailableLevel", ToText(last + 1));
         }},
        {"no remote", "takes all of them back",
         [](Visit&, Arguments) { Backend().Tables().Run("DELETE FROM remote_values"); }},
    });

}  // namespace
