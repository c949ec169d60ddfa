#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/CupcakeRun/EndOfContentLeaguePopup.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/FamilyNotice.h"
#include "Scripts/LiveEvents/Hub/TallyingEventCollection.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

constexpr const char* TROPHY = "CUPCAKERUN_TROPHY";

/// The notice that leads to the Cupcake Run's leaderboard. Shows the time left.
class EndOFContentNotice : public FamilyNotice {
  FIELDS(FamilyNotice, _tally)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed() {
    if (UIManager::Instance()->IsHUDClear()) EndOfContentLeaguePopupController::Open();
  }

 protected:
  Ref<EventFamily> Family() const override { return League(); }
  bool IsNoticeValid() const override { return League() && League()->CurrentEvent(); }

  void OnActivated() override {
    FamilyNotice::OnActivated();
    Events::AddListenerWhileActive(this, &EndOFContentNotice::OnEventUpdate);
    Events::AddListenerWhileActive(this, &EndOFContentNotice::OnTally);
  }

 private:
  static Ref<LeagueEventManager> League() { return PlayerEventManager::Get<LeagueEventManager>(); }
  void OnEventUpdate(const LeagueEventUpdate&) {
    if (!League()->IsEventActive()) return;
    StopTimer();
    StartTimer();
  }
  void OnTally(const TallyCollection&) {
    _tally->TallyCollection(TROPHY, League()->TakeTrophiesToTally());
  }

  Ref<TallyingEventCollection> _tally;
};
REGISTER(EndOFContentNotice)

}  // namespace
