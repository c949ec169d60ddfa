#pragma once

class SceneObject;

/// What the player concludes from the screen. `control` is the one that may be pressed.
namespace Judgement {

bool HasLives(const SceneObject& control);
bool CanPlay(const SceneObject& control);
bool HasNoLives(const SceneObject& control);
bool CanBuyQuest(const SceneObject& control);
bool CanPayLayer(const SceneObject& control);
/// The level is hard or was lost before, and the player owns this booster.
bool NeedsBooster(const SceneObject& control);
/// Few pieces of the level are missing.
bool IsAllButWon();
/// The level is all but won, and the player can pay for more moves.
bool IsWorthMoreMoves(const SceneObject& control);
/// For a prize of the season pass.
bool IsClaimable(const SceneObject& control);
/// The other account has come at least as far.
bool IsNoStepBack(const SceneObject& control);
bool HasNoTeam(const SceneObject& control);
/// The mail brings no life, or the player has room for one.
bool HasRoomForMail(const SceneObject& control);
bool HasNewMail(const SceneObject& control);

}  // namespace Judgement
