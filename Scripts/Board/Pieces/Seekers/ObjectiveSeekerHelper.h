#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Board/Model/UniqueList.h"

class Board;
class BoardManager;

/// Sends the seekers that a turn has released to the cells where a hit helps most.
namespace ObjectiveSeekerHelper {

bool ObjectiveSeekersExist(const BoardManager& manager);
/// Wave after wave, for a seeker may break another egg; ends when the last one's hits have.
Task<> CreateObjectiveSeekers(Ref<BoardManager> manager);

/// Draws from the board session's stream. Where pieces are too few, any visible cells fill up.
Slots GetObjectiveSeekerTargets(const Board& board, int seekerCount);
/// One for each piece; all its cells where it counts their hits apart.
Slots GetAllMatchingPieceSlots(const Board& board);
/// A hit on this cell would be lost, or would do harm.
bool IsIgnoredPieceForObjectiveSeeker(BoardBaseObject& piece, int row, int column);
/// It is wanted itself, holds up a wanted collectible, or covers something wanted.
bool IsFirstPriorityForObjectiveSeeker(const Board& board, const BoardBaseObject& piece);
/// It creates something wanted.
bool IsSecondPriorityForObjectiveSeeker(BoardBaseObject& piece);
bool IsPieceUnderCollectibleObjective(const Board& board, const BoardBaseObject& piece);

}  // namespace ObjectiveSeekerHelper
