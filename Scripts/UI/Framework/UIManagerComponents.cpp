#include "Scripts/App/Core/TaskExtensions.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Framework/WidgetController.h"

// How UIManager makes objects from templates, above all reusable components.

Task<Ref<SceneObject>> UIManager::MakeInstance(std::string key, bool loadAsset,
                                               Ref<SceneObject> parent) {
  bool hasParent = parent != Ref<SceneObject>();
  if (loadAsset && !co_await Assets::Load<Template>(key)) {
    DebugLog::LogError("Await handleLoad Failed: " + key);
    co_return nullptr;
  }
  if (hasParent && !parent) co_return nullptr;  // the parent is gone
  Ref<SceneObject> made = Templates::Make(key, parent);
  if (!made) DebugLog::LogError("Await handle Failed: " + key);
  co_return made;
}

void UIManager::AddComponent(const Class& type, const Ref<SceneObject>& root,
                             ComponentOptions options,
                             Completion<Ref<ComponentController>> callback) {
  MainThreadContinue(AddComponentAsync(&type, root, options),
                     std::function<void(Ref<ComponentController>)>(callback));
}

Task<Ref<ComponentController>> UIManager::AddComponentAsync(const Class* type,
                                                            Ref<SceneObject> root,
                                                            ComponentOptions options) {
  std::string key = options.templateKey.empty() ? std::string(type->Name()) : options.templateKey;
  Ref<SceneObject> made = co_await MakeInstance(key, options.loadAsset, root);
  if (!made) co_return nullptr;
  Ref<ComponentController> component =
      static_cast<ComponentController*>(made->FindComponent(*type));
  if (!component) {
    DebugLog::LogError(Format("Await handle Failed: {0}", key));
    made->Destroy();
    co_return nullptr;
  }
  component->_madeByManager = true;
  if (root && options.siblingIndex >= 0)
    made->SetIndex(options.siblingIndex);
  else if (root && options.setAsFirstSibling)
    made->MoveToBack();
  co_return component;
}

void UIManager::AddMultipleComponents(const Class& type, const Ref<SceneObject>& root, int count,
                                      std::function<void(Components)> callback) {
  MainThreadContinue(AddMultipleComponentsAsync(&type, root, count), std::move(callback));
}

Task<UIManager::Components> UIManager::AddMultipleComponentsAsync(const Class* type,
                                                                  Ref<SceneObject> root,
                                                                  int count) {
  Components components;
  for (int i = 0; i < count; ++i) {
    Ref<ComponentController> component =
        co_await AddComponentAsync(type, root, {.siblingIndex = i});
    if (!component) {
      for (const auto& made : components) ReleaseComponent(made->Object());
      co_return Components();
    }
    components.push_back(component);
  }
  co_return components;
}

Task<> UIManager::QueueComponent(const Class* type, Ref<SceneObject> root,
                                 std::function<void(Ref<ComponentController>)> callback) {
  Task<Ref<ComponentController>> component = AddComponentAsync(type, root, {});
  Lock::Guard turn = co_await _componentQueue.Take();
  co_await Outcome(component);
  callback(component.IsDone() ? component.Result() : nullptr);
}

void UIManager::ReleaseComponent(const Ref<SceneObject>& object) {
  Ref<ComponentController> component = object ? object->Get<ComponentController>() : nullptr;
  if (component && component->_madeByManager) object->Destroy();
}

void UIManager::RemoveWidget(const Ref<WidgetController>& widget) {
  if (widget) widget->Object()->Destroy();
}
