#include "Tools/look/Life/Misfortunes.h"

#include <algorithm>
#include <climits>
#include <sstream>
#include <vector>

namespace {

using enum Misfortune::Moment;

// An `end` comes at some later time, or with the next start of the game.
constexpr Misfortune Strokes[] = {
    // The device.
    {"kill"},
    {"kill"},
    {"hide 20s"},
    {.script = "hide <10m|40m|9h>", .cutsOff = true},
    {.script = "sleep <2m|50m|3h|9h|30h>", .cutsOff = true},
    {"turn"},
    {"pass <6m|30h>"},
    {"pass to change"},
    {"pass to change"},
    {"hide 0s  wait 2  pass to change"},  // the first time that the game gets is then old
    // The connection to back end and site.
    {.script = "offline", .end = "online", .cutsOff = true},
    {.script = "offline", .end = "online", .cutsOff = true},
    {.script = "line dead", .end = "line back", .cutsOff = true},
    {.script = "slow <3|20>", .end = "slow 0", .cutsOff = true},
    {.script = "answers overtake <2|6>", .cutsOff = true},
    {.script = "calls arrive twice", .cutsOff = true},
    {.script = "refuse dataSync Unavailable", .end = "grant dataSync", .cutsOff = true},
    {.script = "refuse <claimMessages|GET_LEADERBOARD> Unavailable", .cutsOff = true},
    {.script = "site gone", .end = "site back", .cutsOff = true},
    {.script = "site slow <2|30>", .end = "site slow 0", .cutsOff = true},
    // An everyday line, on which nothing may fail.
    {.script = "site sends <300|1000|3000>", .end = "site sends 0"},
    // Money and accounts.
    {"buy COIN_PACK_<199|799>  tap Choices/<PayLater|PayLater|Buy|Cancel>", Home},
    {"tap Coins/AddCoins  tap StoreItemComponent/Buy  tap Choices/<PayLater|Buy|Buy|Cancel>", Home},
    {"other account", Home},
    {"log in as <AfterTutorial|BakeryGreen|TowerHill|EverythingOpen|EndOfContent>", Home},
    {"log in back", Home},
    // Advertisements and the phone's store.
    {.script = "ads pay late", .end = "ads"},
    {.script = "<ads fail|no ads>", .end = "ads"},
    {"ads expire"},
    {"ad lost", Advertisement},
    {"ad lost", Advertisement},
    {.script = "store closed", .end = "store open"},
    {.script = "store silent", .end = "store talks"},
    {.script = "store silent  store closed", .end = "store talks"},
    {.script = "store slow <3|20>", .end = "store slow 0"},
    // What the makers change.
    {"remote feature_enabled_<EVENTS|TEAM|TEAM_EVENT|BAKING_PASS_EVENT|IAP_SALE_EVENT|LEAGUE_EVENT|"
     "HOT_STREAK_EVENT|PROGRESS_EVENT|LADDER_EVENT|FIRST_TRY_TREASURES_EVENT|CAKE_DECORATOR_EVENT|"
     "INFINITE_STREAK_LEAGUE_EVENT|SINGLE_PLAYER_LEAGUE_EVENT|DAILY_CALENDAR> false",
     News},
    {"no remote", News},
    {"edit-calendar "
     "<Seasons|TeamEvents|Championships|Leagues|HotStreaks|ProgressEvents|CakeParties|"
     "FirstTryTreasures|SweetMines|CupcakeRuns|EndlessLives|LoginCalendars> "
     "<null|{\"length\":\"1d\"}|{\"length\":\"13d\"}|{\"first\":\"2023-01-04T15:00\"}|"
     "{\"every\":\"3w\"}>",
     News},
    {"rename-calendar "
     "<Seasons|TeamEvents|Championships|Leagues|HotStreaks|ProgressEvents|CakeParties|"
     "FirstTryTreasures|SweetMines|CupcakeRuns|EndlessLives|LoginCalendars> NewName",
     News},
    {"edit-calendar <Seasons {\"turns\":[{\"extends\":\"BeachSeason\",\"name\":\"Summer\"}]}|"
     "TeamEvents {\"turns\":[{\"extends\":\"TeamEvent\",\"name\":\"Orders\"}]}|"
     "Leagues {\"turns\":[{\"extends\":\"InfiniteStreak\",\"name\":\"Race\"}]}|"
     "HotStreaks {\"turns\":[{\"extends\":\"PancakeStreak\",\"name\":\"Brunch\"}]}|"
     "CakeParties {\"turns\":[{\"extends\":\"CakeParty\",\"name\":\"Feast\"}]}>",
     News},
    // At a start.
    {.script = "store closed", .moment = Start, .end = "store open", .cutsOff = true},
    {.script = "site breaks <.bytes|.bundle>", .moment = Start, .cutsOff = true},
    {.script = "site sends <300|1000|3000>", .moment = Start, .end = "site sends 0"},
    {.script = "other back end", .moment = Start, .cutsOff = true, .isForOneDevice = true},
    {"see PlayButton  log in as <AfterTutorial|TowerHill>", Start},
    {"see PlayButton  log in back", Start},
};

constexpr std::string_view Reports[] = {
    // The back end cannot be reached, or refuses.
    "failed: Unavailable",
    "failed: DeadlineExceeded",
    "error: Unavailable",
    "error: DeadlineExceeded",
    "Game is offline",
    "There is no connection",
    "There is no reply",
    "Failed to refresh auth token",
    // The back end does not know the player's progress yet.
    "teamEventClaimTask failed: FailedPrecondition",
    "ClaimTeamEventTask error: FailedPrecondition",
    // A sent life has arrived twice, or one that was sent back.
    "failed: AlreadyExists",
    "SEND_FRIEND_MSG failed: FailedPrecondition",
    "postFacebookAppRequests failed: FailedPrecondition",
    // The caller reports the same failure again.
    "Failed to claim messages",
    "GetMessages error",
    "Failed to save the push token",
    "Failed to post app requests",
    "Friend list OnFindPlayerData request failed",
    "Fetching invited game friends error",
    "ClaimMessages failed",
    "OnDataFetchFail: It took too long",
    "Unable to get leaderboard",
    "Failed to get leaderboard",
    "league leaderboard",
    "Unable to generate partition id",
    "Failed to add player to leaderboard",
    "Failed to post leaderboard score",
    // The Cupcake Run is played online.
    "Goes round in circles at MapHUD/NextLevel",
    // Another back end does not know any login.
    "findPlayerData failed: NotFound",
    "OnFindFacebookId request failed",
    "OnFacebookResponse error",
    "The social network does not answer",
    // The phone's store could not be reached at the start.
    "Store not initialized",
    // The hosting site cannot be reached, or a download was under way while the game slept.
    "the site is gone",
    "timed out",
    "has kept silent",
    " offline",
    "Error downloading data",
    "Failed to download asset bundle",
    "Failed to parse data",
    "OpenPopup failed to load level",
    "Error loading region asset bundle",
    "Region not set yet",
    "Error loading languages asset bundle",
    "No local asset bundle exists in local only data mode",
    // The pictures of quests lie in their region's bundle.
    "there is no sprite/Quest_",
};

constexpr Misfortune::Slip Slips[] = {
    // The makers have removed the championship as it began.
    {"GET_LEADERBOARD failed: NotFound"},
    {"Unable to get leaderboard for global team event"},
    // The league has ended since the player was invited, or has won.
    {"getEventPartitionId failed: FailedPrecondition"},
    {"Unable to generate partition id"},
    {"postLeaderboardScore failed: FailedPrecondition"},
    {"Failed to post leaderboard score"},
    // After weeks there is more than one box can hold; the rest comes in another.
    {"Only support 7 bonuses right now"},
    // Another device's record has replaced the note of a sent life.
    {"failed: AlreadyExists"},
    // The player sends lives before choosing whose progress stays. Until then the login has no
    // effect.
    {"postFacebookAppRequests failed: PermissionDenied"},
    {"Failed to post app requests"},
    // Another login has other friends, and a list names them all at once.
    {"Friend not found", INT_MAX},
    // An offer or a friend of that account was still on the screen.
    {"Unable to find bundle: STARTER_"},
    {"FacebookData is null"},
    // The game started again while the account changed, and its map asked for the old one's team.
    {"teamGetMessages failed: FailedPrecondition", 1},
    {"TeamGetMessage error: FailedPrecondition", 1},
    // Another device's record, which does not know the event yet, has come during its introduction.
    {"No event is running, cannot complete ftue"},
    // The player has cleared what a lesson wanted to point at.
    {"Cannot find any piece with type"},
    {"FTUE Find Object Failed"},
    // After an advertisement, a slow reply sets the clock back, and a level has just taken a life.
    {"exceeds max life refill duration", INT_MAX},
    // A picture, because other downloads name their file. New members of the network have none.
    {"[DownloadManager] Error: HTTP status 404", INT_MAX},
};

}  // namespace

