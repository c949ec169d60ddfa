#pragma once

#include "Engine/Graphs/Graph.h"

/// The scripted scene that has the map to itself: nobody can do anything else there until it ends.
namespace PlayingScene {

void Begin(const Ref<Graph>& scene);
/// Unless another one plays by now.
void End(const Ref<Graph>& scene);
bool IsOn();
/// Shows what stands on the map again, unless a popup keeps it away until it closes.
void GiveDisplayBack();
/// Ends one that cannot go on. The map is the player's again, and its quest stays open.
void GiveUp(const Ref<Graph>& scene);
/// The same for the one that plays, whichever it is; false when none does.
bool GiveUp();
/// Only if it is this one.
bool GiveUp(const std::string& sequence);

}  // namespace PlayingScene
