#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/Downloads/DownloadContentPopupController.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/CharacterMover.h"
#include "Scripts/Map/Decorations/Selection/CharacterSelectPopupController.h"
#include "Scripts/Map/Decorations/Selection/ChasePrizeSelectPopupController.h"
#include "Scripts/Map/Hud/PhotoPopupController.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Quests/Chapters/ChapterStartPopupController.h"
#include "Scripts/Quests/Chapters/CoreLoopPopupController.h"
#include "Scripts/Quests/Chapters/EndOfDayPopupController.h"
#include "Scripts/Quests/Chapters/EndOfZonePopupController.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"
#include "Scripts/Store/Sales/SalesManager.h"
#include "Scripts/UI/Popups/LifeRefillPopupController.h"
#include "Scripts/UI/Popups/PendingActionController.h"
#include "Scripts/UI/Scrim/ScrimController.h"

// Popups that scenes open, and await.

namespace {

// Popups by kind.

class OpenUIPopup : public PopupAction {
  FIELDS(PopupAction, controllerType, root, doNotUseScrim, createNewScrimLayer, closeOnExit, zoneId,
         saleId)

 public:
  INNER_ENUM(PopupControllerType, QuestPanel, CoreLoop, PlayerName, PreLevel, EndOfZone,
             EndOfContentLeague, IAPSalePopup, IAPSaleUnlockedPopup, IAPPreviewPopup,
             AnimatedFTUEPopup, CupcakeLeagueRulesPopup = 11, ExtraMovesFTUEPopup,
             BakingPassRulesPopup, BakingPassMainPopup, BakingPassSeasonIntroPopup)

 private:
  using Kind = PopupControllerType;
  struct Row {
    Kind kind;
    const char* className;
  };
  /// The popups that are opened by their class.
  static constexpr Row Rows[] = {
      {Kind::QuestPanel, "TaskManagerPopupController"},
      {Kind::CoreLoop, "CoreLoopPopupController"},
      {Kind::PlayerName, "PlayerNameInputPopupController"},
      {Kind::EndOfZone, "EndOfZonePopupController"},
      {Kind::EndOfContentLeague, "EndOfContentLeaguePopupController"},
      {Kind::IAPPreviewPopup, "IAPPreviewPopupController"},
      {Kind::AnimatedFTUEPopup, "AnimatedTeamEventFTUEPopupController"},
      {Kind::CupcakeLeagueRulesPopup, "EndOfContentRulesPopupController"},
      {Kind::ExtraMovesFTUEPopup, "ExtraMovesFTUEPopupController"},
      {Kind::BakingPassRulesPopup, "SeasonPassRulesPopupController"},
      {Kind::BakingPassMainPopup, "SeasonPassMainPopupController"},
      {Kind::BakingPassSeasonIntroPopup, "SeasonPassSeasonIntroPopup"},
  };

  PopupOptions Options() const override {
    if (controllerType == Kind::IAPPreviewPopup)
      return {.doNotUseScrimLayer = true, .createNewScrimLayer = false};
    return {.root = root,
            .doNotUseScrimLayer = doNotUseScrim,
            .createNewScrimLayer = createNewScrimLayer};
  }
  bool ClosesOnExit() const override { return closeOnExit; }

  /// A frame later, because the popup may need what this frame makes.
  Task<Ref<PopupController>> Bring() override {
    co_await NextFrame();
    if (controllerType == Kind::PreLevel) {
      Answer<Ref<PopupController>> opened;
      PreLevelPopupController::OpenPopup(
          ThePlayer().NextIncompleteLevelId(), GameManager::Instance()->CurrentMetaGameMode(), root,
          doNotUseScrim, createNewScrimLayer,
          [answer = Completion<Ref<PopupController>>(opened)](
              const Ref<PreLevelPopupController>& popup) { answer(popup); });
      co_return co_await opened;
    }
    SalesManager& sales = EconomyManager::Instance().SalesManager();
    if (controllerType == Kind::IAPSalePopup)
      co_return co_await sales.InitializeProperPopupController(saleId, {});
    if (controllerType == Kind::IAPSaleUnlockedPopup)
      co_return co_await sales.InitializeProperSaleUnlockedPopupController(saleId);
    const Row* row = std::ranges::find(Rows, controllerType, &Row::kind);
    const Class* type = row == std::end(Rows) ? nullptr : Class::Find(row->className);
    if (!type) co_return nullptr;
    co_return co_await UIManager::Instance()->OpenPopupAsync(type, Options());
  }

