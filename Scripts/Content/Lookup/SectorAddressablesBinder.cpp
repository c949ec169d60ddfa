#include "Scripts/Content/Lookup/SectorAddressablesBinder.h"

#include "Engine/Animation/AnimatorData.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/TaskExtensions.h"

REGISTER(SectorAddressablesBinder)

namespace {

/// Particles can show only a material's colour, and whether it adds light.
void BindParticleMaterial(Particles& particles, const Asset<Material>& material) {
  particles.OwnData().additive = material->additive;
  particles.SetTint(material->upper);
}

void BindSprite(SpriteRenderer& renderer, const Asset<Sprite>& sprite) {
  renderer.SetSprite(sprite);
}

void BindMaterial(SpriteRenderer& renderer, const Asset<Material>& material) {
  renderer.SetMaterial(material.Get());
}

void BindController(Animator& animator, const Asset<AnimatorData>& file) { animator.SetFile(file); }

}  // namespace

template <class C, class A, class Apply>
void SectorAddressablesBinder::BindAsset(const Handler<>& handler, const Ref<C>& component,
                                         Asset<A>& reference, bool runtime, Apply bindAsset) {
  if (!component) {
    return DebugLog::LogError(
        Format("{0} is null in {1}.", ReadableName(typeid(C).name()), Object()->Name()));
  }
  if (runtime && !reference)
    return DebugLog::LogError("Runtime key is not valid in " + PlaceOf(*component));
  if (reference.IsLoaded()) return bindAsset(*component, reference);

  auto bind = Bind([this, component, &reference, runtime, bindAsset] {
    if (!component) return;
    if (!Assets::Has<A>(reference.Key()) || !reference.Get())
      return DebugLog::LogError("Loading asset not succeeded in " + PlaceOf(*component));
    bindAsset(*component, reference);
    if (runtime) _assetHandles.push_back([&reference] { reference.Release(); });
  });
  MainThreadContinue(Task<>(reference.Load()), [bind, handler = handler.Retain()]() mutable {
    bind();
    handler.Release();
  });
}

void SectorAddressablesBinder::BindAssets(std::function<void()> callback, bool runtime) {
  Handler<> all(std::move(callback));
  all.Retain();
  for (auto& [material, particles] : particleSystemRendererBindings)
    BindAsset(all, particles, material, runtime, BindParticleMaterial);
  for (auto& [sprite, renderer] : spriteRendererBindings)
    BindAsset(all, renderer, sprite, runtime, BindSprite);
  for (auto& [material, renderer] : meshRendererBindings)
    BindAsset(all, renderer, material, runtime, BindMaterial);
  for (auto& [file, animator] : animatorBindings)
    BindAsset(all, animator, file, runtime, BindController);
  all.Release();
}

void SectorAddressablesBinder::ReleaseAssets() {
  if (!_assetHandles.empty()) DebugLog::LogError("Clear asset handles " + Object()->Name());
  for (const auto& release : std::exchange(_assetHandles, {})) release();
}

std::string SectorAddressablesBinder::PlaceOf(const Component& component) const {
  return Format("{0}->{1}.", Object()->Name(), component.Object()->Name());
}
