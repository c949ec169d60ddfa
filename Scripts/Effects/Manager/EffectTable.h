#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Audio/AudioIdentifier.h"
#include "Scripts/Board/Model/PieceKinds.h"

struct AddressableObject;

/// One named effect. A name with "$COLOR$" stands for six rows, each in its colour.
struct EffectRow {
  std::string name;
  std::string look;                                  ///< its template, where that has another name
  BoardPieceColor color = BoardPieceColor::NoColor;  ///< unless it is asked for in another one
  AudioIdentifier sound = AudioIdentifier::INVALID_AUDIO_ID;
  float lifetime = 0;  ///< without one, its user or its piece returns it
  float delay = 0;     ///< added to the delay with which it is started
  int ready = 0;       ///< how many are made before the first level
  RECORD(name, Naming(look, "Templates"), color, sound, lifetime, delay, ready)
};

/// All effects of the board, from Content/Data/BoardEffects.json.
namespace EffectTable {

/// Null for a name without a row.
const EffectRow* Find(const std::string& name);
/// How the pools keep them.
std::vector<AddressableObject> PoolSettings();

}  // namespace EffectTable

/// The name with the colour's in place of "$COLOR$".
std::string WithColor(std::string name, BoardPieceColor color);
/// The name with the side's in place of "$SIDE$".
std::string WithSide(std::string name, const std::string& side);