  void SetUpPopup(PopupController& popup) override {
    if (auto* tasks = dynamic_cast<TaskManagerPopupController*>(&popup))
      tasks->Init(TaskManagerPopupController::TaskType::Quest);
    else if (auto* region = dynamic_cast<EndOfZonePopupController*>(&popup))
      region->Init(zoneId);
    else if (controllerType != Kind::PreLevel)  // which opens fully set up
      popup.Init();
  }

  Kind controllerType = Kind::QuestPanel;
  Ref<SceneObject> root;
  bool doNotUseScrim = false, createNewScrimLayer = true, closeOnExit = false;
  int zoneId = 0;
  std::string saleId;  // the sale whose theme has the popup
};
REGISTER(OpenUIPopup)

// Chapters and rewards. The popups show what other code has paid.

class OpenChapterStartPopup : public OpenPopupAction<ChapterStartPopupController> {
  FIELDS(OpenPopupAction<ChapterStartPopupController>, ChapterStartNumber, WaitForPopupClose)

  void SetUp(ChapterStartPopupController& popup) override { popup.Init(ChapterStartNumber, {}); }
  End EndsWhen() const override { return WaitForPopupClose ? End::Closed : End::AtOnce; }

  int ChapterStartNumber = 0;
  bool WaitForPopupClose = false;
};
REGISTER(OpenChapterStartPopup)

/// Shows what is in a bundle. If there is no such bundle, the scene continues.
template <class Popup>
class OpenBundlePopup : public OpenPopupAction<Popup> {
  FIELDS(OpenPopupAction<Popup>)

 public:
  void OnEnter(const Finisher& finish) override {
    const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(BundleId());
    if (!bundle) return OnMissing(finish);
    _reward = bundle->Reward;
    OpenPopupAction<Popup>::OnEnter(finish);
  }

 protected:
  virtual std::string BundleId() const = 0;
  virtual void OnMissing(const Finisher& finish) {
    DebugLog::LogError("Cannot find reward bundle " + BundleId());
    finish();
  }
  const RewardMap& Reward() const { return _reward; }

 private:
  RewardMap _reward;
};

class OpenChapterRewardPopup : public OpenBundlePopup<ProgressionBonusPopup> {
  FIELDS(OpenBundlePopup<ProgressionBonusPopup>, ChapterBundleId, ChapterEndNumber)

  std::string BundleId() const override { return ChapterBundleId; }
  PopupOptions Options() const override { return {.forceVisibleScrim = true}; }
  End EndsWhen() const override { return End::Closed; }
  void SetUp(ProgressionBonusPopup& popup) override {
    popup.Init(Reward(), {.occasion = {RewardType::Chapter, ChapterEndNumber}, .skipTweens = true});
  }

  std::string ChapterBundleId;
  int ChapterEndNumber = 0;
};
REGISTER(OpenChapterRewardPopup)

/// The catalogue has no bundle for the end of a day yet.
class OpenEndofDayPopup : public OpenBundlePopup<EndOfDayPopupController> {
  FIELDS(OpenBundlePopup<EndOfDayPopupController>, root)

  std::string BundleId() const override { return ""; }
  PopupOptions Options() const override { return {.root = root}; }
  End EndsWhen() const override { return End::AtOnce; }
  void SetUp(EndOfDayPopupController& popup) override { popup.Init(Reward()); }

  Ref<SceneObject> root;
};
REGISTER(OpenEndofDayPopup)

class OpenExplicitPopup : public OpenPopupAction<ProgressionBonusPopup> {
  FIELDS(OpenPopupAction<ProgressionBonusPopup>, ItemKey, ItemCount, SkipTweens)

  End EndsWhen() const override { return End::Closed; }
  void SetUp(ProgressionBonusPopup& popup) override {
    popup.Init(ItemKey, ItemCount, {.occasion = {RewardType::Booster}, .skipTweens = SkipTweens});
  }

  std::string ItemKey;
  int ItemCount = 0;
  bool SkipTweens = false;
};
REGISTER(OpenExplicitPopup)

class OpenRewardPopup : public OpenBundlePopup<ProgressionBonusPopup> {
  FIELDS(OpenBundlePopup<ProgressionBonusPopup>, RewardBundleId, PopupRewardType, SkipTweens,
         PreOffsetCoins, CustomTitleKey, StringIsBonusEventTitle, WaitForPopupClose,
         SkipUpdatingHUD)

  std::string BundleId() const override { return RewardBundleId; }
  void OnMissing(const Finisher& finish) override {
    Send("FAIL");
    finish();
  }
  End EndsWhen() const override { return WaitForPopupClose ? End::Closed : End::AtOnce; }
  void SetUp(ProgressionBonusPopup& popup) override {
    RewardPresentation presentation{.occasion = {PopupRewardType},
                                    .skipTweens = SkipTweens,
                                    .skipUpdatingHUD = SkipUpdatingHUD};
    if (!CustomTitleKey.empty()) presentation.occasion.custom = Localize(CustomTitleKey);
    popup.Init(Reward(), std::move(presentation));
  }

