/*
 * Translates between piece tokens and piece records, with the rows of Kinds() as the grammar for
 * both directions. Reading finds the row by its name, fills a record with that row's usual values
 * and lets the rest of the token override them. Writing finds the row from the record and puts the
 * parts out in the order in which the reader takes them. A new part of a token therefore has to be
 * added to TokenReader and to Write alike.
 */
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"

#include <algorithm>
#include <memory>
#include <stdexcept>

#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/PieceUtils.h"

namespace {

// In the order of their enumerations.
constexpr std::string_view ColorLetters = "?BRYOGP";
constexpr std::string_view DirectionLetters = "rdlu";

/// The record of a kind if its token says nothing more.
BoardPieceInfo Usual(const PlacedKind& kind) {
  using enum BoardPieceColor;
  // Both kinds are rainbow in their main colour, even though MatchSix has no colour flag. For
  // MatchFive, a letter in the token goes to the secondary colour instead.
  bool isRainbow = kind.type == BoardPieceType::MatchFive || kind.type == BoardPieceType::MatchSix;
  bool isColored = kind.Has(PlacedKind::OneColor | PlacedKind::TwoColors);
  return {.Layer = kind.layers.usual,
          .Type = kind.type,
          .Color = isRainbow   ? Rainbow
                   : isColored ? RandomColor
                               : NoColor,
          .IsMatchable = kind.Has(PlacedKind::Matches),
          .IsMovable = kind.Has(PlacedKind::Falls),
          .PieceDirection =
              kind.Has(PlacedKind::Hangs) ? BoardPieceDirection::Down : BoardPieceDirection::Right};
}

/// Reads a token from the left.
class TokenReader {
 public:
  // _token stays whole for the error message, while _rest shrinks as parts are taken.
  explicit TokenReader(std::string_view token) : _token(token), _rest(token) {}

  BoardPieceInfo WholePiece() {
    BoardPieceInfo piece = Piece();
    // Text left over means the token did not fit its kind, as the "x" in "Bx".
    if (!_rest.empty()) Refuse();
    return piece;
  }

 private:
  // The parts come in a fixed order: name, layer, colours, direction, held pieces. "jar3B:d" gives
  // layer 3, the colour at index 1 of ColorLetters and the direction at index 1 of
  // DirectionLetters. Held pieces come back here through Held and read on from the same _rest.
  BoardPieceInfo Piece() {
    std::size_t before = _rest.size();
    const PlacedKind& kind = Name();
    BoardPieceInfo piece = Usual(kind);
    // A plain piece has no name and so takes no number; "2" alone is refused below.
    if (!kind.token.empty()) TakeNumber(piece.Layer);
    if (kind.Has(PlacedKind::OneColor | PlacedKind::TwoColors)) {
      bool isRainbow = piece.Color == BoardPieceColor::Rainbow;
      TakeLetter(ColorLetters, isRainbow ? piece.SecondaryColor : piece.Color);
    }
    if (kind.Has(PlacedKind::TwoColors)) TakeLetter(ColorLetters, piece.SecondaryColor);
    // The empty name fits any text and the colour letter is optional, so without this test an
    // empty or unknown token would pass as a plain piece of random colour.
    if (_rest.size() == before) Refuse();
    // The direction is optional, but a colon commits the token to one: "butter" keeps the usual
    // direction and "butter:" is refused.
    if (kind.Has(PlacedKind::Turns) && Take(':') &&
        !TakeLetter(DirectionLetters, piece.PieceDirection))
      Refuse();
    if (kind.Has(PlacedKind::HoldsOne) && Take('(')) piece.PieceToCreate = Held(')');
    // A braced list is evaluated from left to right, so the four calls take their text in order,
    // as in "case(B,R,.,G)".
    if (kind.Has(PlacedKind::HoldsFour) && Take('('))
      piece.StoredPieces = {Held(','), Held(','), Held(','), Held(')')};
    return piece;
  }

  /// Takes the longest name that fits; plain pieces have none.
  const PlacedKind& Name() {
    // A row that does not fit scores -1 and the empty name scores 0, so some row is always found.
    // The longest name wins: "*6" is not read as "*", nor "jawmaker" as "jaw".
    const PlacedKind& kind = *std::ranges::max_element(PieceTokens::Kinds(), {}, [&](auto& row) {
      return _rest.starts_with(row.token) ? std::ssize(row.token) : -1;
    });
    _rest.remove_prefix(kind.token.size());
    return kind;
  }

  // A "." stands for an empty place and gives null. The end sign is required, so a missing bracket
  // or comma is refused.
  BoardPieceInfo::Inner Held(char end) {
    auto held = Take('.') ? nullptr : std::make_shared<const BoardPieceInfo>(Piece());
    if (!Take(end)) Refuse();
    return held;
  }

