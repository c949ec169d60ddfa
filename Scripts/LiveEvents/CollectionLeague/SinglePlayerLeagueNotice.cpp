#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueNotice.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeaguePopupController.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueQualificationPopupController.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Hub/TallyingEventCollection.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(SinglePlayerLeagueNotice)

Ref<SinglePlayerLeagueEventManager> SinglePlayerLeagueNotice::League() {
  return PlayerEventManager::Get<SinglePlayerLeagueEventManager>();
}

void SinglePlayerLeagueNotice::OnActivated() {
  FamilyNotice::OnActivated();
  Events::AddListenerWhileActive(this, &SinglePlayerLeagueNotice::OnEventUpdate);
  Events::AddListenerWhileActive(this, &SinglePlayerLeagueNotice::OnQualified);
  Events::AddListenerWhileActive(this, &SinglePlayerLeagueNotice::OnLeaderboard);
  Events::AddListenerWhileActive(this, &SinglePlayerLeagueNotice::OnTally);
  Ref<SinglePlayerLeagueEventManager> league = League();
  bool isQualified = league && league->IsQualifiedForEvent();
  ShowQualified(isQualified);
  if (!isQualified) return;
  ShowRank();
  league->BringLeaderboardUpToDate();
}

Ref<EventFamily> SinglePlayerLeagueNotice::Family() const { return League(); }

void SinglePlayerLeagueNotice::OnEventUpdate(const SinglePlayerLeagueEventUpdate&) {
  if (!IsNoticeValid()) return;
  StartTimer();
  ShowQualified(League()->IsQualifiedForEvent());  // the next event may have begun
}

void SinglePlayerLeagueNotice::OnQualified(const SinglePlayerLeagueQualificationEvent&) {
  ShowQualified(true);
}

void SinglePlayerLeagueNotice::OnLeaderboard(const SinglePlayerLeagueLeaderboardUpdate&) {
  ShowRank();
}

void SinglePlayerLeagueNotice::ShowQualified(bool isQualified) {
  _preQualification->SetActive(!isQualified);
  _postQualification->SetActive(isQualified);
}

/// Shows rank 1 until the player's row is known.
void SinglePlayerLeagueNotice::ShowRank() {
  int rank = League() ? League()->GetLocalPlayerRank() : 0;
  bool hasStar = rank >= 1 && rank <= std::ssize(_starSprites);
  _starImage->Object()->SetActive(hasStar);
  if (hasStar) _starImage->SetSprite(_starSprites[rank - 1]);
  _score->SetText(Format("{0}", std::max(rank, 1)));
}

void SinglePlayerLeagueNotice::OnTally(const ::TallyCollection&) {
  if (!IsNoticeValid() || !_tallyEventCollection) return;
  _tallyEventCollection->TallyCollection(League()->GetCollectionPiece(),
                                         League()->GetCollectedPieces());
}

void SinglePlayerLeagueNotice::OnButtonPressed() {
  Ref<SinglePlayerLeagueEventManager> league = League();
  if (!league || !UIManager::Instance()->IsHUDClear()) return;
  bool isActive = league->IsEventActive();
  if (!isActive || (league->IsQualifiedForEvent() && league->HasClaimedQualificationReward()))
    return SinglePlayerLeaguePopupController::Open(isActive);
  SinglePlayerLeagueQualificationPopupController::Open();
}
