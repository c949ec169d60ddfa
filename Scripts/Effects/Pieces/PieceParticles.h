#pragma once

// Particles that belong to a piece's own template.

#include <string>
#include <vector>

#include "Engine/Math/Color.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/PieceKinds.h"

class BoardBaseObject;
class Particles;

/// Starts effects when the clips of its piece call for them.
class BoardParticleSpawner : public Component {
 public:
  struct ParticleOptions {
    std::string EffectName;
    std::string ObjectiveEffectName;  ///< if given, replaces `EffectName` for an objective
    Vector3 LocalPosition, Rotation;
    float Delay = 0, DestroyDelay = 1.5f;
    RECORD(EffectName, ObjectiveEffectName, LocalPosition, Rotation, Delay, DestroyDelay)
  };

 private:
  FIELDS(Component, _boardPiece, _particles)
  METHODS(SpawnParticle)

 public:
  void SpawnParticle(int index);

 private:
  bool IsObjective() const;

  Ref<BoardBaseObject> _boardPiece;
  std::vector<ParticleOptions> _particles;
};

/// Tints particles in the colour of their piece.
class BoardEffectColorVariants : public Component {
 public:
  struct ColorEntry {
    BoardPieceColor Color = BoardPieceColor::NoColor;
    ::Color MaxColor, MinColor;
    RECORD(Color, MaxColor, MinColor)
  };

 private:
  FIELDS(Component, _owner, _particles, _colorEntries)

 public:
  /// Ignores a colour without an entry.
  void SetColor(BoardPieceColor color);

 protected:
  void OnActivated() override;

 private:
  Task<> TakeOwnersColor();

  Ref<BoardBaseObject> _owner;
  std::vector<Ref<Particles>> _particles;
  std::vector<ColorEntry> _colorEntries;
};