  bool Take(char sign) {
    if (!_rest.starts_with(sign)) return false;
    _rest.remove_prefix(1);
    return true;
  }

  void TakeNumber(int& number) {
    std::string_view digits = _rest.substr(0, _rest.find_first_not_of("0123456789"));
    if (ParseNumber(digits, number)) _rest.remove_prefix(digits.size());
  }

  template <class Enum>
  bool TakeLetter(std::string_view letters, Enum& value) {
    // The empty check guards _rest[0]. If no letter fits, the value stays as it was and nothing is
    // taken.
    std::size_t index = _rest.empty() ? letters.npos : letters.find(_rest[0]);
    if (index == letters.npos) return false;
    value = static_cast<Enum>(index);
    return Take(_rest[0]);
  }

  [[noreturn]] void Refuse() const {
    throw std::invalid_argument(Format("No such token: {0}", _token));
  }

  std::string_view _token, _rest;
};

// The reverse of TakeLetter; a value beyond the listed letters gives no text.
template <class Enum>
std::string_view LetterOf(std::string_view letters, Enum value) {
  auto index = static_cast<std::size_t>(value);
  return index < letters.size() ? letters.substr(index, 1) : "";
}

std::string WriteHeld(const BoardPieceInfo& piece, const PlacedKind& kind) {
  std::vector<BoardPieceInfo::Inner> held;
  if (kind.Has(PlacedKind::HoldsOne) && piece.PieceToCreate) held = {piece.PieceToCreate};
  if (kind.Has(PlacedKind::HoldsFour)) held = piece.StoredPieces;
  std::string text;
  // The first piece opens the bracket and later ones add a comma. With nothing held, no brackets
  // are written.
  for (const auto& inner : held)
    text += (text.empty() ? "(" : ",") + (inner ? PieceTokens::Write(*inner) : ".");
  return text.empty() ? text : text + ")";
}

}  // namespace

// Kinds can share a type, as "k" and "m" do, and the subtype then tells them apart. The first row
// of the type is the fallback if no subtype agrees. The pointer leads into the static table and
// stays valid.
const PlacedKind* PieceTokens::KindOf(const BoardPieceInfo& piece) {
  const PlacedKind* found = nullptr;
  for (const PlacedKind& kind : Kinds()) {
    if (kind.type != piece.Type) continue;
    BoardPieceInfo usual = Usual(kind);
    // Where a kind allows several layers, the layer must not count as a difference; with a fixed
    // one, the usual value stays in the comparison.
    if (kind.layers.least != kind.layers.most) usual.Layer = piece.Layer;
    if (!found || usual.SubType() == piece.SubType()) found = &kind;
  }
  return found;
}

bool PieceTokens::IsOfKindThat(const BoardPieceInfo& piece, int hasAnyOf) {
  const PlacedKind* kind = KindOf(piece);
  return kind && kind->Has(hasAnyOf);
}

std::string PieceTokens::ContentIdOf(const BoardPieceInfo& piece) {
  const PlacedKind* kind = KindOf(piece);
  if (!kind) return {};
  // "m2" gives "2LAYERED_MOVABLE_BLOCKER"; templates without placeholders come out as they are.
  return Format(kind->contentId, piece.Layer, BoardPieceUtilities::GetColorID(piece.Color));
}

BoardPieceInfo PieceTokens::Read(std::string_view token) { return TokenReader(token).WholePiece(); }

std::string PieceTokens::Write(const BoardPieceInfo& piece) { return Write(piece, piece.Layer); }

// The kind is looked up with the layer of the record, and `layers` affects just the text, so a
// damaged piece keeps its name.
std::string PieceTokens::Write(const BoardPieceInfo& piece, int layers) {
  const PlacedKind* kind = KindOf(piece);
  if (!kind) return piece.Name();
  std::string token(kind->token);
  bool areLayersFixed = kind->layers.least == kind->layers.most;
  // A fixed layer is written only when it differs from the usual one: "souffle" with 2 left stays
  // "souffle", with 1 left it is "souffle1". Kinds with a range show it even at the usual value,
  // as in "k1".
  if (!token.empty() && (!areLayersFixed || layers != kind->layers.usual)) token += ToText(layers);
  if (kind->Has(PlacedKind::OneColor | PlacedKind::TwoColors)) {
    // MatchSix needs no mention, since it has no colour flag and does not get here.
    bool isRainbow = piece.Type == BoardPieceType::MatchFive;
    token += LetterOf(ColorLetters, isRainbow ? piece.SecondaryColor : piece.Color);
  }
  if (kind->Has(PlacedKind::TwoColors)) token += LetterOf(ColorLetters, piece.SecondaryColor);
  if (kind->Has(PlacedKind::Turns))
    token += Format(":{0}", LetterOf(DirectionLetters, piece.PieceDirection));
  return token + WriteHeld(piece, *kind);
}
