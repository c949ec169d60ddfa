#include "Scripts/UI/Framework/ComponentSetterController.h"

#include <algorithm>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/FieldTarget.h"
#include "Engine/Content/RectForm.h"
#include "Engine/Data/Register.h"
#include "Scripts/UI/Kit/TabAddon.h"

namespace Orientation {

namespace {

struct SetterKind {
  std::string_view name;
  std::string_view target;     ///< as the warning calls it
  std::string_view component;  ///< whose fields it sets; empty if only what every element has
};
constexpr SetterKind Kinds[] = {
    {"RectTransformSetter", "_rectTransform", ""},
    {"RectTransformSetterByAspectRatio", "_rectTransform", ""},
    {"RectTransformSetterPlus", "_rectTransform", ""},
    {"TransformSetter", "_transform", ""},
    {"CameraSetter", "_camera", "Camera"},
    {"VirtualCameraSetter", "_virtualCamera", "VirtualCamera"},
    {"CanvasGroupSetter", "_canvasGroup", "CanvasGroup"},
    {"ContentSizeFitterSetter", "_contentSizeFitter", "SizeFitter"},
    {"GridLayoutSetter", "_gridLayoutGroup", "GridLayout"},
    {"LayoutElementSetter", "_layoutElement", "LayoutElement"},
    {"ScrollRectSetter", "_scrollRect", "ScrollView"},
    {"ImageSetter", "_image", "Image"},
    {"AnimatorSetter", "_animator", "Animator"},
    {"SceneObjectsSetter", "_sceneObjects", ""},
    {"FlexLayoutSetter", "_flexLayoutGroup", "FlowLayout"},
    {"ObjectToggleSetter", "_portraitObjects", ""},
    {"TabAddonSetter", "_tabAddon", "TabAddon"},
};

void SetField(const Ref<SceneObject>& target, const std::string& field, const Value& value) {
  FieldTarget::Find(target, field).Set({.whole = &value});
}

void SetParameters(Animator& animator, const Value& parameters) {
  for (const auto& [name, value] : parameters.Entries())
    if (value.IsText())
      animator.SetTrigger(name);
    else
      animator.SetFloat(name, value.ToFloat());
}

void TurnTab(TabAddon& tab, const Value& data) {
  using enum TabAddon::TabOrientation;
  tab.SetOrientation(data["orientation"] == Value("Landscape") ? Landscape : Portrait);
}

void Apply(const Ref<SceneObject>& target, std::string_view component, const Value& data) {
  if (auto tab = target->Get<TabAddon>(); tab && component == "TabAddon")
    return TurnTab(*tab, data);
  static constexpr std::string_view OfAll[] = {"position", "rotation", "scale", "active"};
  for (const auto& [word, value] : data.Entries()) {
    if (word == "rect") {
      for (const auto& [field, own] : RectForm::ToFields(value))
        SetField(target, "Rectangle." + field, own);
    } else if (std::ranges::count(OfAll, word)) {
      SetField(target, word, value);
    } else if (const Class* type = Class::Find(component)) {
      Component* found = target->FindComponent(*type);
      if (found && word == "enabled")
        found->SetEnabled(value.ToBool());
      else if (auto* animator = dynamic_cast<Animator*>(found); animator && word == "parameters")
        SetParameters(*animator, value);
      else
        SetField(target, std::string(component) + "." + word, value);
    }
  }
}

}  // namespace

bool ComponentSetter::ConditionalAspectRatioCheck() const {
  auto own = static_cast<int>(GameCanvas::GetCurrentAspectRatio());
  auto other = static_cast<int>(CompareToRatio);
  switch (CompareOp) {
    case CompareOperator::Never:
      return false;
    case CompareOperator::Less:
      return own < other;
    case CompareOperator::LessEqual:
      return own <= other;
    case CompareOperator::Greater:
      return own > other;
    case CompareOperator::GreaterEqual:
      return own >= other;
    case CompareOperator::Equal:
      return own == other;
    case CompareOperator::NotEqual:
      return own != other;
    default:
      return true;
  }
}

void ComponentSetter::LoadComponentData(ScreenOrientation orientation) const {
  auto kind = std::ranges::find(Kinds, std::string_view(Setter), &SetterKind::name);
  if (kind == std::end(Kinds))
    return DebugLog::LogWarning(Format("There is no setter {0}", Setter));
  if (Targets.empty())
    return DebugLog::LogWarning(Format("{0} not assigned. Data not saved.", kind->target));
  if (!ConditionalAspectRatioCheck()) return;

  const Value* data = &Data;
  if (Setter == "RectTransformSetterPlus" && orientation != ScreenOrientation::Portrait) {
    if (orientation != ScreenOrientation::PortraitUpsideDown) return;
    data = &UpsideDownData;
  }
  static const Value shown = ValueMap{{"active", true}};
  if (Setter == "ObjectToggleSetter") data = &shown;
  for (const Ref<SceneObject>& target : Targets) {
    if (target) Apply(target, kind->component, *data);
  }
}

void ComponentSetterController::OnCreated() {
  Events::AddListener(this, &ComponentSetterController::OnOrientationChanged);
  Apply();
}

void ComponentSetterController::Apply() const {
  if (!GameCanvas::Exists()) return;
  Ref<GameCanvas> canvas = GameCanvas::Instance();
  LoadAllComponentData(canvas->CurrentOrientation(), canvas->IsNotchedDevice());
}

void ComponentSetterController::LoadAllComponentData(ScreenOrientation orientation,
                                                     bool notch) const {
  for (const ComponentSetter& setter : _componentSetters) setter.LoadComponentData(orientation);
  for (const ComponentSetter& setter : _overrideComponentSetters)
    setter.LoadComponentData(orientation);
  if (!notch) return;
  for (const ComponentSetter& setter : _notchedComponentSetters)
    setter.LoadComponentData(orientation);
}

REGISTER(ComponentSetterController)

}  // namespace Orientation
