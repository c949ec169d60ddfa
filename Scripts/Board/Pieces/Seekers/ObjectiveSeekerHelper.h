#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Board/Model/UniqueList.h"

class Board;
class BoardManager;

/// Sends the seekers that a turn has released to the cells where a hit helps most.
namespace ObjectiveSeekerHelper {

bool ObjectiveSeekersExist(const BoardManager& manager);
/// Sends wave after wave, because a seeker may break another egg. Ends when all hits are resolved.
Task<> CreateObjectiveSeekers(Ref<BoardManager> manager);

/// Draws from the level's stream. If there are too few pieces, adds any visible cells.
Slots GetObjectiveSeekerTargets(const Board& board, int seekerCount);
/// One for each piece, but all cells of a piece that counts their hits apart.
Slots GetAllMatchingPieceSlots(const Board& board);
/// Whether a hit on this cell would be lost or do harm.
bool IsIgnoredPieceForObjectiveSeeker(BoardBaseObject& piece, int row, int column);
/// Whether the piece is wanted, holds up a wanted collectible, or covers something wanted.
bool IsFirstPriorityForObjectiveSeeker(const Board& board, const BoardBaseObject& piece);
/// Whether the piece creates something wanted.
bool IsSecondPriorityForObjectiveSeeker(BoardBaseObject& piece);
bool IsPieceUnderCollectibleObjective(const Board& board, const BoardBaseObject& piece);

}  // namespace ObjectiveSeekerHelper
