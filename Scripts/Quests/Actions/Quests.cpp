#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Camera/MapCinematicCamera.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/ChatBubblePopupController.h"
#include "Scripts/Map/Decorations/DecorationEvents.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectEvents.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectPopupController.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Quests/Actions/PlayingScene.h"
#include "Scripts/Quests/Chapters/NewQuestPopupController.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Social/SocialManager.h"

// Begins, ends and completes quests.

namespace {

using Step = DialogSequenceEvent::EventType;

// Begin and end of a sequence.

class SetupQuestSequence : public GraphAction {
  FIELDS(GraphAction, characterNames, characters)

 public:
  void OnEnter(const Finisher& finish) override {
    PlayingScene::Begin(GetGraph());
    try {
      SetUp();
    } catch (const std::exception& error) {
      Log::Exception("SetupQuestSequence", error);
      return PlayingScene::GiveUp(GetGraph());
    }
    finish();
  }

 private:
  void SetUp() const {
    const auto& cast = characterNames.empty() ? characters : characterNames;
    if (!cast.empty()) DialogPanelController::Instance()->SetupDialogSequence(cast);
    Events::Raise(
        DialogSequenceEvent{.Type = Step::SequenceStart, .Sequence = GetGraph()->Object()->Name()});
    Graph::RaiseAll("QUEST SEQUENCE");
    CharacterManager::Instance()->OnBeginQuestSequence();
    UIManager::Instance()->BlockMapControlInput();
    MetaGameModeUtils::ShowMapHUDInCurrentGameMode(false);
    UIManager::Instance()->ClosePopupsOfType<ChatBubblePopupController>();
  }

  std::vector<Characters> characterNames, characters;
};
REGISTER(SetupQuestSequence)

/// A quest was tried out, and the map shows its old state again.
struct DebugQuestCompleteEvent : GameEvent {};

class FinishQuestSequence : public ImmediateAction {
  FIELDS(ImmediateAction, questItem, selectedItemConfig, DestroySelf, DoNotShowMapUI,
         DoNotTriggerIdle)

  void Act() override {
    PlayingScene::End(GetGraph());
    UIManager::Instance()->UnBlockMapControlInput();
    if (!DoNotShowMapUI) PlayingScene::GiveDisplayBack();
    CharacterManager::Instance()->OnFinishQuestSequence(DoNotTriggerIdle);
    if (GetGraph()->Get("QUEST_DEBUG").ToBool()) {
      StartRoutine(&FinishQuestSequence::ShowMapAnew);
      return;
    }
    Events::Raise(DialogSequenceEvent{.Type = Step::SequenceComplete,
                                      .Sequence = GetGraph()->Object()->Name(),
                                      .SelectedProp = questItem,
                                      .SelectedConfig = selectedItemConfig,
                                      .DoNotTriggerIdle = DoNotTriggerIdle});
    if (DestroySelf) GetGraph()->Object()->Destroy();
  }

  Task<> ShowMapAnew() {
    co_await Seconds(2.5f);
    Events::Raise(ForceRefreshMapEvent());
    co_await NextFrame();
    Events::Raise(DebugQuestCompleteEvent());
  }

  std::string questItem;
  int selectedItemConfig = 0;
  bool DestroySelf = false, DoNotShowMapUI = false, DoNotTriggerIdle = false;
};
REGISTER(FinishQuestSequence)

class FinishQuestNoExit : public ImmediateAction {
  FIELDS(ImmediateAction, questItem, selectedItemConfig)

  void Act() override {
    QuestManager::Instance().CompleteOngoingQuest(questItem, selectedItemConfig);
  }

  std::string questItem;
  int selectedItemConfig = 0;
};
REGISTER(FinishQuestNoExit)

class ReportQuestComplete : public ImmediateAction {
  FIELDS(ImmediateAction, questId, questItem, selectedItemConfig)

  void Act() override {
    ThePlayer().RequestCompleteQuests(questId, questItem, selectedItemConfig, true, true);
  }

  std::string questId, questItem;
  int selectedItemConfig = 0;
};
REGISTER(ReportQuestComplete)

// What the quest changes.

/// Lets the player choose a decoration's look. Gives up the sequence if that fails.
class SelectQuestItem : public GraphAction {
  FIELDS(GraphAction, questItem, selectedItemConfig, selectIndexOverride)

 public:
  void OnEnter(const Finisher& finish) override { StartRoutine(&SelectQuestItem::Run, finish); }

