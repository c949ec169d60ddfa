#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/SeasonPass/Prizes/SeasonPassPrizeComponent.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Themes/SeasonArt.h"
#include "Scripts/SeasonPass/Themes/SeasonPassThemeManager.h"
#include "Scripts/SeasonPass/Track/SeasonPassLevelsPanel.h"
#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"
#include "Scripts/SeasonPass/Track/SeasonPassProgressMeter.h"
#include "Scripts/SeasonPass/Track/SeasonPassTrackEntry.h"
#include "Scripts/UI/Framework/GameCanvas.h"

// The season pass, which scenes call the Baking Pass.

namespace {

constexpr double PatienceWithPopup = 10;  // seconds

SeasonPassEventManager& Pass() { return *PlayerEventManager::Get<SeasonPassEventManager>(); }

Ref<SeasonPassMainPopupController> PassPopup() {
  return UIManager::Instance()->GetActivePopup<SeasonPassMainPopupController>();
}

/// None if the popup is not open.
Ref<SeasonPassLevelsPanel> PassTrack() {
  auto popup = PassPopup();
  return popup && popup->ActiveLevelsPanel()->IsInitialized() ? popup->ActiveLevelsPanel()
                                                              : nullptr;
}

// The player's progress.

class CheckSeasonPassCompletion : public CheckAction {
  FIELDS(CheckAction, PassIncomplete)

  const std::string* FindEvent() override {
    return SeasonPassExtensions::IsCurrentLevelFinalLevel(Pass()) ? nullptr : &PassIncomplete;
  }

  std::string PassIncomplete;
};
REGISTER(CheckSeasonPassCompletion)

/// Asks about the season that the popup shows: an ended one until the player has left it, even if
/// the next one has begun.
class BakingPassAllAvailablePrizesClaimed : public ImmediateAction {
  FIELDS(ImmediateAction, AllClaimed)

  void Act() override { Store(AllClaimed, !Pass().HasUnclaimedPrizes(true)); }

  bool AllClaimed = false;
};
REGISTER(BakingPassAllAvailablePrizesClaimed)

/// An unknown season counts as completed: the player cannot have missed its end.
class BakingPassCompletedPreviousSeason : public ImmediateAction {
  FIELDS(ImmediateAction, CompletedSeason)

  void Act() override {
    auto season = Pass().CurrentOrPreviousEvent();
    const PlayerEventData* data = Pass().CurrentOrPreviousEventData();
    Store(CompletedSeason, !season || !data || data->currentLevelIndex >= season->LevelCount() - 1);
  }

  bool CompletedSeason = false;
};
REGISTER(BakingPassCompletedPreviousSeason)

class BakingPassIsPrizeClaimed : public ImmediateAction {
  FIELDS(ImmediateAction, Level, IsPaid, IsClaimed)

  void Act() override { Store(IsClaimed, Pass().IsPrizeClaimed(Level, IsPaid)); }

  int Level = 0;
  bool IsPaid = false, IsClaimed = false;
};
REGISTER(BakingPassIsPrizeClaimed)

class BakingPassDeleteCachedData : public ImmediateAction {
  FIELDS(ImmediateAction)

  void Act() override { Pass().DeleteCachedSeason(); }
};
REGISTER(BakingPassDeleteCachedData)

class BakingPassGetString : public ImmediateAction {
  FIELDS(ImmediateAction, ChasePrizeName, ChasePrizeNameLocKey, SeasonName, OutString)

  void Act() override {
    if (ChasePrizeName)
      Store(OutString, SeasonPassThemeManager::GetChasePrizeName());
    else if (SeasonName)
      Store(OutString, SeasonPassThemeManager::GetSeasonName());
    else if (ChasePrizeNameLocKey)
      Store(OutString, SeasonPassThemeManager::GetChasePrizeKey());
  }

  bool ChasePrizeName = false, ChasePrizeNameLocKey = false, SeasonName = false;
  std::string OutString;
};
REGISTER(BakingPassGetString)

// The chase prize.

/// Tells apart new outfits, ones that the player already had, and coins, which replace them when
/// the player has all.
class BakingPassChasePrizeCount : public ImmediateAction {
  FIELDS(ImmediateAction, ChasePrizeKey, FirstTimeReward, DuplicatedReward, CoinsReward)

  void Act() override {
    if (ChasePrizeKey == Constants::HardCurrencyId) return Send(CoinsReward);
    const auto& owned = PlayerRecord().inventory;
    auto outfit = owned.find(ChasePrizeKey);
    Send(outfit == owned.end() || outfit->second < 2 ? FirstTimeReward : DuplicatedReward);
  }

  std::string ChasePrizeKey, FirstTimeReward, DuplicatedReward, CoinsReward;
};
REGISTER(BakingPassChasePrizeCount)

/// Shows the outfit, which the player already has.
class OpenBakingPassRewardPopup : public OpenPopupAction<ProgressionBonusPopup> {
  FIELDS(OpenPopupAction<ProgressionBonusPopup>, PopupRewardType, CustomTitleKey)

  void SetUp(ProgressionBonusPopup& popup) override {
    std::string own = Pass().LastPurchasedChasePrize + "_OUTFIT";
    bool isKnown = ContentManager::Instance()->ContainsItemId(own);
    popup.Init(isKnown ? own : SeasonArt::IdOf("SeasonPass_ChasePrize_Outfit_"), 1,
               {.occasion = {.type = PopupRewardType, .custom = Localize(CustomTitleKey)},
                .skipTweens = true});
  }
  End EndsWhen() const override { return End::Closed; }

