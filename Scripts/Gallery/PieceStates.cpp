/*
 * Works out which looks a kind of piece can have, and makes a real piece for each. AllOf starts
 * from one usual record and varies its layers, past, direction and colour, one at a time.
 * MakePiece puts such a record on the board, takes the piece off again and replays its past
 * through PlayTurn, so that looks which only arise in play come from the piece's own reactions.
 */
#include "Scripts/Gallery/PieceStates.h"

#include <map>

#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Boxes/ReverseBlockerKey.h"
#include "Scripts/Board/Pieces/Boxes/TwoByTwoReverseBlocker.h"
#include "Scripts/Board/Pieces/Colors/GemCollector.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"

namespace {

/// Past turns of kinds that change in other ways than by losing a layer to each red group.
const std::map<std::string_view, std::vector<std::string>> Pasts = {
    {"dual", {"R", "G"}},
    {"wheel", {"R", "RYGO"}},
    {"bigwheel", {"R", "RRBYG", "RRBBYYG"}},
    {"jar", {"+", "++", "+++"}},
    {"light", {"R"}},
    {"onoff", {"."}},
    {"house", {"R", "RR"}},
    {"shake", {"B", "R", "Y", "O", "G", "P", "RR"}},
    {"scoop", {"B", "R", "Y", "O", "G", "P"}},
    {"quad", {"R", "RRRR", "RRRRRRR"}},
    {"box", {"+", "+++"}}};

// The table goes before the rule. Kinds with a range of layers get no past, because AllOf gives
// each number of layers its own record. For the rest, the red hits stop one short of the usual
// layers: 3 layers give "R" and "RR".
std::vector<std::string> PastsOf(const PlacedKind& kind) {
  if (Pasts.contains(kind.token)) return Pasts.at(kind.token);
  std::vector<std::string> pasts;
  if (kind.layers.least < kind.layers.most || kind.type == BoardPieceType::Collectible)
    return pasts;
  for (int hits = 1; hits < kind.layers.usual; ++hits) pasts.emplace_back(hits, 'R');
  return pasts;
}

BoardPieceInfo UsualRecordOf(const PlacedKind& kind) {
  using enum PlacedKind::Flag;
  // Kinds that hold something are read together with their contents and returned as read, without
  // the changes to layer and colour further down.
  if (kind.type == BoardPieceType::FrostBerry) return PieceTokens::Read("frost(berry)");
  if (kind.Has(HoldsOne)) return PieceTokens::Read(Format("{0}(oo)", kind.token));
  if (kind.Has(HoldsFour)) return PieceTokens::Read(Format("{0}(R,oo,m1,@)", kind.token));
  BoardPieceInfo record = PieceTokens::Read(kind.token.empty() ? "B" : kind.token);
  record.Layer = kind.layers.usual;
  // A random colour could differ at each showing. AllOf also counts on red here when it leaves red
  // out of the colours it adds.
  if (record.Color == BoardPieceColor::RandomColor) record.Color = BoardPieceColor::Red;
  if (kind.Has(TwoColors)) record.SecondaryColor = BoardPieceColor::Green;
  return record;
}

BoardPieceInfo InColor(BoardPieceInfo record, const PlacedKind& kind, int index, int colors) {
  // A rainbow piece keeps Rainbow as its first colour and varies the second. Kinds with two
  // colours take the next one as their second, wrapping round: index 5 of 6 is paired with index
  // 0.
  bool isRainbow = record.Color == BoardPieceColor::Rainbow;
  (isRainbow ? record.SecondaryColor : record.Color) = BoardPieceUtilities::ColorAtIndex(index);
  if (kind.Has(PlacedKind::TwoColors))
    record.SecondaryColor = BoardPieceUtilities::ColorAtIndex((index + 1) % colors);
  return record;
}

/// Hits the cells of a larger piece one after another, turn by turn.
void HitFromBeside(BoardBaseObject& piece, BoardPieceColor color, int turn) {
  // Kinds that react to a colour beside them are told the colour; others are hit on a cell. Turns
  // 0 to 3 go to (row, column), (row, column + 1), (row - 1, column) and (row - 1, column + 1),
  // and turn 4 is back at the first.
  if (BoardPieceUtilities::IsAffectedByColorAdjcentMatch(piece.Info.Type))
    piece.Matched(color, 0);
  else
    piece.Matched(piece.Info.Row - turn / 2 % 2, piece.Info.Column + turn % 2, 0, false, true);
}

void GiveToGather(BoardBaseObject& piece) {
  // One `+` stands for a whole group, so "+++" gives a jar 12 gems.
  constexpr int gemsOfAGroup = 4;
  if (auto* jar = piece.As<GemCollector>()) {
    for (int gem = 0; gem < gemsOfAGroup; ++gem)
      jar->CollectGem({.Name = "RED_PIECE", .Position = jar->Object()->Position()});
  } else if (auto* box = piece.As<TwoByTwoReverseBlocker>()) {
    // The key is a real piece made for this one gift. It has to exist until CollectKey has been
    // called, so it is destroyed last.
    Ref<BoardBaseObject> key =
        BoardManager::Instance()->CreatePiece(PieceTokens::Read("key"), true);
    key->Object()->SetPosition(box->Object()->Position());
    box->CollectKey(key->Get<ReverseBlockerKey>(), 0);
    key->DestroyPiece(0);
  }
}

void LetAMovePass(BoardBaseObject& piece) {
  BoardSessionManager& session = *BoardManager::Instance()->CurrentSession();
  // The count is lowered only during OnPostTurn, so the piece sees a move used up while the level
  // keeps its number.
  session.SetMoves(session.Moves() - 1);
  piece.OnPostTurn();
  session.SetMoves(session.Moves() + 1);
}

void PlayTurn(BoardBaseObject& piece, char letter, int turn) {
  if (letter == '+')
    GiveToGather(piece);
  else if (letter == '.')
    LetAMovePass(piece);
  else
    HitFromBeside(piece, PieceTokens::Read({&letter, 1}).Color, turn);
  // Ends the turn after each letter, so that two letters are two turns and not two hits in one.
  piece.OnMatchingTurnEnd();
}

}  // namespace