  std::string RewardBundleId;
  RewardType PopupRewardType = RewardType::None;
  bool SkipTweens = false, PreOffsetCoins = false;
  std::string CustomTitleKey;
  bool StringIsBonusEventTitle = false, WaitForPopupClose = false, SkipUpdatingHUD = false;
};
REGISTER(OpenRewardPopup)

// Outfits.

/// -1 if there is none. An empty id would find the everyday clothes, which are no item.
int FindOutfit(const std::string& itemId) {
  if (itemId.empty()) return -1;
  const auto& outfits = CharacterManager::Instance()->GetVanityCharacterData();
  auto found = std::ranges::find(outfits, itemId, &VanityCharacterData::InventoryId);
  return found == outfits.end() ? -1 : static_cast<int>(found - outfits.begin());
}

/// Opens on `Outfit`, so that confirming at once puts on what the player has just won.
class OpenCharacterSelectionPopup : public OpenPopupAction<CharacterSelectPopupController> {
  FIELDS(OpenPopupAction<CharacterSelectPopupController>, Character, Outfit, WaitForPopupClose)

  void SetUp(CharacterSelectPopupController& popup) override {
    popup.Init(FindCharacter(Characters::None, Character), true, FindOutfit(Outfit));
  }
  End EndsWhen() const override { return WaitForPopupClose ? End::Closed : End::Opened; }

  Ref<SceneObject> Character;
  std::string Outfit;
  bool WaitForPopupClose = false;
};
REGISTER(OpenCharacterSelectionPopup)

class OpenChasePrizeSelectPopup : public OpenPopupAction<ChasePrizeSelectPopupController> {
  FIELDS(OpenPopupAction<ChasePrizeSelectPopupController>, WaitForPopupClose)

  void SetUp(ChasePrizeSelectPopupController& popup) override { popup.Init(-1); }
  End EndsWhen() const override { return WaitForPopupClose ? End::Closed : End::Opened; }

  bool WaitForPopupClose = false;
};
REGISTER(OpenChasePrizeSelectPopup)

// Other popups.

class OpenFreeLivesRefillPopup : public OpenPopupAction<LifeRefillPopupController> {
  FIELDS(OpenPopupAction<LifeRefillPopupController>, waitForClose)

  void SetUp(LifeRefillPopupController& popup) override { popup.Init(true); }
  End EndsWhen() const override { return waitForClose ? End::Closed : End::AtOnce; }

  bool waitForClose = true;
};
REGISTER(OpenFreeLivesRefillPopup)

class OpenPhotoPopup : public OpenPopupAction<PhotoPopupController> {
  FIELDS(OpenPopupAction<PhotoPopupController>, photoItemkey)

  void SetUp(PhotoPopupController& popup) override { popup.Init(photoItemkey, {}); }
  PopupOptions Options() const override { return {.forceVisibleScrim = true}; }
  End EndsWhen() const override { return End::Closed; }

  std::string photoItemkey;
};
REGISTER(OpenPhotoPopup)

/// Shows a tutorial's message until a tap or, without `clickToClose`, until the state is left.
class OpenFTUEMessagePopup : public PopupAction {
  FIELDS(PopupAction, locString, clickToClose, createNewScrimLayer, useInvisibleScrim,
         LandscapePosition, PortraitPosition, SmallPopup, useCustomScrimOrder, customScrimOrder,
         FormatString)

  Task<Ref<PopupController>> Bring() override {
    const Class& type = useInvisibleScrim ? Class::Of<FTUEDialogueNoScrimPopupController>()
                                          : Class::Of<FTUEDialoguePopup>();
    return UIManager::Instance()->OpenPopupAsync(&type,
                                                 {.createNewScrimLayer = createNewScrimLayer});
  }
  void SetUpPopup(PopupController& popup) override {
    auto& message = static_cast<FTUEDialoguePopup&>(popup);
    message.Init(locString, clickToClose, SmallPopup, FormatString);
    message.SetPosition(PortraitPosition, LandscapePosition);
    if (useCustomScrimOrder) message.GetCanvas()->SetOrder(customScrimOrder);
  }
  bool ClosesOnExit() const override { return !clickToClose; }
  void Close(PopupController& popup) override { popup.OnCancel(); }

