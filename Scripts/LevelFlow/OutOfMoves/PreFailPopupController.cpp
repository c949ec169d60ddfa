#include "Scripts/LevelFlow/OutOfMoves/PreFailPopupController.h"

#include "Engine/Animation/Figure.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/Level/OutOfMovesAnalytics.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Pieces/Boosters/BoosterDisplayComponent.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/LevelLook.h"
#include "Scripts/LevelFlow/OutOfMoves/ContinueOfferView.h"
#include "Scripts/LevelFlow/OutOfMoves/LostItemsBubble.h"
#include "Scripts/LevelFlow/OutOfMoves/OutofMoveGoalComponentController.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/Ads/AdOfferPanel.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/SelfOpened.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(PreFailPopupController)

namespace {

using Feature = FeatureGates::FeatureType;

constexpr const char *TapViewBoard = "Btn_Tap_View_Board_2", *TapGoBack = "Btn_Tap_Go_Back_2";
/// The template of the tutorial's sequence; with a number, the name of one of its runs.
constexpr const char* EXTRA_MOVES_FTUE_KEY = "FTUE_ExtraMoves";

/// Vez hosts the classic hot streak, once his figure is on the device.
bool IsVezOnDuty() {
  Ref<HotStreakEventManager> streak = PlayerEventManager::Get<HotStreakEventManager>();
  return streak && streak->IsEventActive() && streak->PreviousTier() > 0 &&
         streak->CurrentEvent()->EventVariant == 0 &&
         !HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::LADDER) &&
         ContentManager::Instance()->IsAssetBundleLoaded("skeleton_content");
}

}  // namespace

BoardSessionManager& PreFailPopupController::Session() {
  return *BoardManager::Instance()->CurrentSession();
}

void PreFailPopupController::OnActivated() {
  Events::AddListener(this, &PreFailPopupController::OnAdUpdated);
  ShowToolBar(false);
}

void PreFailPopupController::OnDeactivated() {
  Events::RemoveListener(this, &PreFailPopupController::OnAdUpdated);
  ShowToolBar(true);
}

/// On portrait screens, the button for viewing the board takes the place of the boosters.
void PreFailPopupController::ShowToolBar(bool show) {
  Ref<BoardHUD> hud = BoardManager::Exists() ? BoardManager::Instance()->BoardHUD() : nullptr;
  if (hud) hud->ShowToolBar(show);
}

/// Includes controls that are still hidden.
std::vector<Ref<Control>> PreFailPopupController::GetPopupInteractableElements() {
  return Object()->GetAllBelow<Control>(true);
}

void PreFailPopupController::Init(std::function<void()> onFinishQuitting, bool didQuit) {
  _timeScale = Clock::Scale();
  Clock::SetScale(1);
  if (PreFailManager::Instance().PreFailConfig().Variant == 0)
    DebugLog::LogError("Invalid popup controller for variant 0!");
  _finishedQuittingAction = std::move(onFinishQuitting);
  _quitFromPauseShowing = didQuit;
  _levelId = Session().LevelId();
  ++Session().CurrentOutOfMovesCount;
  RefreshUi();
  if (!didQuit) HoldBackCosts();
  AudioManager::Instance()->GlobalMusicPlayer()->Play(AudioIdentifier::OUT_OF_MOVES_MUSIC, false,
                                                      false, 0, 0);  // from its first note
  _adOffer->SetOnWatch([this] { OnWatchAds(); });
  if (!_useFTUE && IsFeatureOn(Feature::ADS) && !GameManager::IsGameOffline() &&
      AdsManager::IsReady())
    AdsManager::Instance().RequestAd(AdPlacement::MOVES);
  PopupController::Init();
}

/// In the tutorial, playing on is free.
void PreFailPopupController::HoldBackCosts() {
  Ref<SelfOpened> unasked = Object()->Add<SelfOpened>();
  unasked->HoldBack(_giveUpButton);
  unasked->HoldBack(_giveUpXButton);
  if (!_useFTUE) unasked->HoldBack(_playOnButton->Object());
}