 private:
  Task<> Run(Finisher finish) {
    co_await NextFrame();
    if (questItem.empty()) co_return;
    Events::Raise(ItemSelectEvent{.itemName = questItem, .selectionIdx = selectIndexOverride});
    Ref<UIManager> interface = UIManager::Instance();
    co_await Until([interface] { return !interface->IsOpeningPopup(); });
    int chosen = -1;
    for (auto popup = interface->GetActivePopup<ItemSelectPopupController>(); popup;
         co_await NextFrame())
      chosen = popup->SelectedConfig();
    if (!finish.IsValid()) co_return;
    if (chosen < 0) {
      DebugLog::LogError("No look could be chosen for " + questItem);
      co_return PlayingScene::GiveUp(GetGraph());
    }
    Store(selectedItemConfig, chosen);
    finish();
  }

  std::string questItem;
  int selectedItemConfig = 0;
  int selectIndexOverride = -1;
};
REGISTER(SelectQuestItem)

class RefreshProgressionQuestItem : public ImmediateAction {
  FIELDS(ImmediateAction, questItem, selectedItemConfig, playAnimation)

  void Act() override {
    if (!questItem.empty())
      Events::Raise(ProgressionPropRefreshEvent{{}, questItem, selectedItemConfig, playAnimation});
  }

  std::string questItem;
  int selectedItemConfig = 0;
  bool playAnimation = false;
};
REGISTER(RefreshProgressionQuestItem)

class NewQuestIntro : public OpenPopupAction<NewQuestPopupController> {
  FIELDS(OpenPopupAction<NewQuestPopupController>, NextQuestId, NewQuestPopup, NewQuestEnterLeft,
         InitDelay, AutoDestroy, DisableButton)

  PopupOptions Options() const override { return {.doNotUseScrimLayer = true}; }
  End EndsWhen() const override { return End::AtOnce; }
  void SetUp(NewQuestPopupController& toast) override {
    toast.Init(NextQuestId, NewQuestEnterLeft, AutoDestroy, InitDelay, !DisableButton);
    Store(NewQuestPopup, toast.Object());
  }

  std::string NextQuestId;
  Ref<SceneObject> NewQuestPopup;
  bool NewQuestEnterLeft = false;
  float InitDelay = 0;
  bool AutoDestroy = false, DisableButton = false;
};
REGISTER(NewQuestIntro)

// Conditions.

class CheckQuestCompletion : public CheckAction {
  FIELDS(CheckAction, QuestIds, DependenciesIncomplete)

  const std::string* FindEvent() override {
    return std::ranges::all_of(QuestIds, IsQuestCompleted) ? nullptr : &DependenciesIncomplete;
  }

  std::vector<std::string> QuestIds;
  std::string DependenciesIncomplete;
};
REGISTER(CheckQuestCompletion)

class CheckForActiveQuestSequence : public CheckAction {
  FIELDS(CheckAction, InProgressEvent)

  const std::string* FindEvent() override {
    return QuestManager::Instance().InQuestSequence() ? &InProgressEvent : nullptr;
  }

  std::string InProgressEvent;
};
REGISTER(CheckForActiveQuestSequence)

class CheckForAvailableQuests : public ImmediateAction {
  FIELDS(ImmediateAction, QuestsAvailableEvent)

  void Act() override {
    if (ExperimentManager::Instance().MaxAvailableQuest() !=
        QuestManager::Instance().OngoingQuestId())
      Send(QuestsAvailableEvent);
  }

  std::string QuestsAvailableEvent;
};
REGISTER(CheckForAvailableQuests)

/// The id of the next chest's bundle; empty if no chest follows.
std::string NextChest() {
  QuestRewardProgressionData progression;
  QuestManager::GetInProgressQuests(&progression);
  return progression.nextQuestRewardBundleId;
}

class CheckChapterBundleIsValid : public CheckAction {
  FIELDS(CheckAction, ChapterBundleNotValidEvent, ChapterBundleId)

  const std::string* FindEvent() override {
    std::string chest = NextChest();
    if (chest.empty()) return &ChapterBundleNotValidEvent;
    Store(ChapterBundleId, chest);
    return nullptr;
  }

  std::string ChapterBundleNotValidEvent, ChapterBundleId;
};
REGISTER(CheckChapterBundleIsValid)

class CheckForRewardInBundle : public ImmediateAction {
  FIELDS(ImmediateAction, bundleId, rewardId, rewardFoundEvent)

