#include "Backend/LocalBackend.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeaguePopupController.h"
#include "Scripts/LiveEvents/Framework/BonusObjectives.h"
#include "Scripts/LiveEvents/Leagues/SinglePlayerLeagueProgressionPopupController.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

namespace {

Ref<SinglePlayerLeagueEventManager> League() {
  auto league = PlayerEventManager::Get<SinglePlayerLeagueEventManager>();
  if (!league || !league->CurrentEventData()) throw std::runtime_error("No bake-off is running");
  return league;
}

void Collect(Visit&, Arguments words) {
  std::string piece = League()->GetCollectionPiece();
  BoardPieceType bonus = BoardPieceType::HMatchFour;
  if (piece == BonusObjectives::NameOf(BoardPieceType::MatchL)) bonus = BoardPieceType::MatchL;
  if (piece == BonusObjectives::NameOf(BoardPieceType::MatchFive))
    bonus = BoardPieceType::MatchFive;
  for (int i = 0; i < words[0].Whole(); ++i) {
    if (BonusObjectives::IsBonus(piece))
      Events::Raise(LevelEvent::OfPlacedBonus(bonus));
    else
      Events::Raise(CollectEvent{.Name = piece});
  }
}

void SetScore(Visit&, Arguments words) {
  League()->CurrentEventData()->progress[League()->GetCollectionPiece()] = words[0].Whole();
  ThePlayer().DataSync();
}

void SetTier(Visit&, Arguments words) {
  LocalBackend::Instance().Tables().Run("INSERT OR REPLACE INTO league_tiers VALUES (?, ?)",
                                        {AuthManager::Instance().UserId(), words[0].Whole()});
}

const Words leagueWords(
    "The leagues",
    {
        {"collect PIECES", "of those that the running bake-off counts, in a level", Collect},
        {"bake-off score POINTS", "the player's, for who is in the league", SetScore},
        {"league tier NUMBER", "the player's at the back end, from 0", SetTier},
        {"tell tiers LAST NEXT", "the player goes from one to the other",
         [](Visit& v, Arguments a) {
           Open<SinglePlayerLeagueProgressionPopupController>(v)->Init(a[1].Whole(), a[0].Whole());
         }},
    });

}  // namespace
