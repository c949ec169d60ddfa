#include "Tools/look/Life/Conduct/Habits.h"

#include "Tools/look/Life/Conduct/Judgement.h"

namespace {

using namespace Judgement;

constexpr int LevelsASitting = 2;

constexpr Habit Rows[] = {
    // What the phone asks.
    {"PhoneSheet/Allow"},
    // What is said and explained.
    {"DialogPanelController/Tap"},
    {"TapAnywhere"},
    {"PlayerNameInputPopupController/Save"},
    {"OverwritePlayerProgressController/LoadCloud"},
    {"OverwritePlayerProgressController/KeepLocal"},
    // Advertisements, which the player may close early.
    {"Watch", 3},
    {"AdListItemComponent/Buy", 1},
    {"StoreAdItemComponent/Button", 1},
    // Levels.
    {"PreLevelPopupController/PrelevelBoosterComponent", 3 * LevelsASitting, NeedsBooster},
    {"PreLevelPopupController/Play", LevelsASitting, HasLives, true},
    {"PreLevelPopupController/Play", 1, HasNoLives},
    {"PreLevelPopupController/Close"},
    {"LifeRefillPopupController/Claim"},
    {"LifeRefillPopupController/Inbox", 1},
    {"LifeRefillPopupController/AskTeam", 1},
    {"LifeRefillPopupController/AskFriends", 1},
    {"PreFailPopupController/PlayOn", 1, IsWorthMoreMoves},
    {"PreFailPopupController/GiveUp"},
    // Quests, mail and friends.
    {"QuestListItemComponent/Buy", INT_MAX, CanBuyQuest},
    {"MailListItemComponent/Accept", 3, HasRoomForMail},
    {"InboxMailComponent/Accept", 3},
    {"FriendListItemComponent/Send", 3},
    {"TaskManagerPopupController/MailTab", 1},
    {"TaskManagerPopupController/FriendsTab", 1},
    {"ItemSelectPopupController/Choice2", 5},
    {"ItemSelectPopupController/Confirm", 10},  // offline, none can be bought
    // Cakes.
    {"CakeDecoratorEventHud/Accept"},
    {"CakeDecoratorEventHud/Second"},
    {"CakeDecoratorEventHud/Decorate", INT_MAX, CanPayLayer},
    {"CakeDecoratorEventHud/ExitButton", INT_MAX, nullptr, false, 2},
    // The season, teams and other events.
    {"SeasonPassPrizeComponent", INT_MAX, IsClaimable},
    {"GuildTeamListItemComponent/Join", 2, HasNoTeam},
    {"GuildResurfacingPopupController/Join"},
    {"GuildOrdersPanel/Claim", 1},
    {"InfiniteStreakLeagueSubmitConfirmationPopupController/Submit"},
    {"LayerEventHud/Play", 1},
    {"LayerEventHud/Exit", INT_MAX, nullptr, false, 2},
    {"TenLayerEventHud/Play", 1},
    {"TenLayerEventHud/Exit", INT_MAX, nullptr, false, 2},
    {"EndOfContentPopupControllerV2/Okay", 1, nullptr, true},
    {Habit::Hand},
    {"TaskManagerPopupController/Close"},
    // Any popup's way on, and out.
    {"Claim"},
    {"Collect"},
    {"Continue"},
    {"Okay"},
    {"Accept"},
    {"Confirm", 20},  // may only ask again
    {"PopupController/Close"},
    {"PopupController"},
    // The map.
    {"MapHUD/Tasks", INT_MAX, CanBuyQuest},
    {"MapHUD/Tasks", 1, HasNewMail},
    {"CakeDecoratorEventNotice", 1, CanPayLayer},
    {"SeasonPassEventNotice", 1},
    {"MapHUD/Team", 1, HasNoTeam},
    {"MapHUD/NextLevel", INT_MAX, CanPlay},
    {"MapHUD/NextLevel", 30, HasLives},   // offline, it may lead nowhere
    {"MapHUD/NextLevel", 1, HasNoLives},  // the player then waits for the next sitting
    {"StartupScreenController/PlayButton/Button"},
};

constexpr std::string_view NeverTouched[] = {"BoardHUD/Button", "TextField"};

}  // namespace

std::span<const Habit> Habit::All() { return Rows; }
std::span<const std::string_view> Habit::Shunned() { return NeverTouched; }