std::vector<PieceState> PieceState::AllOf(const PlacedKind& kind) {
  using enum PlacedKind::Flag;
  constexpr int mostLayers = 10, someIds = 2, colors = 6;
  const BoardPieceInfo usual = UsualRecordOf(kind);
  std::vector<PieceState> states;
  // Each call adds a fresh copy of the usual record. The reference holds only until the next call,
  // because the vector may move its elements as it grows.
  auto add = [&]() -> PieceState& { return states.emplace_back(usual); };

  // A kind with more than ten possible layers is cut down to the low numbers: a range of 1 to 40
  // shows 2 and 1.
  int most = kind.layers.most > mostLayers ? someIds : kind.layers.most;
  for (int layers = most; layers >= kind.layers.least; --layers) add().record.Layer = layers;
  for (const std::string& past : PastsOf(kind)) add().past = past;
  for (int way = 1; kind.Has(Turns) && way < 4; ++way)
    add().record.PieceDirection = static_cast<BoardPieceDirection>(way);
  if (!kind.Has(OneColor | TwoColors)) return states;

  // With several states so far, the kind has been seen in red, and only the other colours are
  // added: 3 states become 8. A single state would merely repeat the red one, so it is dropped and
  // all six colours are listed.
  bool isShownInRed = states.size() > 1;
  if (!isShownInRed) states.clear();
  for (int index = 0; index < colors; ++index) {
    if (!isShownInRed || BoardPieceUtilities::ColorAtIndex(index) != BoardPieceColor::Red)
      add().record = InColor(usual, kind, index, colors);
  }
  return states;
}

Ref<BoardBaseObject> PieceState::MakePiece() const {
  constexpr float turnSeconds = 0.15f;
  // A piece that will be hit must have been on its cells.
  Ref<BoardBaseObject> piece =
      BoardManager::Instance()->CreatePiece(PlacedAt(record, 1, 1), past.empty());
  if (!piece) return nullptr;
  // All states are placed on the same cell, so each piece has to leave before the next one comes.
  piece->RemoveFromBoard();
  for (int turn = 0; turn < std::ssize(past); ++turn) {
    // The first turn waits 0.15 seconds and the others follow at that distance; the seven letters
    // of the table's longest pasts end after 1.05, well within LongestPast. The letter is copied
    // because this state may be gone by then.
    piece->DelayCall([piece, letter = past[turn], turn] { PlayTurn(*piece, letter, turn); },
                     turnSeconds * static_cast<float>(turn + 1));
  }
  return piece;
}
