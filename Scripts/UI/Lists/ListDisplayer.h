#pragma once

#include <functional>

#include "Scripts/App/Core/Notify.h"
#include "Scripts/UI/Framework/ComponentController.h"

/// Keeps a child for each item of a list. Its owner makes those for the items that the list already
/// has.
template <class T>
class ListDisplayer : public Component {
  FIELDS(Component)

 public:
  using Generator = std::function<void(const T& item, const Ref<SceneObject>& parent, int index)>;

  /// Replaces the list that was shown before.
  void Init(NotifyList<T>& listToDisplay, Generator componentGenerator) {
    _componentGenerator = std::move(componentGenerator);
    ++_binding;
    listToDisplay.ItemAdded().Add(
        WhileBound([this](const T& item, int index) { Make(item, index); }));
    listToDisplay.ItemRemoving().Add(WhileBound([this](const T&, int index) { Remove(index); }));
    listToDisplay.ItemChanged().Add(WhileBound([this](const T&, const T& item, int index) {
      Remove(index);
      Make(item, index);
    }));
  }

 private:
  /// Ignores calls once this component is gone or shows another list.
  template <class F>
  auto WhileBound(F call) {
    return Bind([this, binding = _binding, call](const auto&... args) {
      if (binding == _binding) call(args...);
    });
  }
  void Make(const T& item, int index) { _componentGenerator(item, Object(), index); }
  void Remove(int index) {
    if (index < Object()->ChildCount()) Object()->Child(index)->Destroy();
  }

  Generator _componentGenerator;
  int _binding = 0;
};
