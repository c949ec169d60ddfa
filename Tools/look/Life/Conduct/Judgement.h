#pragma once

class SceneObject;

/// What the player makes of what the screen shows him. The control is the one that he thinks of
/// pressing.
namespace Judgement {

bool HasLives(const SceneObject& control);
bool CanPlay(const SceneObject& control);
bool HasNoLives(const SceneObject& control);
bool CanBuyQuest(const SceneObject& control);
/// Another layer of the cake.
bool CanPayLayer(const SceneObject& control);
/// The level is hard, or he has lost it, and he owns the booster that the control chooses.
bool NeedsBooster(const SceneObject& control);
/// Few pieces of the level are missing.
bool IsAllButWon();
/// The level is all but won, and he can pay for more moves.
bool IsWorthMoreMoves(const SceneObject& control);
/// A prize of the season pass that he may take.
bool IsClaimable(const SceneObject& control);
/// The other account has come as far as his.
bool IsNoStepBack(const SceneObject& control);
bool HasNoTeam(const SceneObject& control);
/// What it brings is no life, or he can take one.
bool HasRoomForMail(const SceneObject& control);
bool HasNewMail(const SceneObject& control);

}  // namespace Judgement
