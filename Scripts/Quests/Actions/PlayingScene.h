#pragma once

#include "Engine/Graphs/Graph.h"

/// The scripted scene that has the map to itself: the player can do nothing else there.
namespace PlayingScene {

void Begin(const Ref<Graph>& scene);
/// Does nothing if another scene plays by now.
void End(const Ref<Graph>& scene);
bool IsOn();
/// Shows the map's display again, unless an open popup hides it.
void GiveDisplayBack();
/// Ends a scene that cannot go on. The player gets the map back, and the scene's quest stays open.
void GiveUp(const Ref<Graph>& scene);
/// Gives up the scene that plays. False if there is none.
bool GiveUp();
/// Gives up the scene that plays, if it is this one.
bool GiveUp(const std::string& sequence);

}  // namespace PlayingScene
