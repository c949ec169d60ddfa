#include "Scripts/Effects/Bursts/ParticleHelpers.h"

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Sprite.h"
#include "Scripts/App/Root/GameManager.h"

REGISTER(PfxLOD)
REGISTER(PfxTimeScale)
REGISTER(ParticlesEmissionEnabler)
REGISTER(MatchParticleRandomSeeds)
REGISTER(TextureSheetVariantSwapper)

void PfxLOD::Reduce(bool enable) {
  for (const Ref<SceneObject>& part : _reducibles) {
    if (part) part->SetActive(!enable);
  }
}

void PfxTimeScale::CalculateGravity() {
  CalculateGravity(GameManager::Exists() ? GameManager::Instance()->GameBoardTimeScale() : 1);
}

void PfxTimeScale::CalculateGravity(float timeScale) {
  if (timeScale <= 0) return;
  for (const Ref<Particles>& system : gravitySystems) {
    if (system) system->OwnData().gravity *= _previousTimeScale / timeScale;
  }
  _previousTimeScale = timeScale;
}

void ParticlesEmissionEnabler::OnCreated() {
  std::erase(_smokeEmitters, nullptr);
  for (const Ref<Particles>& emitter : _smokeEmitters)
    _emissionRates.push_back(emitter->OwnData().rate);
}

void ParticlesEmissionEnabler::EnableEmissions(bool enable) {
  for (std::size_t i = 0; i < _smokeEmitters.size(); ++i)
    _smokeEmitters[i]->OwnData().rate = enable ? _emissionRates[i] : 0;
}

void MatchParticleRandomSeeds::OnActivated() {
  if (particles.size() < 2) return;
  int seed = Chance::Range(1, 1 << 30);
  for (const Ref<Particles>& system : particles) {
    if (!system || !system->Object()->IsActive()) continue;
    system->Stop(true);
    system->OwnData().seed = seed;
    system->Play();
  }
}

void TextureSheetVariantSwapper::Init(int variantIdx) {
  if (!_particle || !_particle->Object()->IsActive() || _variants.empty()) return;
  std::vector<Asset<Sprite>>& sprites = _particle->OwnData().sprites;
  if (sprites.empty()) sprites.emplace_back();
  sprites.front() = _variants[std::max(variantIdx - 1, 0) % _variants.size()];
}
