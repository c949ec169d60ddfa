#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Audio/AudioIdentifier.h"

class Animator;
class SceneObject;

/// One thing that a piece shows when it is hit: a row of `_stages` in its template. All rows that
/// fit are played.
///
///   { "layers": [3, 2], "trigger": "Match", "sound": "IMMOVABLE_BLOCKER_MATCH", "picture": true }
struct HitStage {
  std::string on = "Hit";   ///< or another moment that the piece's class names
  std::vector<int> layers;  ///< before the hit; empty for any number
  float delay = 0;          ///< after the hit is seen

  std::string trigger;
  Ref<Animator> animator;  ///< if not the piece's own
  AudioIdentifier sound = AudioIdentifier::INVALID_AUDIO_ID;
  std::string effect;    ///< a row of the effects' table, in the colour of the hit
  Ref<SceneObject> at;   ///< where it is seen, if not at the piece
  bool turned = false;   ///< the effect is turned as the piece is
  bool picture = false;  ///< shows the picture of the layers that are left

  RECORD(on, layers, delay, trigger, animator, sound, effect, at, turned, picture)
};
