#include "Scripts/LevelFlow/PreFailPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Root/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Effects/Flights/PlusMovesTween.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/LevelFlow/LevelTexts.h"
#include "Scripts/LevelFlow/PreFailManager.h"
#include "Scripts/Store/GameStoreUtils.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

REGISTER(PreFailPopupController)

namespace {

BoardSessionManager& Session() { return *BoardManager::Instance()->CurrentSession(); }
MusicPlayer& Music() { return *AudioManager::Instance()->GlobalMusicPlayer(); }

void FlyMovesTo(BoardHUD& display, const Vector3& from) {
  Ref<BoardSessionManager> session = BoardManager::Instance()->CurrentSession();
  if (!session) return;
  display.StartJoyHUDState(BoardHUD::JoyState::Refill);
  auto land = [session] {
    if (session) session->RefreshMoves();
  };
  if (auto tween = VFXManager::Spawn<PlusMovesTween>(Constants::PlusMovesTweenEffect, from))
    tween->Init(PreFailManager::Moves(), FlightTarget(display.MovesCounter()), land);
  else
    land();
}

}  // namespace

void PreFailPopupController::Init(std::function<void()> onFinishQuitting, bool didQuit) {
  _timeScale = Clock::Scale();
  Clock::SetScale(1);
  _finishedQuittingAction = std::move(onFinishQuitting);
  _quitFromPauseShowing = didQuit;
  ++Session().CurrentOutOfMovesCount;
  ShowGoals(Session().TotalTargets(), _goals);
  _movesText->SetText(Localize("OOM_Boosters_Text1", PreFailManager::Moves()));
  ShowPrice();
  Music().Play(AudioIdentifier::OUT_OF_MOVES_MUSIC, true);
  PopupController::Init();
}

void PreFailPopupController::ShowPrice() {
  Ref<PlayerPersistenceManager> player = PlayerPersistenceManager::Instance();
  _currencyBalanceText->SetText(ToText(player->HardCurrencyBalance()));
  if (player->GetItemBalance(Constants::FreeContinueItemID) > 0)
    return _currencyAmountText->SetTerm("Free");
  _bundleId = GameStoreUtils::GetBundleIdForMovesPack(Session().CurrentOutOfMovesCount -
                                                      Session().FreeContinuesUsed);
  if (const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(_bundleId)) {
    _currencyAmountText->SetText(
        Localize("Btn_Play_On", bundle->GetBundleCurrencyCost(Constants::HardCurrencyId)));
  }
}

void PreFailPopupController::OnPressPlayOn() {
  if (!_bundleId.empty() && !EconomyManager::Instance().CanAffordBundle(_bundleId))
    return TellOfMissingCoins();
  SetInteractablesEnabled(false);
  PlayerPersistenceManager::Instance()->RequestBuyMovesBundle(
      false, false, _bundleId.empty(), _bundleId, Bind([this] { OnMovesPurchased(); }),
      Bind([this] { SetInteractablesEnabled(true); }));
}

void PreFailPopupController::OnMovesPurchased() {
  if (_bundleId.empty()) ++Session().FreeContinuesUsed;
  _currencyBalanceText->SetText(
      ToText(PlayerPersistenceManager::Instance()->HardCurrencyBalance()));
  AudioManager::Instance()->PlaySound(AudioIdentifier::BUY_MOVES);
  Music().PlayModeSpecificMusic();
  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::MovePurchased,
                           .LevelID = Session().LevelId(),
                           .MetaGameMode = MetaGameModeUtils::CurrentMode()});
  // The session has its moves already; the display shows them when they have landed.
  Ref<BoardHUD> display = BoardManager::Instance()->BoardHUD();
  if (display) display->SetMovesHUDToZero();
  Close([display, from = _movesText->Object()->Position()] {
    if (display) FlyMovesTo(*display, from);
  });
}

void PreFailPopupController::OnPressGiveUp() {
  MetaGameModeUtils::OnGameOverGiveUp(Bind([this] { OnCancel(); }));
}

void PreFailPopupController::OnCancel() {
  if (IsClosing()) return;
  if (_finishedQuittingAction) _finishedQuittingAction();
  Close([didQuit = _quitFromPauseShowing] {
    Ref<BoardManager> level = BoardManager::Instance();
    if (!didQuit && level && level->CurrentSession()) level->HandleLevelLoss(false);
  });
}

void PreFailPopupController::Close(std::function<void()> callback) {
  Clock::SetScale(_timeScale);
  ClosePopup(std::move(callback));
}
