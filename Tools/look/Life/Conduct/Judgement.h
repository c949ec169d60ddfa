#pragma once

class SceneObject;

/// What the player concludes from the screen. `control` is the one that might be pressed.
namespace Judgement {

bool HasLives(const SceneObject& control);
bool CanPlay(const SceneObject& control);
bool HasNoLives(const SceneObject& control);
bool CanBuyQuest(const SceneObject& control);
/// Whether the player can pay for the next layer of the cake.
bool CanPayLayer(const SceneObject& control);
/// Whether the level is hard or was lost before, and the player owns the booster that the control
/// chooses.
bool NeedsBooster(const SceneObject& control);
/// Whether few pieces of the level are missing.
bool IsAllButWon();
/// Whether the level is all but won, and the player can pay for more moves.
bool IsWorthMoreMoves(const SceneObject& control);
/// Whether this is a prize of the season pass that the player can claim.
bool IsClaimable(const SceneObject& control);
/// Whether the other account has come at least as far.
bool IsNoStepBack(const SceneObject& control);
bool HasNoTeam(const SceneObject& control);
/// Whether the mail brings no life, or the player has room for one.
bool HasRoomForMail(const SceneObject& control);
bool HasNewMail(const SceneObject& control);

}  // namespace Judgement
