#pragma once

#include "Engine/Graphs/Graph.h"

/// The scripted scene that has the map to itself: nobody can do anything else there until it ends.
namespace PlayingScene {

void Begin(const Ref<Graph>& scene);
void End();
bool IsOn();
/// Ends one that cannot go on. The map is the player's again, and a quest stays open.
void GiveUp(const Ref<Graph>& scene);
/// The same for the one that plays, when its place is left; false when none does.
bool GiveUp();

}  // namespace PlayingScene
