#pragma once

#include <functional>

#include "Scripts/App/Notify.h"
#include "Scripts/UI/ComponentController.h"

/// Keeps a child for each item of a list. What the list holds already is not made; its owner does
/// that.
template <class T>
class ListDisplayer : public Component {
  FIELDS(Component)

 public:
  using Generator = std::function<void(const T& item, const Ref<SceneObject>& parent, int index)>;

  void Init(NotifyList<T>& listToDisplay, Generator componentGenerator) {
    Unbind();
    _listToDisplay = &listToDisplay;
    _componentGenerator = std::move(componentGenerator);
    _added = listToDisplay.ItemAdded().Add([this](const T& item, int index) { Make(item, index); });
    _removing = listToDisplay.ItemRemoving().Add([this](const T&, int index) { Remove(index); });
    _changed = listToDisplay.ItemChanged().Add([this](const T&, const T& item, int index) {
      Remove(index);
      Make(item, index);
    });
  }

 protected:
  void OnDestroyed() override { Unbind(); }

 private:
  void Make(const T& item, int index) { _componentGenerator(item, Object(), index); }
  void Remove(int index) {
    if (index < Object()->ChildCount()) Object()->Child(index)->Destroy();
  }
  void Unbind() {
    if (!_listToDisplay) return;
    _listToDisplay->ItemAdded().Remove(_added);
    _listToDisplay->ItemRemoving().Remove(_removing);
    _listToDisplay->ItemChanged().Remove(_changed);
    _listToDisplay = nullptr;
  }

  NotifyList<T>* _listToDisplay = nullptr;
  Generator _componentGenerator;
  int _added = 0, _removing = 0, _changed = 0;
};