/// The back key gives up, so it is held back, too.
void PreFailPopupController::HandleBackSoftButton() {
  if (!Get<SelfOpened>()) PopupController::HandleBackSoftButton();
}

void PreFailPopupController::RefreshUi() {
  if (!_quitFromPauseShowing) BeginTutorialIfDue();
  _viewBoardButton->SetActive(IsFeatureOn(Feature::TAP_TO_VIEW_BOARD) && !_useFTUE);
  _viewBoardButtonTxt->SetTerm(TapViewBoard);
  Ref<Rectangle> playOn = _playOnButton->Get<Rectangle>();
  _playOnWidth = playOn->Width();
  if (IsFeatureOn(Feature::PRE_FAIL_X))
    playOn->SetWidth(_playOnWidth * 1.2f);
  else
    ShowGiveUpButton();
  ShowCharacter();
  ShowGoals();
  ShowPrice();
  RefreshCurrencyBalance();
  if (!_quitFromPauseShowing) {
    ShowOffer();
  } else if (ShowBubble()) {
    _playOnButton->Object()->SetActive(false);
    _keepPlayingButton->SetActive(true);
  }
  DressIn(LookOfLevel(_levelId, MetaGameModeUtils::CurrentMode()), Object());
}

void PreFailPopupController::BeginTutorialIfDue() {
  if (!IsFeatureOn(Feature::EXTRA_MOVES_FTUE)) return;
  int runs = IsFeatureOn(Feature::EXTRA_MOVES_FTUE_REPEAT) ? 3 : 1;
  for (int run = 1; run <= runs; ++run) {
    std::string name = EXTRA_MOVES_FTUE_KEY + ToText(run);
    if (IsFtueCompleted(name)) continue;
    ThePlayer().RequestCompleteFTUE(name, false);
    _useFTUE = true;
    _tutorialRun = run;
    _playOnButton->SetHeld(true);  // until the tutorial's sequence is made
    return;
  }
}

/// In the tutorial, Diz speaks from a popup of his own.
void PreFailPopupController::ShowCharacter() {
  bool showsVez = !_useFTUE && IsVezOnDuty();
  if (showsVez) _vez->Get<Figure>()->SetFile(Asset<FigureData>("PopupVez"));
  _vez->SetActive(showsVez);
  for (const Ref<SceneObject>& part : _diz) part->SetActive(!_useFTUE && !showsVez);
}

void PreFailPopupController::ShowGoals() {
  for (const auto& objective : PreFailManager::Instance().GetLevelObjectivesLost()) {
    const auto& left = objective.Details.front();
    if (auto goal = Templates::Make<OutofMoveGoalComponentController>(
            "OutofMoveGoalComponentController", _goalLayoutOutOfCoins))
      goal->Init(ContentSprite(left.ItemKey), left.Count);
  }
}

int PreFailPopupController::Price() const {
  if (_useFTUE) return PreFailManager::Instance().GetPlayOnBaseCost();
  return _buyableItem ? _buyableItem->GetBundleCurrencyCost(Constants::HardCurrencyId) : 0;
}

void PreFailPopupController::ShowPrice() {
  const PreFailManager& offers = PreFailManager::Instance();
  _freeContinue = _useFTUE || offers.HoldsFreeContinue();
  if (const StoreItem* bundle = _freeContinue ? nullptr : offers.GetPlayOnStoreItem())
    _buyableItem = *bundle;
  _currencyAmountText->SetText(_buyableItem || _useFTUE ? Localize("OOM_Price", Price())
                                                        : Localize("Free"));
  _playOnFree->SetActive(offers.HoldsFreeContinue() && !_useFTUE);
  if (!_buyableItem) return;
  _boostersOffered = !_buyableItem->Reward.empty();
  for (const auto& [itemId, count] : _buyableItem->Reward) {
    auto booster =
        Templates::Make<BoosterDisplayComponent>("BoosterDisplayComponent", _playOnBonusesLayout);
    if (!booster) continue;
    booster->Init(ContentSprite(itemId), count);
    booster->Object()->SetLocalScale({1.2f, 1.2f, 1});
  }
}

