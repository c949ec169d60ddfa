#pragma once

#include "Engine/Drawing/Renderer.h"
#include "Engine/Math/Curve.h"

/// From one number, or between two.
struct Span {
  float from = 0, to = 0;
  float Pick(float share) const { return from + (to - from) * share; }
};

/// How an effect's particles are born, move and fade: one file of Content/Effects.
struct ParticleData {
  std::string name;
  float length = 1;  ///< seconds for which they are born
  bool loop = false;
  float rate = 0;  ///< births a second
  struct Burst {
    float time = 0;
    int count = 0;
  };
  std::vector<Burst> bursts;
  Span life{1, 1}, speed{1, 1}, size{1, 1}, angle{0, 360}, spin{0, 0}, rotation{0, 0};
  Vector2 area;  ///< half the size of where they are born
  bool areaIsRound = false;
  float gravity = 0, drag = 0;
  Curve sizeOverLife, speedOverLife;
  Gradient startColors, colorOverLife;
  std::vector<Asset<Sprite>> sprites;  ///< each particle takes one, or all in turn over its life
  bool spritesOverLife = false;
  bool additive = false;
  bool staysInWorld = true;  ///< or moves with its object
  bool facesFlight = false;
  int seed = 0;  ///< effects of one seed look the same; 0: each its own
};

/// An effect at work, in the world or among interface elements.
class Particles : public Renderer {
  FIELDS(Renderer, _effect, _playsOnStart, _scale, _tint)

 public:
  void Play();
  /// No new ones; with `clear`, those that live go too.
  void Stop(bool clear = false);
  bool IsAlive() const;  ///< some live, or will be born
  void SetEffect(const Asset<ParticleData>& effect);
  void SetTint(const Color& tint) { _tint = tint; }
  void SetScale(float scale) { _scale = scale; }

  void Draw(Painter& painter) override;

 protected:
  void OnActivated() override;
  void OnDeactivated() override;
  void LateTick() override;

 private:
  struct Running;
  Asset<ParticleData> _effect;
  bool _playsOnStart = true;
  float _scale = 1;
  Color _tint;
  std::shared_ptr<Running> _running;
};