const Misfortune& Misfortune::Any(bool isAtStart, std::mt19937& chance) {
  std::vector<const Misfortune*> possible;
  for (const Misfortune& each : Strokes) {
    if (each.moment == News || (each.moment == Start) == isAtStart) possible.push_back(&each);
  }
  return *possible[chance() % possible.size()];
}

std::string Misfortune::Draw(std::mt19937& chance) const {
  std::string drawn(script);
  for (std::size_t begin; (begin = drawn.find('<')) != drawn.npos;) {
    std::size_t close = drawn.find('>', begin);
    std::istringstream choices(drawn.substr(begin + 1, close - begin - 1));
    std::vector<std::string> all;
    for (std::string choice; std::getline(choices, choice, '|');) all.push_back(choice);
    drawn.replace(begin, close + 1 - begin, all[chance() % all.size()]);
  }
  return drawn;
}

bool Misfortune::IsReport(const std::string& problem) {
  return std::ranges::any_of(Reports,
                             [&](auto text) { return problem.find(text) != problem.npos; });
}

const Misfortune::Slip* Misfortune::FindSlip(const std::string& problem) {
  auto slip = std::ranges::find_if(
      Slips, [&](const Slip& each) { return problem.find(each.report) != problem.npos; });
  return slip == std::end(Slips) ? nullptr : slip;
}
