#pragma once

#include "Engine/Data/Class.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Leagues/LeaguePopup.h"

/// The popup of one league: says which manager, rows and update event `LeaguePopup` works with.
template <class TEventManager, class TLocalRankComponentController, class TRankComponentController,
          class TLeaderboardUpdateEvent>
class CommonLeaguePopupController : public LeaguePopup {
 protected:
  Ref<TEventManager> Manager() const { return PlayerEventManager::Get<TEventManager>(); }
  Ref<CommonLeaderboard> League() const override { return Manager(); }
  const Class& RowClass() const override { return Class::Of<TRankComponentController>(); }
  const Class& LocalRowClass() const override { return Class::Of<TLocalRankComponentController>(); }
  void FollowLeaderboard() override {
    Events::AddListener(this, &CommonLeaguePopupController::OnUpdate);
  }

 private:
  void OnUpdate(const TLeaderboardUpdateEvent&) { OnLeagueLeaderboardUpdated(); }
};
