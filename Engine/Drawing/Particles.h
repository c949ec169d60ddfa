#pragma once

#include "Engine/Drawing/Renderer.h"
#include "Engine/Math/Curve.h"

/// One number, or a range: in data 3 or [2, 4].
struct Span {
  float from = 0, to = 0;
  float Pick(float share) const { return from + (to - from) * share; }
  friend bool operator==(const Span&, const Span&) = default;
};

/// How an effect's particles are born, move and fade: one file of Content/Effects. Lengths are in
/// units of the object that has the effect; `size` is that of a picture's longer side.
struct ParticleData {
  float length = 1;  ///< for how many seconds particles are born
  bool loop = false;
  float rate = 0;  ///< births a second
  struct Burst {
    float time = 0;
    int count = 0;
    friend bool operator==(const Burst&, const Burst&) = default;
    RECORD(time, count)
  };
  std::vector<Burst> bursts;
  Span life{1, 1}, speed{1, 1}, size{1, 1};
  Span angle{0, 360};  ///< of the flight, in degrees; 90 is up
  Span rotation{0, 0}, spin{0, 0};
  Vector2 area;  ///< half the size of the area where they are born
  bool areaIsRound = false;
  float gravity = 0, drag = 0;
  Curve sizeOverLife, speedOverLife;   ///< factors over a life from 0 to 1
  Gradient startColors;                ///< each particle takes one
  Gradient colorOverLife;              ///< multiplied with the start colour
  std::vector<Asset<Sprite>> sprites;  ///< each particle takes one, or all in turn over its life
  bool spritesOverLife = false;
  bool additive = false;
  bool staysInWorld = true;  ///< false: moves with its object
  bool facesFlight = false;
  int seed = 0;  ///< effects of one seed look the same; 0: each looks different

  RECORD(length, loop, rate, bursts, life, speed, size, angle, rotation, spin, area, areaIsRound,
         gravity, drag, sizeOverLife, speedOverLife, startColors, colorOverLife, sprites,
         spritesOverLife, additive, staysInWorld, facesFlight, seed)
};

/// Plays an effect, in the world or among interface elements.
class Particles : public Renderer {
  FIELDS(Renderer, _effect, _playsOnStart, _scale, _tint)
  METHODS(Play, Stop)

 public:
  /// Plays the effect from its beginning. Living particles stay.
  void Play();
  /// Lets no new particles be born. With `clear`, removes the living ones too.
  void Stop(bool clear = false);
  bool Loops() const { return _data && _data->loop; }
  bool PlaysOnStart() const { return _playsOnStart; }
  bool IsPlaying() const { return _playing; }  ///< more will be born
  bool IsAlive() const { return _playing || !_living.empty(); }
  int Count() const { return static_cast<int>(_living.size()); }
  const Asset<ParticleData>& Effect() const { return _effect; }
  void SetEffect(const Asset<ParticleData>& effect);
  /// This component's own copy of the effect, which can be changed at any time.
  ParticleData& OwnData();
  void SetTint(const Color& tint) { _tint = tint; }
  void SetScale(float scale) { _scale = scale; }

  void Draw(Painter& painter) override;
  void FieldsChanged() override;

 protected:
  void OnActivated() override;
  void OnDeactivated() override { Stop(true); }
  void LateTick() override;

 private:
  struct Particle {
    Vector3 place, speed;  // in the world, or in the object's own points
    float age = 0, life = 1, size = 1, rotation = 0, spin = 0;
    Color color;
    std::uint32_t sprite = 0;
  };

  float Share();
  float Pick(const Span& span) { return span.Pick(Share()); }
  void BeBorn(const Vector3& origin, float age);
  void Move(Particle& particle, float seconds) const;
  void Emit(float seconds);

  Asset<ParticleData> _effect;
  bool _playsOnStart = true;
  float _scale = 1;
  Color _tint;

  std::shared_ptr<const ParticleData> _data;
  bool _ownsData = false;
  bool _playing = false;
  float _time = 0;    // since it began to play
  float _unborn = 0;  // the fraction of a particle that is left for the next frame
  float _unitsPerCell = 1;
  Vector3 _origin;  // where the object was in the last frame
  std::uint64_t _chance = 0;
  std::vector<Particle> _living;
};