  void Act() override {
    const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(bundleId);
    if (bundle && bundle->Reward.contains(rewardId)) Send(rewardFoundEvent);
  }

  std::string bundleId, rewardId, rewardFoundEvent;
};
REGISTER(CheckForRewardInBundle)

// Rewards, and sequences that follow.

/// Shows what a chapter's chest holds. Completing the quest gives it.
class ChapterBundleRewardFlow : public OpenPopupAction<ProgressionBonusPopup> {
  FIELDS(OpenPopupAction<ProgressionBonusPopup>, ChapterBundleNotValidEvent, ChapterEndNumber)

 public:
  void OnEnter(const Finisher& finish) override {
    std::string chest = NextChest();
    if (chest.empty()) return Send(ChapterBundleNotValidEvent);
    const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(chest);
    if (!bundle) return finish();
    _reward = bundle->Reward;
    DialogPanelController::Instance()->HidePanel();
    StartRoutine(&ChapterBundleRewardFlow::ShowWhenPanelHasGone, finish);
  }

 private:
  Task<> ShowWhenPanelHasGone(Finisher finish) {
    co_await Seconds(1.5f);
    OpenPopupAction::OnEnter(finish);
  }
  PopupOptions Options() const override { return {.forceVisibleScrim = true}; }
  End EndsWhen() const override { return End::Closed; }
  void SetUp(ProgressionBonusPopup& popup) override {
    popup.Init(_reward, {.occasion = {RewardType::Chapter, ChapterEndNumber}, .skipTweens = true});
  }

  std::string ChapterBundleNotValidEvent;
  int ChapterEndNumber = 0;
  RewardMap _reward;
};
REGISTER(ChapterBundleRewardFlow)

class ClaimRewardBundle : public GraphAction {
  FIELDS(GraphAction, bundleName, BundlePurchaseFailEvent, WorksOffline)

  void OnEnter(const Finisher& finish) override {
    auto refuse = [self = Ref(this), finish] {
      self->Send(self->BundlePurchaseFailEvent);
      finish();
    };
    EconomyManager::Instance().PurchaseBundle(bundleName, finish, refuse, !WorksOffline);
  }

  std::string bundleName, BundlePurchaseFailEvent;
  bool WorksOffline = false;
};
REGISTER(ClaimRewardBundle)

/// Stores the season pass's next outfit.
class GetChasePrizeReward : public ImmediateAction {
  FIELDS(ImmediateAction, ChasePrizeId)

  void Act() override {
    auto seasonPass = PlayerEventManager::Get<SeasonPassEventManager>();
    if (!seasonPass || seasonPass->GetChasePrizeLevel() < 1) return;
    const StoreItem* bundle =
        EconomyManager::Instance().GetBundleInfo(seasonPass->GetNextChasePrizeLevel()->Prize);
    if (!bundle) return;
    auto outfit = std::ranges::find_if(bundle->Reward, [](const auto& item) {
      return CharacterManager::Instance()->CheckForVanityCharacter(item.first);
    });
    if (outfit != bundle->Reward.end()) Store(ChasePrizeId, outfit->first);
  }

  std::string ChasePrizeId;
};
REGISTER(GetChasePrizeReward)

/// Finds the quest that rewards the player's number of friends.
class GetNextVanityRewardQuest : public CheckAction {
  FIELDS(CheckAction, nextQuestId, nextRewardName, skipEvent)

  const std::string* FindEvent() override {
    const SocialManager& social = *SocialManager::Instance();
    auto quest = social.GetNextFriendQuest();
    if (!quest || social.GetTotalFriendsCount() < quest->FriendsRequired) return &skipEvent;
    Store(nextQuestId, quest->QuestName);
    Store(nextRewardName, quest->QuestRewardItem);
    return nullptr;
  }

  std::string nextQuestId, nextRewardName, skipEvent;
};
REGISTER(GetNextVanityRewardQuest)

class AddSequenceCommand : public ImmediateAction {
  FIELDS(ImmediateAction, asset, contentId, commandType, sequenceType)

  void Act() override {
    if (!asset) Store(asset, ContentManager::Instance()->GetAsset(contentId));
    CommandQueue::Instance().AddCommand(
        Make<EventSequenceCommand>(asset, commandType, sequenceType, std::function<void()>()));
  }

  Asset<Template> asset;
  std::string contentId;
  CommandQueue::CommandType commandType{};
  CommandQueue::EventSequenceType sequenceType{};
};
REGISTER(AddSequenceCommand)

}  // namespace
