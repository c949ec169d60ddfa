#include "Scripts/Board/Pieces/Boosters/BoosterButtonComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Board/Pieces/Boosters/BoosterSetWidget.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Store/Ads/BeforeWatchingPopupController.h"
#include "Scripts/Store/GameStoreUtils.h"
#include "Scripts/Store/Shop/BoosterPurchasePopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(BoosterButtonComponent)

namespace {

constexpr int CountWhileEditing = 99;
constexpr const char* AdRewardKey = "CHOSEN_BOOSTER";

BoosterType lastClickedBooster = BoosterType::INVALID;
const Reset forgetLastClick([] { lastClickedBooster = BoosterType::INVALID; });

bool IsEditing() {
  Ref<BoardSessionManager> session = BoardManager::Instance()->CurrentSession();
  return session && session->LevelEditingEnabled;
}

void SetHumming(bool hums) {
  if (!AudioManager::Exists()) return;
  if (hums)
    AudioManager::Instance()->PlaySound(AudioIdentifier::BOOSTER_BUTTON_ACTIVE, 0, true);
  else
    AudioManager::Instance()->StopSound(AudioIdentifier::BOOSTER_BUTTON_ACTIVE, 0, true);
}

}  // namespace

void BoosterButtonComponent::Init(BoosterType type, Ref<BoosterSetWidget> bar) {
  _boosterType = type;
  _bar = bar;
  Init();
}

void BoosterButtonComponent::Init() {
  Refresh();
  _button = Get<Button>();
  if (!_button) return DebugLog::LogError("There is no button on " + Object()->Name());
  EnableButton(false);
  _booster = Booster::Create(_boosterType);
  if (!_booster) return;
  _itemImage->SetSprite(ContentSprite(ToText(_boosterType)));
  Events::AddListener(this, &BoosterButtonComponent::OnBoosterUIEvent);
  Events::AddListener(this, &BoosterButtonComponent::OnBoosterEvent);
  Events::AddListener(this, &BoosterButtonComponent::OnHUDUpdate);
}

void BoosterButtonComponent::OnDestroyed() {
  if (_buttonOn) SetHumming(false);
}

// Display.

int BoosterButtonComponent::Count() const {
  if (!PlayerPersistenceManager::Exists()) return IsEditing() ? CountWhileEditing : 0;
  int lent = ThePlayer().LastPlayedLevel().FTUEBooster == _boosterType;
  if (IsEditing()) return CountWhileEditing + lent;
  return ThePlayer().GetItemBalance(GameStoreUtils::GetItemIdForBoosterType(_boosterType)) + lent;
}

void BoosterButtonComponent::Refresh() {
  if (_boosterType == BoosterType::INVALID)
    return DebugLog::LogError("Bad booster type on button: " + Object()->Name());
  ShowCount();
  // Requests an advertisement early, so that it is ready when the last booster is spent.
  if (Count() <= 1 && !_adReady && IsAdTheOnlyWay()) _bar->TryRequestAd();
}

void BoosterButtonComponent::ShowCount() {
  int count = Count();
  bool isEmpty = count < 1;
  _numberBackingImage->Object()->SetActive(!isEmpty);
  _boosterCountText->SetText(isEmpty ? "" : ToText(count));
  _plusSignImage->Object()->SetActive(isEmpty && !OffersAd());
  _adImage->Object()->SetActive(isEmpty && OffersAd());
}

void BoosterButtonComponent::SetState(bool selected) {
  if (std::exchange(_buttonOn, selected) == selected) return;
  _animator->ResetTrigger(selected ? "Deselected" : "Selected");
  _animator->SetTrigger(selected ? "Selected" : "Deselected");
  _backing->SetSprite(_backingStates[selected]);
  _boosterActiveEffects->SetActive(selected);
  SetHumming(selected);
}

// Presses.

void BoosterButtonComponent::EnableButton(bool enable) {
  _boardListens = enable;
  _button->SetInteractable(enable);
}

/// Ignores the second press of a double click, which would deselect the booster.
void BoosterButtonComponent::OnBoosterButtonPressed() {
  constexpr double LongestDoubleClick = 0.4;
  double now = Clock::Unscaled();
  if (!Listens() || now - _lastPress < LongestDoubleClick) return;
  _lastPress = now;
  Press();
}

void BoosterButtonComponent::Press() {
  if (!Listens()) return;
  lastClickedBooster = _boosterType;
  if (Count() < 1 && !_buttonOn) return OffersAd() ? OfferAd() : OfferPack();
  AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
  Events::Raise(BoosterUIEvent{.SelectedBooster = _booster, .Enabled = !_buttonOn});
}

void BoosterButtonComponent::OfferPack() {
  auto onBought = Bind([this] { Press(); });
  ShowPopup<BoosterPurchasePopupController>(_boosterType, onBought);
}

// Advertisements.

bool BoosterButtonComponent::IsAdTheOnlyWay() const {
  return !_notEligibleAnymore && !EconomyManager::Instance().CanAffordBundle(
                                     GameStoreUtils::GetBundleIdForBoosterPack(_boosterType));
}

void BoosterButtonComponent::OfferAd() {
  auto onStart = Bind([this] { _bar->OnWatchAdClick(); });
  ShowPopup<BeforeWatchingPopupController>(_adRewardMap, onStart, "boosterButton");
}

void BoosterButtonComponent::OnAdReady(const AdReward& rewardMap) {
  _adReady = true;
  _notEligibleAnymore = false;
  _adRewardMap = rewardMap;
  Refresh();
}

/// Does not request another one: while there is none, each reply would lead to the next request.
void BoosterButtonComponent::OnAdGone() {
  _adReady = false;
  ShowCount();
}

void BoosterButtonComponent::OnNotEligibleAnymore() {
  _notEligibleAnymore = true;
  Refresh();
}

void BoosterButtonComponent::OnAdRewarded(const AdReward& rewardMap) {
  auto amount = rewardMap.find(AdRewardKey);
  if (_boosterType != lastClickedBooster || amount == rewardMap.end()) return;
  ThePlayer().ModifyItemBalance(GameStoreUtils::GetItemIdForBoosterType(_boosterType),
                                static_cast<int>(amount->second));
}

void BoosterButtonComponent::OnAdClosed(const std::optional<AdReward>& rewardMap) {
  _adReady = false;
  if (rewardMap && _boosterType == lastClickedBooster) Press();
  Refresh();
}

// Events.

void BoosterButtonComponent::OnBoosterUIEvent(const BoosterUIEvent& event) {
  SetState(event.Enabled && event.SelectedBooster == Ref<Booster>(_booster));
}

void BoosterButtonComponent::OnBoosterEvent(const BoosterEvent& event) {
  using enum BoosterEvent::EventType;
  if (event.BoosterType != _boosterType) return;
  if (event.Event == BOOSTER_EXECUTED) {
    SetState(false);
    _iconAnimator->SetTrigger("Fade_Out");
  } else if (event.Event == BOOSTER_EFFECT_COMPLETED) {
    _iconAnimator->SetTrigger("Fade_In");
  }
}

void BoosterButtonComponent::OnHUDUpdate(const BoardHUDUpdateEvent& event) {
  using enum BoardHUDUpdateEvent::UpdateEvent;
  if (event.Event == ENABLE_BOOSTER_BUTTONS || event.Event == DISABLE_BOOSTER_BUTTONS)
    EnableButton(event.Event == ENABLE_BOOSTER_BUTTONS);
}
