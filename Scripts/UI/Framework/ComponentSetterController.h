#pragma once

#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/UI/Framework/GameCanvas.h"

/// Settings in interface templates for other kinds of screens.
namespace Orientation {

ENUM(CompareOperator, Always, Never, Less, LessEqual, Greater, GreaterEqual, Equal, NotEqual)

/// Gives elements other values on some kinds of screens:
///   { "Setter": "RectTransformSetter", "Targets": ["Shop"], "CompareOp": "Greater",
///     "CompareToRatio": "ThreeByFour", "Data": { "rect": { "right": 40, "width": 300 } } }
/// `Setter` is a row of the table in the .cpp, which names a component. `Data` holds fields of that
/// component, and for every element "rect", "position", "rotation", "scale" and "active".
struct ComponentSetter {
  std::string Setter;
  std::vector<Ref<SceneObject>> Targets;
  CompareOperator CompareOp = CompareOperator::Always;
  AspectRatio CompareToRatio = AspectRatio::ThreeByFour;
  Value Data;
  Value UpsideDownData;  ///< for a RectTransformSetterPlus
  RECORD(Setter, Targets, CompareOp, CompareToRatio, Data, UpsideDownData)

  void LoadComponentData(ScreenOrientation orientation) const;
  bool ConditionalAspectRatioCheck() const;
};

/// Applies its setters when it is made, and on each `UIOrientationChangedEvent`.
class ComponentSetterController : public Component {
  FIELDS(Component, _componentSetters, _overrideComponentSetters, _notchedComponentSetters)

 public:
  void LoadAllComponentData(ScreenOrientation orientation, bool notch) const;

 protected:
  void OnCreated() override;

 private:
  void OnOrientationChanged(const UIOrientationChangedEvent& event) { Apply(); }
  void Apply() const;

  // Applied in this order; the last ones only on notched devices.
  std::vector<ComponentSetter> _componentSetters, _overrideComponentSetters,
      _notchedComponentSetters;
};

}  // namespace Orientation
