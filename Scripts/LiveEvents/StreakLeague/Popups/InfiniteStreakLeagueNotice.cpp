#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueNotice.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/TallyingEventCollection.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeaguePopupController.h"
#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueQualificationPopupController.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(InfiniteStreakLeagueNotice)

namespace {

Ref<InfiniteStreakLeagueEventManager> League() {
  return PlayerEventManager::Get<InfiniteStreakLeagueEventManager>();
}

}  // namespace

void InfiniteStreakLeagueNotice::OnActivated() {
  FamilyNotice::OnActivated();
  Events::AddListenerWhileActive(this, &InfiniteStreakLeagueNotice::OnEventUpdate);
  Events::AddListenerWhileActive(this, &InfiniteStreakLeagueNotice::OnTallyCollection);
}

void InfiniteStreakLeagueNotice::SetTimerText(const std::string& text) {
  _timeLeftQualification->SetText(text);
}

Ref<EventFamily> InfiniteStreakLeagueNotice::Family() const { return League(); }

void InfiniteStreakLeagueNotice::OnEventUpdate(const InfiniteStreakLeagueEventUpdate&) {
  if (IsNoticeValid()) StartTimer();
}

void InfiniteStreakLeagueNotice::OnTallyCollection(const TallyCollection&) {
  if (!IsNoticeValid() || !_tallyEventCollection) return;
  _tallyEventCollection->TallyCollection(InfiniteStreakLeagueEventManager::ICON_KEY,
                                         League()->TakeBeansToTally());
}

void InfiniteStreakLeagueNotice::OnButtonPressed() {
  if (!UIManager::Instance()->IsHUDClear() || !League()) return;
  bool isActive = League()->IsEventActive();
  if (!isActive || League()->HasClaimedQualificationReward())
    InfiniteStreakLeaguePopupController::Open(isActive);
  else
    InfiniteStreakLeagueQualificationPopupController::Open();
}
