// The Cupcake Run in the events hub.
#include "Scripts/LiveEvents/CupcakeRun/EndOfContentLeaguePopup.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/PlayerRankComponentController.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/FamilyCard.h"
#include "Scripts/UI/Framework/UIManager.h"

/// Shows only the player's own row.
void LeagueEventManager::SpawnCardComponent(const Ref<SceneObject>& root) const {
  const LeagueLeaderboardEntry* own = _data ? _data->OwnEntry() : nullptr;
  if (!own || !root) return;
  UIManager::Instance()->AddComponent<PlayerRankComponentController>(
      root, [own = *own](Ref<PlayerRankComponentController> row) {
        if (row) row->Init(own);
      });
}

std::shared_ptr<BaseEventCardData> LeagueEventManager::GetCardInfo() const {
  if (!CurrentEvent()) return nullptr;
  auto card = CardOf(*this, "Msg_Cupcake_Run_Card");
  card->ButtonAction = EndOfContentLeaguePopupController::Open;
  card->BottomComponentGenerator = [](const Ref<SceneObject>& root) {
    auto league = PlayerEventManager::Get<LeagueEventManager>();
    if (league->Data()) return league->SpawnCardComponent(root);
    league->GetLeaderboard([=] { league->SpawnCardComponent(root); });
  };
  return card;
}
