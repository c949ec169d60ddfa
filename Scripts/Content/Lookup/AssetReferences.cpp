#include "Scripts/Content/Lookup/AssetReferences.h"

#include "Engine/Data/Class.h"

bool TemplateReference::Carries(const Template& source, const Class& component) {
  for (const auto& [name, fields] : source.Root().components) {
    if (const Class* own = Class::Find(name); own && own->Is(component)) return true;
  }
  return false;
}

Task<Asset<Template>> TemplateReference::Load(Asset<Template> source, const Class* component) {
  auto loaded = co_await source.Load();
  co_return loaded&& Carries(*loaded, *component) ? loaded : nullptr;
}

Task<Ref<SceneObject>> TemplateReference::Instantiate(Asset<Template> source,
                                                      Ref<SceneObject> parent,
                                                      bool instantiateInWorldSpace) {
  const bool hadParent = static_cast<bool>(parent);
  auto loaded = co_await source.Load();
  if (!loaded || (hadParent && !parent)) co_return nullptr;
  Ref<SceneObject> object = Templates::Make(loaded, instantiateInWorldSpace ? nullptr : parent);
  if (object && parent && instantiateInWorldSpace) object->SetParent(parent);
  co_return object;
}

Task<Ref<SceneObject>> TemplateReference::Instantiate(Asset<Template> source, Vector3 position,
                                                      Quaternion rotation,
                                                      Ref<SceneObject> parent) {
  Ref<SceneObject> object = co_await Instantiate(source, parent, false);
  if (object) {
    object->SetPosition(position);
    object->SetRotation(rotation);
  }
  co_return object;
}
