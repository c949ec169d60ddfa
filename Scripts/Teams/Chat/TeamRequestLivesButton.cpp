#include "Scripts/Teams/Chat/TeamRequestLivesButton.h"

#include "Engine/Data/Register.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Kit/CustomTimer.h"

REGISTER(TeamRequestLivesButton)

static std::int64_t NextRequestTime() {
  return TeamManager::Instance().GetNextLivesRequestEligibleTime();
}

void TeamRequestLivesButton::OnCreated() {
  _countdown->Init(
      {.isExpiredCheck = [] { return PlayerClockManager::CurrentEpoch() >= NextRequestTime(); },
       .timeRemainingAction = NextRequestTime,
       .onExpired = [this] { Refresh(); },
       .expiredTextKey = "Btn_Ask_Lives",
       .timeFormattingFunc =
           [](TimeSpan) {
             return PlayerClockManager::GetFormattedTimeLeftForLives(NextRequestTime());
           }});
}

void TeamRequestLivesButton::Refresh() {
  bool canAsk = TeamManager::Instance().CanPlayerRequestLives();
  _requestButton->SetInteractable(canAsk);
  _buttonRequestText->Object()->SetActive(canAsk);
  _restingLook->SetActive(!canAsk);
  _countdown->Object()->SetActive(!canAsk);
  if (!canAsk) _countdown->StartTimer();
}