  std::string locString;
  bool clickToClose = true, createNewScrimLayer = true, useInvisibleScrim = false;
  Vector2 LandscapePosition, PortraitPosition;  // from the middle of the screen
  bool SmallPopup = false, useCustomScrimOrder = false;
  int customScrimOrder = 400;
  std::string FormatString;
};
REGISTER(OpenFTUEMessagePopup)

class WaitForPopupEvent : public WaitForEvent<PopupEvent> {
  FIELDS(WaitForEvent<PopupEvent>, eventType, popupType)

 public:
  INNER_ENUM(PopupControllerType, FTUEPopup, TaskMananger, WorldMapPopup, PlayerName,
             EndOfContentLeague, IAPSalePreviewPopup, IAPSaleUnlockedPopup, GuildManangerPopup,
             ItemSelectPopup, PreFailPopup, AnimatedTeamFTUEPopup, EndOfContentLeagueRules,
             BakingPassEarnPoints, BakingPassRules, BakingPassMainPopup, BakingPassSeasonIntroPopup,
             CakeDecoratorTrackerPopup, CakeDecoratorNotEnoughAlternativeCurrencyPopup)

  /// The values are those of `PopupEvent`.
  INNER_ENUM(EventType, OpenPopup, ClosePopup, TransitionIn, TransitionOut, TransitionInComplete)

  void OnEnter(const Finisher& finish) override {
    _awaited = Class::Find(ClassNames[static_cast<std::size_t>(popupType)]);
    if (_awaited) return WaitForEvent::OnEnter(finish);
    DebugLog::LogError(Format("A scene awaits {0}, which there is not", popupType));
    finish();
  }

 private:
  static constexpr const char* ClassNames[] = {
      "FTUEDialoguePopup",
      "TaskManagerPopupController",
      "WorldMapPopupController",
      "PlayerNameInputPopupController",
      "EndOfContentLeaguePopupController",
      "IAPPreviewPopupController",
      "IAPSaleUnlockedPopupController",
      "GuildManagerPopupController",
      "ItemSelectPopupController",
      "PreFailPopupController",
      "AnimatedTeamEventFTUEPopupController",
      "EndOfContentRulesPopupController",
      "SeasonPassEarnPointsPopupController",
      "SeasonPassRulesPopupController",
      "SeasonPassMainPopupController",
      "SeasonPassSeasonIntroPopup",
      "CakeDecoratorTrackerPopupController",
      "CakeDecoratorNotEnoughAlternativeCurrencyPopupController",
  };

  void OnTick() override {
    if (!std::exchange(_isCovered, IsCovered()) && _isCovered) ++_interruptions;
    WaitForEvent::OnTick();
  }
  Outlook GetOutlook() const override {
    const bool isOpen = UIManager::Instance()->FindActivePopup(*_awaited),
               isSomeOpening = UIManager::Instance()->IsOpeningPopup();
    if (eventType == EventType::ClosePopup)
      return isOpen || isSomeOpening ? Outlook::Open : Outlook::Done;
    if (eventType != EventType::OpenPopup || isSomeOpening || IsFetching()) return Outlook::Open;
    return isOpen ? Outlook::Done : IsInReach() ? Outlook::Open : Outlook::Lost;
  }
  /// Whether the game fetches something, which the popup may need.
  static bool IsFetching() {
    const UIManager& manager = *UIManager::Instance();
    return manager.IsPopupActive<DownloadContentPopupController>() ||
           manager.IsPopupActive<PendingActionController>();
  }
  /// Whether another popup lies over the lesson.
  static bool IsCovered() {
    const Ref<PopupController> top = UIManager::Instance()->GetActivePopup<PopupController>();
    return top && !top->Get<FTUEDialoguePopup>() && !IsFetching() &&
           ScrimController::Instance()->IsSceneObjectInActiveScrimLayer(top->Object());
  }
  /// Whether no other popup is in the way, or none that darkens the screen. The lesson goes on when
  /// the player has closed the first one. The next may be all that the lesson's own button brings.
  bool IsInReach() const {
    return !ScrimController::Instance()->ScrimEnabled() || UIManager::Instance()->IsHUDClear() ||
           (_isCovered && _interruptions == 1);
  }

  bool IsWanted(const PopupEvent& event) const override {
    return static_cast<int>(event.Type) == static_cast<int>(eventType) && event.PopupController &&
           event.PopupController->GetClass().Is(*_awaited);
  }

  EventType eventType = EventType::OpenPopup;
  PopupControllerType popupType = PopupControllerType::FTUEPopup;
  const Class* _awaited = nullptr;
  bool _isCovered = false;
  int _interruptions = 0;
};
REGISTER(WaitForPopupEvent)

}  // namespace
