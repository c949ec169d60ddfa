#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Audio/AudioIdentifier.h"
#include "Scripts/Board/Model/PieceKinds.h"

struct AddressableObject;

/// One named effect. A name with "$COLOR$" stands for six effects, one for each colour.
struct EffectRow {
  std::string name;
  std::string look;                                  ///< its template, if named differently
  BoardPieceColor color = BoardPieceColor::NoColor;  ///< unless the caller asks for another one
  AudioIdentifier sound = AudioIdentifier::INVALID_AUDIO_ID;
  float lifetime = 0;  ///< 0 if its user returns it to the pool
  float delay = 0;     ///< added to the caller's delay
  int ready = 0;       ///< how many are made before the first level
  RECORD(name, Naming(look, "Templates"), color, sound, lifetime, delay, ready)
};

/// All effects of the board, from Content/Data/BoardEffects.json.
namespace EffectTable {

/// Null for a name without a row.
const EffectRow* Find(const std::string& name);
/// The pools' settings for all effects.
std::vector<AddressableObject> PoolSettings();

}  // namespace EffectTable

/// Replaces "$COLOR$" by the name of the colour.
std::string WithColor(std::string name, BoardPieceColor color);
/// Replaces "$SIDE$" by the name of the side.
std::string WithSide(std::string name, const std::string& side);
