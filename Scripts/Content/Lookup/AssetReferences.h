#pragma once

#include "Engine/Content/Template.h"
#include "Scripts/Content/Lookup/ContentCollection.h"

class CharacterMover;
class CustomProp;
struct AnimatorData;

/// Names a template of which one component is wanted; in data `{ "Key": "Fountain" }`.
struct TemplateReference {
  Asset<Template> Key;
  RECORD(Key)

 protected:
  static bool Carries(const Template& source, const Class& component);
  static Task<Asset<Template>> Load(Asset<Template> source, const Class* component);
  static Task<Ref<SceneObject>> Instantiate(Asset<Template> source, Ref<SceneObject> parent,
                                            bool instantiateInWorldSpace);
  static Task<Ref<SceneObject>> Instantiate(Asset<Template> source, Vector3 position,
                                            Quaternion rotation, Ref<SceneObject> parent);
};

/// A `TemplateReference` with the component's class: `co_await reference.InstantiateAsync(map)`.
template <class T>
struct ComponentReference : TemplateReference {
  /// Ends with the component of the new object; with none if it has no such component.
  class Instance {
   public:
    explicit Instance(Task<Ref<SceneObject>> task) : _task(std::move(task)) {}

    struct Awaiter : TaskAwaiter<Ref<SceneObject>> {
      using TaskAwaiter::TaskAwaiter;
      Ref<T> await_resume() { return ObjectReady(TaskAwaiter::await_resume()); }
    };
    Awaiter operator co_await() const { return Awaiter(_task.State()); }

   private:
    Task<Ref<SceneObject>> _task;
  };

  ComponentReference() = default;
  explicit ComponentReference(std::string_view key) { Key = Asset<Template>(key); }

  /// Loads the template, because components exist only in objects. None if it has no such
  /// component.
  Task<Asset<Template>> LoadAssetAsync() const { return Load(Key, &Class::Of<T>()); }
  Instance InstantiateAsync(const Ref<SceneObject>& parent = nullptr,
                            bool instantiateInWorldSpace = false) const {
    return Instance(Instantiate(Key, parent, instantiateInWorldSpace));
  }
  Instance InstantiateAsync(const Vector3& position, const Quaternion& rotation,
                            const Ref<SceneObject>& parent = nullptr) const {
    return Instance(Instantiate(Key, position, rotation, parent));
  }

  static Ref<T> ObjectReady(const Ref<SceneObject>& object) {
    return object ? object->Get<T>() : nullptr;
  }
  static bool ValidateAsset(const Template& asset) { return Carries(asset, Class::Of<T>()); }
};

using ComponentReferenceCharacterMover = ComponentReference<CharacterMover>;
using ComponentReferenceCustomProp = ComponentReference<CustomProp>;

// Data of their own, with no object around them.
using ComponentReferenceCharacter2D = Asset<Character2D>;
using ComponentReferenceUIContentCollection = Asset<UIContentCollection>;
using ComponentReferenceCharacterContent = Asset<CharacterContentCollection>;
using AssetReferenceUIContentCollection = Asset<UIContentCollection>;
using AssetReferenceMaterial = Asset<Material>;
using AssetReferenceAnimatorController = Asset<AnimatorData>;
