#pragma once

#include <functional>
#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Drawing/Particles.h"
#include "Scripts/App/Core/Handler.h"
#include "Scripts/Content/Lookup/AssetReferences.h"

/// An asset, and the renderer that gets it.
template <class A, class C>
struct RendererBinding {
  Asset<A> Reference;
  Ref<C> Renderer;
  RECORD(Reference, Renderer)
};
using AssetReferenceMaterialToParticleSystemRendererBinding = RendererBinding<Material, Particles>;
using AssetReferenceSpriteToSpriteRendererBinding = RendererBinding<Sprite, SpriteRenderer>;
/// The only meshes of the world are the quads of pictures.
using AssetReferenceMaterialToMeshRendererRendererBinding =
    RendererBinding<Material, SpriteRenderer>;

struct AssetReferenceAnimatorControllerToAnimatorBinding {
  AssetReferenceAnimatorController Reference;
  Ref<::Animator> Animator;
  RECORD(Reference, Animator)
};

/// Fills the renderers and animators of a map's sector or prop with assets that are loaded only
/// when it is put on the map.
class SectorAddressablesBinder : public Component {
  FIELDS(Component, particleSystemRendererBindings, spriteRendererBindings, meshRendererBindings,
         animatorBindings)

 public:
  void BindAssetsRuntime(std::function<void()> callback) { BindAssets(std::move(callback), true); }
  /// Calls back once, when every binding is done or has failed.
  void BindAssets(std::function<void()> callback, bool runtime);
  void ReleaseAssets();

 protected:
  void OnDestroyed() override { ReleaseAssets(); }

 private:
  template <class C, class A, class Apply>
  void BindAsset(const Handler<>& handler, const Ref<C>& component, Asset<A>& reference,
                 bool runtime, Apply bindAsset);
  std::string PlaceOf(const Component& component) const;

  std::vector<AssetReferenceMaterialToParticleSystemRendererBinding> particleSystemRendererBindings;
  std::vector<AssetReferenceSpriteToSpriteRendererBinding> spriteRendererBindings;
  std::vector<AssetReferenceMaterialToMeshRendererRendererBinding> meshRendererBindings;
  std::vector<AssetReferenceAnimatorControllerToAnimatorBinding> animatorBindings;
  std::vector<std::function<void()>> _assetHandles;  // each releases one reference
};