void PreFailPopupController::ShowOffer() {
  if (!_freeContinue && !_buyableItem) {  // the catalogue has logged what it lacks
    _playOnButton->Object()->SetActive(false);
    return ShowGiveUpButton();
  }
  const PreFailManager& offers = PreFailManager::Instance();
  if (!_freeContinue) _deal = offers.SpecialDeal();
  if (_deal) {
    AnalyticsManager::RecordOutOfCoinsDealShow(Price());
    _offer->ShowDeal(*_deal);
  } else if (IsFeatureOn(Feature::OUT_OF_MOVES_BONUS)) {
    _offer->ShowBonus(offers.Moves(), offers.BoosterRewards());
  } else {
    _offer->ShowMoves(offers.Moves());
  }
}

void PreFailPopupController::ShowGiveUpButton() {
  _giveUpXButton->SetActive(false);
  _giveUpButton->SetActive(true);
  _playOnButton->Get<Rectangle>()->SetWidth(_playOnWidth);
}

bool PreFailPopupController::ShowBubble() {
  auto lostItems = PreFailManager::Instance().GetEventObjectivesLost();
  if (lostItems.empty()) return false;
  _isBubbleShown = true;
  _header->SetActive(false);
  _offer->Object()->SetActive(false);
  ShowGiveUpButton();
  _bubble->Show(std::move(lostItems));
  return true;
}

Ref<SceneObject> PreFailPopupController::GetCoinCounter() const {
  return _currencyBalanceTexts[GameCanvas::Instance()->IsLandscape() ? 0 : 1]->Object()->Parent();
}

void PreFailPopupController::RefreshCurrencyBalance() {
  ShowBalance(ThePlayer().HardCurrencyBalance());
}

void PreFailPopupController::ShowBalance(int coins) {
  _shownBalance = coins;
  for (const Ref<Text>& text : _currencyBalanceTexts) text->SetText(ToText(coins));
}

/// Only fades: if deactivated, the advertisement's panel would forget its position.
void PreFailPopupController::ShowRoot(bool show) {
  _root->SetTakesTouches(show);
  Motions::StopAllOf(_root->Object());
  Motions::FadeTo(_root->Object(), show ? 1 : 0, 0.12f);
}

void PreFailPopupController::OnTapToViewBoard() {
  if (!IsInteractable()) return;
  bool view = !_viewBoardScrim->IsOn();
  ViewBoard(view);
  AnalyticsManager::RecordTapToViewBoard(view ? TapViewBoardAnalytics::viewing_board
                                              : TapViewBoardAnalytics::exiting_board_view);
}

void PreFailPopupController::ViewBoard(bool view) {
  using enum ScrimController::ScrimImageState;
  ShowRoot(!view);
  _viewBoardScrim->SetActive(view);
  _viewBoardButtonTxt->SetTerm(view ? TapGoBack : TapViewBoard);
  ScrimController::Instance()->SetScrimImageState(view ? Off : On);
}

void PreFailPopupController::StateBehaviorOnEnter(const std::string& stringValue, Animator&) {
  if (stringValue == "Enter") {
    _smokeFx->Play();
    Motions::MoveAnchoredTo(_characters, {0, 0}, 0.5f).Ease(Easing::OutQuart);
    if (!_useFTUE) return;
    Templates::Make(EXTRA_MOVES_FTUE_KEY, Object());
    _playOnButton->SetInteractable(true);
  } else if (stringValue == "Exit") {
    _smokeFx->Stop(true);
    Motions::StopAllOf(_characters);
    Motions::MoveAnchoredTo(_characters, {0, -200}, 0.25f);
  }
}
