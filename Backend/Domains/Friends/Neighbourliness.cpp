#include "Backend/Domains/Friends/Neighbourliness.h"

#include "Backend/Domains/Friends/AppRequests.h"
#include "Backend/Domains/Friends/Friends.h"
#include "Backend/Domains/Friends/LivesBetweenFriends.h"
#include "Backend/Domains/Mail.h"
#include "Backend/Neighbours/Neighbours.h"
#include "Backend/Server/CloudFunctions.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace Neighbourliness {
namespace {

constexpr int FirstLevel = 15, MostFriends = 6;

/// Answers a waiting life within hours.
void AnswerLife(const Request& request, const Route& route, const Route::Friend& to,
                const Neighbour& neighbour) {
  const Value waiting = route.waiting(to);
  if (waiting.Items().empty()) return;
  std::int64_t sent = LivesBetweenFriends::LastSent(request, to.address).value_or(0);
  std::int64_t answer =
      sent + neighbour.DiceFor("answer").For(sent).Range(TimeSpan::Minutes(20).milliseconds,
                                                         TimeSpan::Hours(5).milliseconds);
  if (request.now < answer) return;
  request.cloud.AnswerAs(to.userId, answer, route.take(to, waiting));
  // If the life was an answer itself, the rules refuse this one.
  if (HasRoom(request)) request.cloud.AnswerAs(to.userId, answer, route.send(true));
}

// New friends.

/// A neighbour who has reached `FirstLevel`. Every third has paid for the season.
std::string PickFriend(const Request& request, int place) {
  std::vector<std::string> known = Friends::Of(request);
  std::vector<Neighbour> village = request.cloud.Village().All(request.now);
  Dice dice = Dice().For(request.userId).For(place);
  constexpr int Tries = 500;
  for (int i = 0; i < Tries; ++i) {
    const Neighbour& neighbour = village[dice.Range(0, std::ssize(village))];
    bool hasPass = neighbour.Record(request.now)["PremiumBakingPassExpirationTimeMs"].ToLong() > 0;
    if (neighbour.Level(request.now) >= FirstLevel && hasPass == (place % 3 == 1) &&
        std::ranges::count(known, neighbour.Id()) == 0) {
      return neighbour.Id();
    }
  }
  return "";
}

struct Circle {
  int count = 0;
  std::int64_t newest = 0;
};
Circle CircleOf(const Request& request) {
  auto rows = request.tables.Run(
      "SELECT COUNT(*), MAX(time) FROM friendships WHERE user = ? AND friend GLOB 'neighbour-*'",
      {request.userId});
  return {rows[0][0].ToInt(), rows[0][1].ToLong()};
}

void MeetOne(const Request& request, int place, std::int64_t time) {
  std::string neighbour = PickFriend(request, place);
  if (!neighbour.empty())
    Friends::Befriend({request.cloud, request.tables, request.userId, time, {}}, neighbour);
}

}  // namespace

bool HasRoom(const Request& request) {
  return Mail::LivesFor(request) + AppRequests::LivesFor(request) < Mail::MostLives;
}

void CatchUp(const Request& request, const Route& route) {
  std::vector<Neighbour> neighbours;
  for (const Route::Friend& each : route.friends) {
    auto neighbour = request.cloud.Village().Find(each.userId, request.now);
    if (!neighbour) continue;  // real players answer themselves
    AnswerLife(request, route, each, *neighbour);
    neighbours.push_back(*neighbour);
  }
  if (neighbours.empty()) return;
  constexpr double Generosity = 0.25;
  for (Sitting& sitting :
       request.cloud.Village().CatchUp(route.name + request.userId, neighbours, request.now)) {
    if (sitting.dice.For(route.name).Share() < Generosity && HasRoom(request))
      request.cloud.AnswerAs(sitting.userId, sitting.time, route.send(false));
  }
}

void MakeFriends(const Request& request) {
  for (Circle circle = CircleOf(request); circle.count > 0 && circle.count < MostFriends;) {
    Dice dice = Dice().For(request.userId).For(circle.newest);
    std::int64_t next = circle.newest + dice.Range(TimeSpan::Days(2.5).milliseconds,
                                                   TimeSpan::Days(3.5).milliseconds);
    if (request.now < next) return;
    MeetOne(request, circle.count, next);
    if (Circle grown = CircleOf(request); grown.count > circle.count)
      circle = grown;
    else
      return;
  }
}

void MeetFirst(const Request& request) {
  if (request.data["maxLevelId"].ToInt() < FirstLevel || CircleOf(request).count > 0 ||
      request.cloud.Village().IsEmpty()) {
    return;
  }
  MeetOne(request, 0, request.now);
}

void Forget(const Request& request) {
  for (const char* route : {"mail to ", "requests to "})
    request.cloud.Village().Forget(route + request.userId);
}

}  // namespace Neighbourliness