  RewardType PopupRewardType = RewardType::Custom;
  std::string CustomTitleKey;
};
REGISTER(OpenBakingPassRewardPopup)

// Tutorials on the open popup.

class BakingPassFTUEFindObject : public GraphAction {
 public:
  INNER_ENUM(BakingPassObjects, LevelsPanel, ChasePrize, FirstFreePrize, ProgressBar,
             GetBadgesPopup, LevelsPanelBackground)
  FIELDS(GraphAction, bakingpassFTUEObject, FoundObject)

 private:
  void OnEnter(const Finisher& finish) override { Find(finish); }

  Task<> Find(Finisher finish) {
    double end = Clock::Unscaled() + PatienceWithPopup;
    co_await Until([=] { return PassTrack() || Clock::Unscaled() > end; });
    // Until then, badges fly over the objects.
    co_await Until([] { return !PassTrack() || !PassPopup()->IsReplaying(); });
    if (!PassTrack()) {  // the popup closes when its season ends
      DebugLog::LogWarning("A scene looks for something on the season pass, which is not open");
      Send("LOST");
    } else if (Ref<SceneObject> found = Wanted()) {
      Store(FoundObject, found);
    }
    finish();
  }

  Ref<SceneObject> Wanted() const {
    switch (bakingpassFTUEObject) {
      case BakingPassObjects::LevelsPanel:
        return PassTrack()->GetEntriesContainer();
      case BakingPassObjects::ChasePrize:
        return PassTrack()->ChasePrize();
      case BakingPassObjects::FirstFreePrize:
        return PassTrack()->FirstFree();
      case BakingPassObjects::ProgressBar:
        return PassPopup()->ProgressMeter()->Object();
      case BakingPassObjects::LevelsPanelBackground:
        return PassTrack()->GetBackgroundContainer();
      case BakingPassObjects::GetBadgesPopup:
        return nullptr;
    }
  }

  BakingPassObjects bakingpassFTUEObject = BakingPassObjects::LevelsPanel;
  Ref<SceneObject> FoundObject;
};
REGISTER(BakingPassFTUEFindObject)

/// Scrolls to a prize's box. A finger can hold the track, so it jumps there in the end.
class BakingPassFTUEScrollToLevel : public GraphAction {
  FIELDS(GraphAction, ScrollToObject, duration)

  void OnEnter(const Finisher& finish) override {
    auto entry = ScrollToObject ? ScrollToObject->GetAbove<SeasonPassTrackEntry>() : nullptr;
    if (!PassTrack() || !entry) return finish();
    PassTrack()->ScrollToLevel(entry->Holder(), duration);
    Timers::After(duration, [finish, entry] {
      if (entry && PassTrack()) PassTrack()->ScrollToLevel(entry->Holder(), 0);
      finish();
    });
  }

  Ref<SceneObject> ScrollToObject;
  float duration = 0;
};
REGISTER(BakingPassFTUEScrollToLevel)

/// Lasts until its state is left.
class BakingPassPrizeFtueState : public GraphAction {
  FIELDS(GraphAction, Level, InFtue, PaidTrack)

  void OnEnter(const Finisher&) override {
    if (!PassTrack()) return;
    auto entry = PassTrack()->GetLevel(Level);
    (PaidTrack ? entry->PaidComponent() : entry->FreeComponent())->IsInFtue = InFtue;
  }

  int Level = 0;
  bool InFtue = false, PaidTrack = false;
};
REGISTER(BakingPassPrizeFtueState)

/// Each orientation has its own track, so after a turn the scene must find and lift its objects
/// again.
class BakingPassTrackTurned : public ImmediateAction {
  FIELDS(ImmediateAction, TurnedEvent)

  void Act() override { Events::AddListener(this, &BakingPassTrackTurned::OnTurned); }
  void OnTurned(const UIOrientationChangedEvent&) { Send(TurnedEvent); }

  std::string TurnedEvent;
};
REGISTER(BakingPassTrackTurned)

/// Waits for a claim. Also ends when the popup closes: nothing can be claimed then.
template <class Event>
class WaitForClaim : public WaitForEvent<Event> {
  FIELDS(WaitForEvent<Event>, LevelToWaitFor)

 protected:
  AwaitingAction::Outlook GetOutlook() const override {
    return PassPopup() ? AwaitingAction::Outlook::Open : AwaitingAction::Outlook::Done;
  }

  int LevelToWaitFor = 0;
};

class BakingPassWaitTapClaim : public WaitForClaim<SeasonPassPrizeClaimStart> {
  FIELDS(WaitForClaim<SeasonPassPrizeClaimStart>)

  void OnEnter(const Finisher& finish) override {
    if (Pass().IsPrizeClaimed(LevelToWaitFor, false)) return finish();
    WaitForClaim::OnEnter(finish);
  }
  bool IsWanted(const SeasonPassPrizeClaimStart& event) const override {
    return event.LevelClaiming == LevelToWaitFor;
  }
};
REGISTER(BakingPassWaitTapClaim)

class BakingPassWaitClaimComplete : public WaitForClaim<SeasonPassPrizeClaimComplete> {
  FIELDS(WaitForClaim<SeasonPassPrizeClaimComplete>)

  bool IsWanted(const SeasonPassPrizeClaimComplete& event) const override {
    return event.LevelClaimed == LevelToWaitFor;
  }
};
REGISTER(BakingPassWaitClaimComplete)

}  // namespace
