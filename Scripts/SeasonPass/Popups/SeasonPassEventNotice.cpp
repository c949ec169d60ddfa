#include "Scripts/SeasonPass/Popups/SeasonPassEventNotice.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/LiveEvents/Hub/TallyingEventCollection.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Themes/SeasonArt.h"
#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(SeasonPassEventNotice)

Ref<EventFamily> SeasonPassEventNotice::Family() const { return SeasonPass(); }

void SeasonPassEventNotice::OnActivated() {
  FamilyNotice::OnActivated();
  UpdateDoubleBadgeEvent();
  Events::AddListenerWhileActive(this, &SeasonPassEventNotice::OnTally);
  Events::AddListenerWhileActive(this, &SeasonPassEventNotice::OnThemeUpdated);
  Events::AddListenerWhileActive(this, &SeasonPassEventNotice::OnDoubleBadges);
  Events::AddListenerWhileActive(this, &SeasonPassEventNotice::OnDoubleBadgesOver);
  StartRoutine(&SeasonPassEventNotice::WatchPrizes);
}

void SeasonPassEventNotice::UpdateDoubleBadgeEvent() {
  if (!SeasonPass()) return;
  auto time = SeasonPass()->CurrentDoubleBadgeEvent();
  _badgeMultiplier->SetText(time ? Format("x{0}", time->BadgeMultiplier) : "");
  SeasonArt::Show(SeasonArt::IdOf("SeasonPass_MapHUD_Notice_") + (time ? "_DB" : ""), _noticeIcon);
}

Task<> SeasonPassEventNotice::WatchPrizes() {
  for (;; co_await Seconds(0.5)) {
    if (IsNoticeValid()) _alertAnimator->SetBool("active", SeasonPass()->HasUnclaimedPrizes(false));
  }
}

void SeasonPassEventNotice::OnTally(const ::TallyCollection&) {
  if (!IsNoticeValid() || !_tallyEventCollection) return;
  _tallyEventCollection->TallyCollection("SeasonPass_Medal",
                                         SeasonPass()->GetUndisplayedProgress());
}

void SeasonPassEventNotice::OnButtonPressed() {
  AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
  if (SeasonPass() && UIManager::Instance()->IsHUDClear() &&
      (SeasonPass()->IsEventActive() || SeasonPass()->IsPreviewActive()))
    SeasonPassMainPopupController::Open();
}
