#pragma once

#include "Engine/Data/Enum.h"

// The kinds of pieces and levels. Level files store the numbers, so these never change.

/// `Gem` is the plain piece; `HMatchFour` and `VMatchFour` are the rockets, `MatchL` is the bomb
/// and `MatchFive` the colour bonus.
ENUM(BoardPieceType, Gem = 0, HMatchFour, VMatchFour, MatchL, MatchFive, MatchSix, BonusCombo,
     MultiLayeredBlocker, MLayeredBehindBoardBlocker, Collectible, ColorMatchable = 10,
     TwoByTwoImmovable, ColorWheel, ObjectCreator, Cage, ColorChangingBlocker, FilmCanisterBlocker,
     DualColorMovable, LighthouseBlocker, Swapper, BonusCreator = 20, BaseBlocker, PlusMovesBlocker,
     InfiniteBlocker, Spreader, SpreaderBase, ChocolateFountain, ChocolateBlocker, MultiHit,
     TwoSlotImmovable, Retracting = 30, TwoSlotColorImprintMovable, OnOffImmovable,
     TwoByTwoObjectCreator, TwoByTwoFragmentBlocker, TwoSlotFragmentBlocker,
     OneByOneFragmentBlocker, TwoByTwoCollectibleCreator, ObjectiveSeekerCreator,
     ColorImprintMovable, MovableCreator = 40, MovableCreatorCreatedPiece, GemCollector,
     ChainBlocker, MovableColorConverter, TwoByTwoColorWheel, TwoSlotGemCreator, QuadBlocker,
     ColorChangingImmovable, ImmovableMovable, PassThroughBlocker = 50, TwoByTwoShowcaseBlocker,
     FrostImmovable, FrostBerry, TwoSlotColorChangerCreator, TwoByTwoReverseBlocker,
     ReverseBlockerKey, BonusMovable, TwoByTwoColorImmovable, BreakerOnlyImmovable, Booster = 1000)

/// `RandomColor` is drawn when the piece is made; a `Rainbow` piece has its real colour in
/// `SecondaryColor`.
ENUM(BoardPieceColor, RandomColor, Blue, Red, Yellow, Orange, Green, Purple, Rainbow, NoColor)

/// Distinguishes the looks of one kind. Derived from a piece's record, never stored.
ENUM(BoardPieceSubType, None, MLayeredImmovableBlocker, OneLayeredNonMatchableMovable,
     TwoLayeredNonMatchableMovable, ClimbingCollectible, ColossalCollectible, ColorMovable,
     ColorImmovable, FiveColorWheel, SixColorWheel)

/// The direction from a long piece's anchor to its other cells.
ENUM(BoardPieceDirection, Right, Down, Left, Up)

/// What a level asks of the player.
ENUM(GameMode, None, Generic, Collection, ClearBehindBoard, Invasion)

/// `BASE` is the level as designed and as played. The others are easier.
ENUM(LevelVariant, BASE, EASIEST, EASY)

ENUM(DifficultyVariations, UNASSIGNED, EASY, MEDIUM1, MEDIUM2, HARD, EXTREME)
