#pragma once

// Small components that look after the particles of an effect.

#include <vector>

#include "Engine/Drawing/Particles.h"

/// Hides some parts of an effect when many effects run at once.
class PfxLOD : public Component {
  FIELDS(Component, _reducibles)

 public:
  void Reduce(bool enable);

 private:
  std::vector<Ref<SceneObject>> _reducibles;
};

/// Keeps the gravity of particles in step with the board's time scale.
class PfxTimeScale : public Component {
  FIELDS(Component, gravitySystems)

 public:
  void CalculateGravity();
  void CalculateGravity(float timeScale);

 private:
  std::vector<Ref<Particles>> gravitySystems;
  float _previousTimeScale = 1;
};

/// Switches streams of particles off, and back on at their first rates.
class ParticlesEmissionEnabler : public Component {
  FIELDS(Component, _smokeEmitters)

 public:
  void EnableEmissions(bool enable);

 protected:
  void OnCreated() override;

 private:
  std::vector<Ref<Particles>> _smokeEmitters;
  std::vector<float> _emissionRates;
};

/// Lets several kinds of particles fly alike, such as sparks and the glow around each.
class MatchParticleRandomSeeds : public Component {
  FIELDS(Component, particles)

 protected:
  void OnActivated() override;

 private:
  std::vector<Ref<Particles>> particles;
};

/// Chooses the picture of an effect's particles.
class TextureSheetVariantSwapper : public Component {
  FIELDS(Component, _particle, _variants)

 public:
  /// `variantIdx` counts from 1, and begins again after the last variant.
  void Init(int variantIdx);

 private:
  Ref<Particles> _particle;
  std::vector<Asset<Sprite>> _variants;
};
