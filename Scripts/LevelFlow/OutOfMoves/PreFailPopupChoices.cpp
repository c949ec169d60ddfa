// The ways out of the out-of-moves popup: coins, an advertisement, giving up.

#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/Level/OutOfMovesAnalytics.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Effects/Flights/PlusMovesTween.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/LevelFlow/OutOfMoves/ContinueOfferView.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailPopupController.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/Ads/AdOfferPanel.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

namespace {

/// The season pass, if its premium track was bought during this offer. That also pays for the
/// continue.
Ref<SeasonPassEventManager> PassJustBought() {
  Ref<SeasonPassEventManager> pass = PlayerEventManager::Get<SeasonPassEventManager>();
  bool pays = pass && pass->CurrentEvent() && !pass->CurrentEvent()->IsExpired() &&
              pass->MidLevelPremiumBakingPassPurchase;
  return pays ? pass : nullptr;
}

/// Waits a frame, until an advertisement has given the sound back.
Task<> PlayContinueSounds() {
  co_await NextFrame();
  AudioManager::Instance()->PlaySound(AudioIdentifier::BUY_MOVES);
  AudioManager::Instance()->GlobalMusicPlayer()->PlayModeSpecificMusic();
}

/// The session already has the moves. The display shows them when they land.
void FlyMovesToCounter(const Ref<BoardSessionManager>& session, const Ref<PlusMovesTween>& flight,
                       int moves) {
  if (!session) return;
  auto land = [session] {
    if (session) session->RefreshMoves();
  };
  Ref<BoardHUD> display = BoardManager::Instance()->BoardHUD();
  if (display) display->StartJoyHUDState(BoardHUD::JoyState::Refill);
  if (display && flight)
    flight->Init(moves, FlightTarget(display->MovesCounter()), land);
  else
    land();
}

}  // namespace

// Playing on.

bool PreFailPopupController::CanContinue() const {
  return _freeContinue || EconomyManager::Instance().CanAffordBundle(&_buyableItem.value());
}

void PreFailPopupController::OnPressPlayOn() {
  SetInteractablesEnabled(false);
  if (!CanContinue()) {
    ShowRoot(false);
    return StorePopupController::Open(
        Format("lowfunds_outofmoves{0}", Session().CurrentOutOfMovesCount), this);
  }
  if (_useFTUE && !PreFailManager::Instance().HoldsFreeContinue())
    ThePlayer().ModifyItemBalance(Constants::FreeContinueItemID, 1);
  RequestPurchaseRetryBundle();
}

void PreFailPopupController::StorePopupPurchaseCanceled() {
  if (IsClosing()) return;
  ShowRoot(true);
  RefreshCurrencyBalance();  // the store's advertisement also brings coins
  SetInteractablesEnabled(true);
}

void PreFailPopupController::StorePopupPurchaseSucceeded() {
  if (IsClosing()) return;
  ShowRoot(true);
  RefreshCurrencyBalance();
  if (PassJustBought() || CanContinue())
    RequestPurchaseRetryBundle();
  else
    SetInteractablesEnabled(true);
}

void PreFailPopupController::RequestPurchaseRetryBundle() {
  ThePlayer().RequestBuyMovesBundle(_deal.has_value(), static_cast<bool>(PassJustBought()),
                                    _freeContinue, _buyableItem ? _buyableItem->Id : "",
                                    Bind([this] { OnContinueBought(); }),
                                    Bind([this] { OnTransactionError(); }));
}

void PreFailPopupController::OnContinueBought() {
  const PreFailManager& offers = PreFailManager::Instance();
  if (_deal)
    AnalyticsManager::RecordOutOfCoinsDealRewarded(Price());
  else if (IsFeatureOn(FeatureGates::FeatureType::OUT_OF_MOVES_BONUS))
    offers.RewardBoosters();
  OnMovesPurchased(_freeContinue, _deal ? _deal->BonusMoves : offers.Moves(),
                   _offer->MovesPosition());
}

