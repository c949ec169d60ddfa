/*
 * Plays a level over and over on a headless board and turns the records into figures. If the order
 * asks for it, plays with moves to spare come first; each shows how few moves would have done, and
 * the number of moves can be picked from that. Both players then play with the resulting number.
 * Each play starts the board anew with its own seed and a new player, while `_level` carries the
 * number of moves from one step to the next.
 */
#include "Scripts/LevelEditor/Players/LevelMeasurer.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "Engine/Core/Format.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/LevelEditor/HeadlessBoard.h"

namespace {

// The plays that choose the moves and those that give the figures share no seeds while a run stays
// within a million plays.
constexpr int FirstSeedOfFigures = 1, FirstSeedOfSearch = 1'000'001;
/// Moves beyond the allowed ones, so that the designer learns how many a level would need.
constexpr int SpareMoves = 10;
/// Spawned plus-moves blockers may keep a play going for ever.
constexpr int MostMovesOfAPlay = 500;
/// Easy levels are lost too seldom to wait for all ordered losses.
constexpr int MostPlaysForLosses = 1000;

std::vector<float> WinsByMoves(const std::vector<PlayRecord>& plays, int mostMoves) {
  std::vector<float> wins(mostMoves + 1);
  for (const PlayRecord& play : plays) {
    // A win that needed 18 moves counts for 18, 19 and so on up to `mostMoves`, so the shares
    // never fall as moves rise.
    for (int moves = play.movesNeeded; play.won && moves <= mostMoves; ++moves) ++wins[moves];
  }
  for (float& share : wins) share /= plays.size();
  return wins;
}

}  // namespace

LevelMeasurer::LevelMeasurer(HeadlessBoard& board, LevelProfile level)
    : _board(board), _level(std::move(level)), _designedMoves(_level.SingleLevelData.Moves) {
  _board.Hurry();
  Events::AddListener(this, &LevelMeasurer::OnLevelEvent);
}

// The listener was registered with this object's address, so it must go before the object does.
LevelMeasurer::~LevelMeasurer() { Events::RemoveListener(this, &LevelMeasurer::OnLevelEvent); }

LevelFigures LevelMeasurer::Measure(const Order& order) {
  LevelFigures figures{.moves = _designedMoves,
                       .goals = _level.SingleLevelData.GetTotalTargets().Total()};
  if (order.wantedWins || order.losses > 0) MeasureByMoves(order, figures);
  // `MeasureByMoves` leaves its spare moves in `_level`. They are replaced before the figures are
  // taken, and later calls of `Play` keep this number.
  _level.SingleLevelData.Moves = figures.moves;
  figures.careful =
      PlayerFigures::Of(PlayMany(PlayerKind::Careful, FirstSeedOfFigures, order.plays));
  figures.careless =
      PlayerFigures::Of(PlayMany(PlayerKind::Careless, FirstSeedOfFigures, order.carelessPlays));
  return figures;
}

/// Plays with moves to spare, which show how each play would have ended with fewer.
void LevelMeasurer::MeasureByMoves(const Order& order, LevelFigures& figures) {
  int plenty = std::max(order.mostMoves, _designedMoves) + SpareMoves;
  // One step is enough, as it turns odd into even: with on/off blockers, 24 designed moves and a
  // limit of 35, 45 becomes 46.
  if (!Suits(plenty)) ++plenty;
  _level.SingleLevelData.Moves = plenty;
  std::vector<PlayRecord> plays = PlayMany(PlayerKind::Careful, FirstSeedOfSearch, order.plays);
  figures.winsByMoves = WinsByMoves(plays, plenty);
  if (order.wantedWins) figures.moves = MovesFor(figures.winsByMoves, order);

  auto isLost = [&](const PlayRecord& play) {
    return !play.won || play.movesNeeded > figures.moves;
  };
  auto losses = std::ranges::count_if(plays, isLost);
  while (losses < order.losses && std::ssize(plays) < MostPlaysForLosses) {
    // Goes on after the seeds that `PlayMany` used, so no play is counted twice.
    int seed = FirstSeedOfSearch + static_cast<int>(plays.size());
    losses += isLost(plays.emplace_back(Play(PlayerKind::Careful, seed)));
  }
  // The shares now include the added plays, but the moves stay as the first batch chose them.
  figures.winsByMoves = WinsByMoves(plays, plenty);
}

