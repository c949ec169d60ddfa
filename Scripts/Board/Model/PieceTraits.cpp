#include "Scripts/Board/Model/PieceTraits.h"

#include <algorithm>
#include <array>

namespace {

using enum PieceTraits::Family;
using enum PieceTraits::Footprint;
using enum PieceTraits::HitByNeighbours;

/// A kind without a row is a special piece on one cell that ignores its neighbours.
constexpr PieceTraits Rows[] = {
    {BoardPieceType::Gem, Plain, OneCell, Never},
    {BoardPieceType::HMatchFour, Bonus, OneCell, Never},
    {BoardPieceType::VMatchFour, Bonus, OneCell, Never},
    {BoardPieceType::MatchL, Bonus, OneCell, Never},
    {BoardPieceType::MatchFive, Bonus, OneCell, Never},
    {BoardPieceType::MatchSix, Bonus, OneCell, Never},
    {BoardPieceType::BonusCombo, Combo, OneCell, Never},
    {BoardPieceType::MultiLayeredBlocker, Special, OneCell, AnyColor},
    {BoardPieceType::ColorMatchable, Special, OneCell, OwnColor},
    {BoardPieceType::TwoByTwoImmovable, Special, TwoByTwo, AnyColor},
    {BoardPieceType::ColorWheel, Special, OneCell, OwnColor},
    {BoardPieceType::ObjectCreator, Special, OneCell, AnyColor},
    {BoardPieceType::ColorChangingBlocker, ColorChanger, OneCell, Never},
    {BoardPieceType::FilmCanisterBlocker, Special, OneCell, AnyColor},
    {BoardPieceType::DualColorMovable, Special, OneCell, OwnColor},
    {BoardPieceType::LighthouseBlocker, Special, OneCell, AnyColor},
    {BoardPieceType::PlusMovesBlocker, Special, OneCell, AnyColor},
    {BoardPieceType::InfiniteBlocker, Special, OneCell, AnyColor},
    {BoardPieceType::Spreader, Special, OneCell, AnyColor},
    {BoardPieceType::ChocolateFountain, Special, TwoByTwo, AnyColor},
    {BoardPieceType::ChocolateBlocker, Special, OneCell, AnyColor},
    {BoardPieceType::MultiHit, Special, OneCell, AnyColor},
    {BoardPieceType::TwoSlotImmovable, Special, TwoCells, AnyColor},
    {BoardPieceType::Retracting, Special, Line, AnyColor},
    {BoardPieceType::TwoSlotColorImprintMovable, Special, TwoCells, OwnColor},
    {BoardPieceType::OnOffImmovable, Special, OneCell, AnyColor},
    {BoardPieceType::TwoByTwoObjectCreator, Special, TwoByTwo, AnyColor},
    {BoardPieceType::TwoByTwoFragmentBlocker, Special, TwoByTwo, AnyColor},
    {BoardPieceType::TwoSlotFragmentBlocker, Special, TwoCells, AnyColor},
    {BoardPieceType::OneByOneFragmentBlocker, Special, OneCell, AnyColor},
    {BoardPieceType::TwoByTwoCollectibleCreator, Special, TwoByTwo, AnyColor},
    {BoardPieceType::ObjectiveSeekerCreator, Special, OneCell, AnyColor},
    {BoardPieceType::ColorImprintMovable, Special, OneCell, OwnColor},
    {BoardPieceType::MovableCreator, Special, OneCell, AnyColor},
    {BoardPieceType::MovableCreatorCreatedPiece, Special, OneCell, AnyColor},
    {BoardPieceType::ChainBlocker, Special, OneCell, AnyColor},
    {BoardPieceType::MovableColorConverter, Special, OneCell, AnyColor},
    {BoardPieceType::TwoByTwoColorWheel, Special, TwoByTwo, OwnColor},
    {BoardPieceType::TwoSlotGemCreator, Special, TwoCells, AnyColor},
    {BoardPieceType::QuadBlocker, Special, TwoByTwo, AnyColor},
    {BoardPieceType::ColorChangingImmovable, Special, OneCell, OwnColor},
    {BoardPieceType::ImmovableMovable, Special, OneCell, AnyColor},
    {BoardPieceType::PassThroughBlocker, Special, OneCell, AnyColor},
    {BoardPieceType::TwoByTwoShowcaseBlocker, Special, TwoByTwo, AnyColor},
    {BoardPieceType::FrostImmovable, Special, OneCell, AnyColor},
    {BoardPieceType::TwoSlotColorChangerCreator, Special, TwoCells, AnyColor},
    {BoardPieceType::TwoByTwoReverseBlocker, Special, TwoByTwo, Never},
    {BoardPieceType::ReverseBlockerKey, Special, OneCell, AnyColor},
    {BoardPieceType::BonusMovable, Special, OneCell, AnyColor},
    {BoardPieceType::TwoByTwoColorImmovable, Special, TwoByTwo, OwnColor},
    {BoardPieceType::BreakerOnlyImmovable, Special, OneCell, AnyColor},
};

constexpr auto ByKind = [] {
  constexpr BoardPieceType last = std::ranges::max(Rows, {}, &PieceTraits::kind).kind;
  std::array<PieceTraits, static_cast<std::size_t>(last) + 1> byKind;
  for (const PieceTraits& row : Rows) byKind[static_cast<std::size_t>(row.kind)] = row;
  return byKind;
}();

}  // namespace

PieceTraits PieceTraits::Of(BoardPieceType kind) {
  auto index = static_cast<std::size_t>(kind);
  PieceTraits traits = index < ByKind.size() ? ByKind[index] : PieceTraits();
  traits.kind = kind;
  return traits;
}
