// The card of the Bake-Off in the events hub.

#include "Engine/Interface/Layout.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeaguePopupController.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueQualificationPopupController.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/FamilyCard.h"
#include "Scripts/LiveEvents/Leagues/LeagueProgressBar.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

constexpr std::size_t UsersToShowOnCard = 5;

/// The best rows. The player's is the last one if not among them.
std::vector<CommonLeagueLeaderboardEntry> RowsOfCard(const CommonLeaderboard& league) {
  std::vector<CommonLeagueLeaderboardEntry> rows = league.LeagueData()->Leaderboard;
  rows.resize(std::min(rows.size(), UsersToShowOnCard));
  const CommonLeagueLeaderboardEntry* own = league.LocalUserData();
  bool isShown = !own || std::ranges::count(rows, own->UserId, &LeaderboardEntry::UserId) > 0;
  if (!isShown) rows.back() = *own;
  return rows;
}

template <class Row>
void AddRow(const Ref<SceneObject>& list, const CommonLeagueLeaderboardEntry& entry,
            const std::string& collectionPiece) {
  UIManager::Instance()->QueueComponent<Row>(list, [=](Ref<Row> row) {
    if (row) row->Init(entry, collectionPiece, true);
  });
}

void ShowRows(const Ref<SceneObject>& place, const SinglePlayerLeagueEventManager& league) {
  if (!place || !league.LeagueData()) return;
  Ref<SceneObject> list = Templates::Make("LeagueCardRows", place);
  auto rows = RowsOfCard(league);
  // The card grows with the rows.
  constexpr float RowHeight = 90, Margin = 10;
  float height = RowHeight * static_cast<float>(rows.size()) * list->LocalScale().y + Margin;
  if (Ref<LayoutElement> room = place->Get<LayoutElement>()) room->SetPreferred({-1, height});
  for (const CommonLeagueLeaderboardEntry& entry : rows) {
    bool isPlayer = entry.UserId == AuthManager::Instance().UserId();
    (isPlayer
         ? AddRow<SinglePlayerLocalRankComponentController>
         : AddRow<SinglePlayerRankComponentController>)(list, entry, league.GetCollectionPiece());
  }
}

}  // namespace

std::shared_ptr<BaseEventCardData> SinglePlayerLeagueEventManager::GetCardInfo() const {
  if (!CurrentEvent()) return nullptr;
  auto card = CardOf(*this, "Msg_Single_Player_League_Card");
  auto league = PlayerEventManager::Get<SinglePlayerLeagueEventManager>();
  if (IsQualifiedForEvent() && HasClaimedQualificationReward()) {
    card->ButtonAction = [] { SinglePlayerLeaguePopupController::Open(true); };
    card->BottomComponentGenerator = [league](const Ref<SceneObject>& place) {
      league->GetLeaderboard([league, place] { ShowRows(place, *league); });
    };
  } else {
    card->ButtonAction = SinglePlayerLeagueQualificationPopupController::Open;
    card->BottomComponentGenerator = [league](const Ref<SceneObject>& place) {
      UIManager::Instance()->AddComponent<LeagueProgressBar>(place, [league](auto bar) {
        if (bar) bar->Init(*league, league->GetCollectionPiece());
      });
    };
  }
  return card;
}