/// The fewest moves whose share of wins is nearest to the wanted one.
int LevelMeasurer::MovesFor(const std::vector<float>& winsByMoves, const Order& order) const {
  std::optional<int> best;
  auto miss = [&](int moves) { return std::abs(winsByMoves[moves] - *order.wantedWins); };
  for (int moves = order.leastMoves; moves <= order.mostMoves; ++moves) {
    // Ties keep the fewer moves, except at a share of 0, where the later number wins. With 0.1
    // wanted and shares of 0, 0 and 0.3, the second is chosen.
    if (Suits(moves) && (!best || miss(moves) < miss(*best) || winsByMoves[moves] == 0))
      best = moves;
  }
  return best.value_or(_designedMoves);
}

/// On/off blockers begin open if the number of moves is odd, so levels with them keep it odd or
/// even.
bool LevelMeasurer::Suits(int moves) const {
  auto pieces = _level.SingleLevelData.FirstBoard().BoardPieces.All();
  return moves % 2 == _designedMoves % 2 || std::ranges::none_of(pieces, [](const auto& piece) {
           return piece.Type == BoardPieceType::OnOffImmovable;
         });
}

std::vector<PlayRecord> LevelMeasurer::PlayMany(PlayerKind kind, int firstSeed, int plays) {
  std::vector<PlayRecord> records;
  for (int seed = firstSeed; seed < firstSeed + plays; ++seed) records.push_back(Play(kind, seed));
  return records;
}

PlayRecord LevelMeasurer::Play(PlayerKind kind, int seed) {
  try {
    return PlayOut(*BoardPlayer::Create(kind, seed), seed);
  } catch (const std::runtime_error& error) {
    throw std::runtime_error(Format("{0} (player {1}, seed {2}, {3} moves)", error.what(),
                                    ToText(kind), seed, _level.SingleLevelData.Moves));
  }
}

PlayRecord LevelMeasurer::PlayOut(BoardPlayer& player, int seed) {
  _shuffles = 0;
  _board.Start(_level, seed);
  int moves = _level.SingleLevelData.Moves;
  PlayRecord play{.seed = seed, .goalsAtStart = _level.SingleLevelData.GetTotalTargets().Total()};
  play.goalsByMovesLeft.assign(moves + 1, play.goalsAtStart);

  Ref<BoardSessionManager> session = _board.Manager()->CurrentSession();
  while (_board.GetStatus() == HeadlessBoard::Status::Playing) {
    if (session->MovesMade() == MostMovesOfAPlay) throw std::runtime_error("The play never ends");
    // With 20 moves in the level and 17 left before a tap, at least 4 are needed. Moves gained in
    // play make the term smaller, and the maximum then keeps the earlier need.
    play.movesNeeded = std::max(play.movesNeeded, moves - session->Moves() + 1);
    _board.PlayMove(player);
    // After a gain the count may exceed the level's moves, for which the curve has no entry.
    if (session->Moves() < moves)
      play.goalsByMovesLeft[session->Moves()] = session->TotalTargets().Total();
  }
  if (_board.GetStatus() == HeadlessBoard::Status::Failed)
    throw std::runtime_error("The level has failed");

  play.won = _board.GetStatus() == HeadlessBoard::Status::Won;
  play.movesLeft = session->Moves();
  play.goalsLeft = session->TotalTargets().Total();
  play.shuffles = _shuffles;
  // A play that ends with 4 moves left fills entries 0 to 4 with its final goals. The cap spares
  // the last entry, which holds the goals at the start.
  std::fill_n(play.goalsByMovesLeft.begin(), std::min(play.movesLeft + 1, moves), play.goalsLeft);
  return play;
}

void LevelMeasurer::OnLevelEvent(const LevelEvent& event) {
  _shuffles += event.Type == LevelEvent::EventType::Shuffle;
}
