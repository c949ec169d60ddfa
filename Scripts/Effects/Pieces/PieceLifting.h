#pragma once

// Lifts a piece out of the board's plane for a moment.

#include "Engine/Scene/SceneObject.h"

class BoardBaseObject;

enum class PieceHeight { AmongPieces, OverPieces, OverInterface };

/// A lifted piece is seen beyond the board's edge and takes no taps. It is put down at the latest
/// when it goes back to its pool.
void Lift(const Ref<BoardBaseObject>& piece, PieceHeight height);
void PutDown(const Ref<BoardBaseObject>& piece);
/// Sets only whether the piece is cut off at the board's edge and at portals.
void SetMasked(const Ref<BoardBaseObject>& piece, bool masked);
