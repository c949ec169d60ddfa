#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "Engine/Math/Vector.h"
#include "Scripts/App/Core/TimeSpan.h"

enum class BoosterType : int;

/// The game's fixed values, apart from those of the board (`BoardConstants.h`). Durations are in
/// seconds unless they are a TimeSpan.
namespace Constants {

// Versions, level ids and lives.
constexpr int CLIENT_MAJOR_VERSION = 9;
constexpr int CLIENT_MINOR_VERSION = 3;
/// Level ids at or above this are special levels; they never count as the highest regular level.
constexpr int SPECIAL_LEVEL_ID_START = 100000;
constexpr int MAX_LIVES = 5;
constexpr TimeSpan LifeRefillInterval = TimeSpan::Minutes(30);  ///< time to regain one life
/// Unlimited-lives time up to this many minutes is shown in minutes, above it in hours.
constexpr int MaxMinutesForUnlimitedLivesDisplay = 90;
/// Hours in the background after which the game restarts softly.
constexpr int ForceSoftResetAfterInactiveHours = 7;
/// Minutes in the background after which a new play session begins.
constexpr int NewPlaySessionAfterMinutes = 30;

// Local-notification intervals.
constexpr TimeSpan Inactive5HourLocalNotificationInterval = TimeSpan::Hours(5);
constexpr TimeSpan Inactive1DayLocalNotificationInterval = TimeSpan::Days(1);
constexpr TimeSpan Inactive3DayLocalNotificationInterval = TimeSpan::Days(3);
constexpr TimeSpan Inactive5DayLocalNotificationInterval = TimeSpan::Days(5);
constexpr TimeSpan Inactive7DayLocalNotificationInterval = TimeSpan::Days(7);
constexpr TimeSpan Inactive14DayLocalNotificationInterval = TimeSpan::Days(14);
constexpr TimeSpan Inactive28DayLocalNotificationInterval = TimeSpan::Days(28);
constexpr TimeSpan EventEnding12HLocalNotificationInterval = TimeSpan::Hours(12);
constexpr TimeSpan EventEnding2HLocalNotificationInterval = TimeSpan::Hours(2);
constexpr TimeSpan EventEnding24HLocalNotificationInterval = TimeSpan::Hours(24);
constexpr TimeSpan EventEnding7DayLocalNotificationInterval = TimeSpan::Days(7);

// Game-play limits and counts.
constexpr int PRELEVEL_BOOSTERS_MAX_COUNT = 3;  ///< pre-level booster slots shown before a level
constexpr int MaxPrelevelBoosterCount = 3;  ///< pre-level boosters a level may offer (level editor)
/// For the first, second and third slot.
constexpr int PreLevelBoosterUnlockLevels[] = {25, 31, 43};
constexpr int LossAdviceSurfaceAt = 4;  ///< losses in a row before the loss-advice popup may show
/// After that, the popup may show on every second further loss (0: only at LossAdviceSurfaceAt; -1:
/// every loss).
constexpr int LossAdviceSurfaceInterval = 2;
constexpr int MovesPerContinue = 5;  ///< moves granted by one continue
/// Moves left per unit of the currency bonus of a won level; the bonus is the moves left divided by
/// it, rounded up.
constexpr int MoveRemainingPerBonusCurrency = 1;
constexpr int PLAYER_ICON_COUNT = 8;  ///< selectable player icons
/// The end-of-content assets are loaded once the completed level is above this.
constexpr int EndOfContentBundleRequirement = 2000;
constexpr int MaxSimulanteousAudioSources = 96;  ///< sound sources playing at once

// Audio and interface timings.
constexpr float MusicFadeInDuration = 0.75f;
constexpr float MusicFadeOutDuration = 0.75f;
constexpr float SoundFadeOutDuration = 0.5f;
constexpr float RewardToolTipDuration = 1.8f;
constexpr float CoinRotationTargetAngle = 360.0f;

// Item, bundle and content identifiers.
constexpr const char* HardCurrencyId = "HARD_CURRENCY";
constexpr const char* MovesId = "MOVES";
constexpr const char* AdsLivesId = "LIVES";
constexpr const char* PiggyBankCoins = "PIGGY_BANK_COINS";
constexpr const char* UnlimitedLivesItemId = "UNLIMITED_LIVES";
constexpr const char* EnergyItemId = "ENERGY";
constexpr const char* FreeContinueItemID = "FREE_CONTINUE";
constexpr const char* FreeRefillItemID = "FREE_REFILL";
constexpr const char* RefillLivesBundleId = "REFILL_LIVES_BUNDLE";
constexpr const char* IncentivizedFBConnectBundleId = "INCENTIVIZED_FB_BUNDLE";
constexpr const char* IncentivizedFBLikeBundleId = "FB_LIKE_BUNDLE";
constexpr const char* PreRegToken = "PRE_REG_ITEM";
constexpr const char* PreRegBundle = "R1_ENTRANCE_5_BUNDLE";
constexpr const char* LevelRewardBundleId = "LEVEL_REWARD_BUNDLE";
constexpr const char* HardLevelRewardBundleId = "HARD_LEVEL_REWARD_BUNDLE";
constexpr const char* HoneyGoalContentId = "SPREADER_BLOCKER";

// Text tokens.
constexpr const char* TIME_NUM_DAYS_TOKEN = "{NUMBER_DAYS}";
constexpr const char* TIME_NUM_HOURS_TOKEN = "{NUMBER_HOURS}";
constexpr const char* TIME_NUM_MINUTES_TOKEN = "{NUMBER_MINUTES}";
constexpr const char* PLAYER_NAME_TOKEN = "{USER_NAME}";
constexpr const char* FRIEND_NAME_TOKEN = "{PLAYER_NAME}";
constexpr const char* COUNT_TOKEN = "{COUNT}";
constexpr const char* USER_ID_TOKEN = "[user_id]";
constexpr const char* INVITE_CODE_TOKEN = "[invite_code]";
constexpr const char* DialogHighlightColor = "<#E76AE7>";

// Content id prefixes and names of bundles, atlases and scenes.
constexpr const char* GAME_MODE_KEY_PREFIX = "GAME_MODE_";
constexpr const char* PLAYER_ICON_PREFIX = "PLAYER_ICON_";
constexpr const char* PlayerIcon = "PLAYER_ICON_";
constexpr const char* PROFILE_SPRITE_PREFIX = "USER_PROFILE_";
constexpr const char* PLAYER_ICON_FB = "PLAYER_ICON_FB";
constexpr const char* ZonePano = "ZONE_PANO_";
constexpr const char* UnderConstruction = "UNDER_CONSTRUCTION_TOKEN";
constexpr const char* PresentSmall = "PRESENT_SMALL";
constexpr const char* JoyMailIcon = "JOY_ICON";
constexpr const char* LadderEventNoticeIcon = "LADDER_EVENT_NOTICE_ICON_";
constexpr const char* TenLayerLadderEventNoticeIcon = "TEN_LAYER_LADDER_EVENT_NOTICE_ICON";
constexpr const char* TeamBadge = "TEAM_BADGE_";
constexpr const char* EndOfZoneSpriteId = "END_OF_ZONE_SPRITE_";
constexpr const char* EndOfContentBundle = "eoc_bundle";
constexpr const char* EndOfContentAtlas = "Atlas_EndOfContentLeague";
constexpr const char* SeasonPassBundlePrefix = "SeasonPass_Bundle_";
constexpr const char* GuildTrophiesAtlas = "Atlas_Guilds_Trophies";
constexpr const char* CAKE_DECORATOR_BUNDLE_NAME = "cake_decorator_content";
constexpr const char* JOYS_KITCHEN_SCENE = "MapScene_Sector_VoruDeredur";
constexpr const char* MAP2_QUEST_DEPENDENCY = "Map2_Intro";

// Files, folders and hosted names.
constexpr const char* HOSTING_VERSION = "version";

// Rendering and touch layers, tags.
constexpr const char* BoardRaycastLayerName = "Board";
constexpr const char* EffectsRaycastLayerName = "Effects";
constexpr const char* EffectsOverUIRaycastLayerName = "EffectsOverUI";
constexpr const char* BoardGemsSortingLayerName = "Gems";
constexpr const char* BoardEffectsSortingLayerName = "Effects";
constexpr const char* ScrimLayerName = "Scrim";
constexpr const char* ObjectTagScrimNotAllowed = "ScrimNotAllowed";

// Folders and files of the player, below the folder that the engine gives the game.
constexpr const char* AssetCachePath = "Downloads/";
constexpr const char* PlayerDataPath = "Player/";
constexpr const char* TurboStartPath = "turboStartData";

/// The pre-level booster whose sprite stands for a bonus piece.
const std::unordered_map<std::string, std::string>& BONUS_SPRITES();
/// The ids of boosters that can be unlimited for a time.
const std::vector<std::string>& UnlimitedPreLevelBoostersId();
/// The boosters of `UnlimitedPreLevelBoostersId`, in another order.
const std::vector<BoosterType>& UnlimitedPreLevelBoosters();

// Not used: changing these changes nothing in the game.
constexpr int LifeRequestCooldownTime = 86400;  ///< cool-down of a life request, in seconds
constexpr int BadgeStartDelay = 1500;  ///< delay before badges start to animate, in milliseconds
constexpr TimeSpan Inactive12HourLocalNotificationInterval = TimeSpan::Hours(12);
constexpr int MaxMail = 50;  ///< mail limit
constexpr int MailGroupCount = 4;
constexpr int TeamTruckCount = 4;                ///< team truck pictures
constexpr int APPLE_LOGIN_MIN_IOS_VERSION = 13;  ///< lowest system version offering Apple sign-in
constexpr float MOVES_COUNTDOWN_TRAILING_TIME = 0.25f;
constexpr float BoosterToolTipDuration = 1.0f;
constexpr float RewardPopupCloseDelay = 1.5f;
constexpr float IntroFadeDuration = 1.5f;
constexpr float IntroFadeOutDelay = 1.0f;
constexpr Vector2 PopupLadderEventGameModeSize = {572, 154};
constexpr const char* ChestRewardToken = "CHEST_REWARD_TOKEN";
constexpr const char* TIME_NUM_SECONDS_TOKEN = "{NUMBER_SECONDS}";
constexpr const char* BonusEventPano = "BONUS_EVENT_PANO_";
constexpr const char* BonusEventIcon = "BONUS_EVENT_ICON_";
constexpr const char* TeamTruck = "TEAM_TRUCK_";
constexpr const char* TeamHubFTUE = "FTUE_Team_Hub";
constexpr const char* MapBackgroundSceneName = "MapScene_Sector_BG";
constexpr const char* FsmStartupAction = "Quorvane.Startup";
constexpr const char* FTUE_DATA = "ftue";
constexpr const char* INTRO_VIDEO_FILE_NAME = "Brindlewick_Intro";
constexpr const char* INTRO_VIDEO_FILE_EXTENSION = ".mp4";
constexpr const char* ObjectTagScrimAllowed = "ScrimAllowed";
constexpr const char* EconomyCachePath = "StoreData";
constexpr const char* DurableRequestsCachePath = "Requests";
constexpr const char* IntroVideoFilePath = "Video.mp4";

}  // namespace Constants