void PreFailPopupController::OnMovesPurchased(bool wasFree, int moves, const Vector3& from) {
  RefreshCurrencyBalance();
  if (wasFree) ++Session().FreeContinuesUsed;
  if (auto pass = PassJustBought()) pass->MidLevelPremiumBakingPassPurchase = false;
  StartRoutine(PlayContinueSounds);
  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::MovePurchased,
                           .LevelID = _levelId,
                           .MovesRemaining = Session().MovesRemaining(),
                           .MovesMade = Session().MovesMade(),
                           .MetaGameMode = MetaGameModeUtils::CurrentMode()});
  Ref<BoardManager> level = BoardManager::Instance();
  if (level->BoardHUD()) level->BoardHUD()->SetMovesHUDToZero();
  auto flight = VFXManager::Spawn<PlusMovesTween>(Constants::PlusMovesTweenEffect, from);
  if (flight) flight->SetMovesText(moves);
  Close([session = level->CurrentSession(), flight, moves] {
    FlyMovesToCounter(session, flight, moves);
  });
}

/// `EconomyManager` has already told the player if a purchase with coins failed.
void PreFailPopupController::OnTransactionError() {
  SetInteractablesEnabled(true);
  if (_freeContinue) ShowMessage({.MsgKey = "UI_Purchase_Error", .TitleKey = "Error"});
}

// The advertisement.

void PreFailPopupController::OnWatchAds() {
  if (GameManager::IsGameOffline())
    GameManager::Instance()->OpenOnlineRequiredPopup();
  else
    AdsManager::Instance().ShowAd(AdPlacement::MOVES);
}

void PreFailPopupController::OnAdUpdated(const AdsManagerUpdateEvent& event) {
  using enum AdsManagerUpdateEvent::Status;
  if (event.AdPlacement != AdPlacement::MOVES || _boostersOffered || _quitFromPauseShowing ||
      IsClosing())
    return;
  int moves = event.RewardAmount("MOVES");
  if (event.AdStatus == READY)
    _adOffer->SlideOut(Localize("OOM_Ad_Offer", moves));
  else if (event.AdStatus == REWARDED)
    _hasAdReward = true;
  else if (event.AdStatus == CLOSED)
    OnAdClosed(moves);
  else
    _adOffer->SlideIn();
}

void PreFailPopupController::OnAdClosed(int moves) {
  bool isRewarded = std::exchange(_hasAdReward, false);
  if (HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::LEAGUE) &&
      GameManager::IsGameOffline())
    return GameManager::Instance()->OpenOnlineRequiredPopup();
  _adOffer->SlideIn();
  if (!isRewarded) return AudioManager::Instance()->GlobalMusicPlayer()->PlayLastMusic();
  Events::Raise(
      SessionEvent{.EventType = SessionEvent::SessionEventType::AddMove, .AddedMoves = moves});
  OnMovesPurchased(true, moves, _adOffer->WatchButton()->Position());
}

// Leaving.

void PreFailPopupController::OnPressGiveUp() {
  if (!_isBubbleShown && ShowBubble()) return;
  MetaGameModeUtils::OnGameOverGiveUp(Bind([this] { HandleFinalizeGiveUp(); }));
}

void PreFailPopupController::HandleFinalizeGiveUp() {
  if (IsClosing()) return;
  if (_quitFromPauseShowing) return OnQuitFromPause();
  Close([session = BoardManager::Instance()->CurrentSession()] {
    if (session) BoardManager::Instance()->HandleLevelLoss(false);
  });
}

void PreFailPopupController::OnQuitFromPause() {
  Close();
  if (auto quit = std::exchange(_finishedQuittingAction, nullptr)) quit();
}

void PreFailPopupController::OnContinue() {
  AudioManager::Instance()->GlobalMusicPlayer()->PlayModeSpecificMusic();
  Close();
}

/// Restores the board's time scale first, because `callback` may leave the level and set another.
void PreFailPopupController::Close(std::function<void()> callback) {
  Clock::SetScale(_timeScale);
  _adOffer->SlideIn();
  ClosePopup(std::move(callback));
}
