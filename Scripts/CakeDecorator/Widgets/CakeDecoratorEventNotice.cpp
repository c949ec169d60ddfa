#include "Scripts/CakeDecorator/Widgets/CakeDecoratorEventNotice.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Episodes/CakeDecoratorEventConfig.h"
#include "Scripts/CakeDecorator/Episodes/CakeIcons.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorEventPopupController.h"
#include "Scripts/CakeDecorator/Tracker/CakeDecoratorTrackerPopupController.h"
#include "Scripts/Data/Record/PlayerCakeDecoratorData.h"
#include "Scripts/LiveEvents/Hub/TallyingEventCollection.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(CakeDecoratorEventNotice)

namespace {

void OpenTracker() { ShowPopup<CakeDecoratorTrackerPopupController>(); }

void OpenInvitation() {
  ShowPopup<CakeDecoratorEventPopupController>(Cakes().UnlockLevelId(), false,
                                               std::function<void()>(), false);
}

}  // namespace

void CakeDecoratorEventNotice::Init() {
  UpdateHudIcon();
  TimerNotice::Init();
}

void CakeDecoratorEventNotice::OnActivated() {
  TimerNotice::OnActivated();
  StartTimer();
  if (Cakes().IsAssetBundleAtHand()) Cakes().LoadTrackerIcons(Bind([this] { UpdateHudIcon(); }));
  Events::AddListenerWhileActive(this, &CakeDecoratorEventNotice::OnUpdate);
  Events::AddListenerWhileActive(this, &CakeDecoratorEventNotice::OnNextCakeSeen);
  Events::AddListenerWhileActive(this, &CakeDecoratorEventNotice::OnTally);
}

// The icon and the bar below it.

void CakeDecoratorEventNotice::UpdateHudIcon() {
  if (!Cakes().HasConfig()) return;
  // A finished cake stays until the player has seen the next one open.
  bool isCompletionSeen = Cakes().JustCompletedDessertIndex() < 0;
  int dessertIndex = Cakes().LastValidDessertIndex();
  UpdateHudIconSprite(isCompletionSeen || dessertIndex == 0 ? dessertIndex : dessertIndex - 1);
  UpdateBottomBar();
}

void CakeDecoratorEventNotice::UpdateHudIconSprite(int dessertIndex) {
  const CakeDecoratorIconsConfig* icons =
      Cakes().GetTrackerIconAssets(Cakes().LastValidDessert().EpisodeIndex);
  Asset<Sprite> icon = icons ? icons->GetIcon(dessertIndex, false) : Asset<Sprite>();
  if (icon) _icon->SetSprite(icon);
}

void CakeDecoratorEventNotice::UpdateBottomBar() {
  bool isPlaying = Cakes().IsCurrentEventUnlocked() && Cakes().CurrentEpisodeIsUnlocked();
  _infoBar->SetActive(!isPlaying);
  _timeLeftQualification->Object()->SetActive(!isPlaying);
  _alternativeCurrencyPanel->SetActive(isPlaying);
  if (!isPlaying) _timeLeftQualification->SetText(Localize("CakeDecorator_RedecorateButton"));
}

void CakeDecoratorEventNotice::SetTimerText(const std::string& timeLeft) {
  if (!_infoBar->IsOn()) _timeLeftQualification->SetText(timeLeft);
}

TimeSpan CakeDecoratorEventNotice::GetTimeRemaining() const {
  int episodeIndex = Cakes().LastValidEpisodeIndex();
  const auto* episode = Cakes().Config() ? Cakes().Config()->Find(episodeIndex) : nullptr;
  std::int64_t begin =
      CakeDecoratorEventManager::Data().GetCakeDecoratorEpisodeUnlockTime(episodeIndex);
  if (!episode || episode->EpisodeDurationMs <= 0 || begin <= 0) return {};
  return PlayerClockManager::TimeLeftUntil(begin + episode->EpisodeDurationMs);
}

bool CakeDecoratorEventNotice::IsNoticeValid() const {
  return GameManager::Exists() && Cakes().HasConfig() && Cakes().IsEventActive();
}

// Events.

void CakeDecoratorEventNotice::OnUpdate(const CakeDecoratorEventUpdate&) {
  StopTimer();
  StartTimer();
  UpdateHudIcon();
}

void CakeDecoratorEventNotice::OnNextCakeSeen(
    const CakeDecoratorJustCompletedDessertIndexValueChanged& event) {
  if (event.JustCompletedDessertIndex < 0) UpdateHudIcon();
}

void CakeDecoratorEventNotice::OnTally(const ::TallyCollection&) {
  if (!_tallyEventCollection) return;
  int earned = Cakes().GetJustCollectedAlternativeCurrency(true);
  if (earned > 0)
    _tallyEventCollection->TallyCollection(CakeDecoratorEventManager::ICON_KEY, earned);
}

void CakeDecoratorEventNotice::OnButtonPressed() {
  if (!UIManager::Instance()->IsHUDClear() || !Cakes().HasConfig()) return;
  if (Cakes().IsCurrentEventUnlocked()) {
    if (!Cakes().CurrentEpisodeIsUnlocked()) return OpenTracker();
    return Cakes().LoadTrackerIcons(UIManager::Instance()->BindToScreen(OpenTracker));
  }
  if (Cakes().IsCakePreviewActive() && Cakes().CurrentEpisodeExists()) OpenInvitation();
}

void CakeDecoratorEventNotice::ScrimAlternativeCurrencyCounter(
    bool scrim, const Ref<SceneObject>& objectToAttachTo) {
  ScrimController::Instance()->SetLifted(_alternativeCurrencyPanel, scrim, objectToAttachTo);
}
