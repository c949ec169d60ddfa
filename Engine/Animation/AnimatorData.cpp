#include "Engine/Animation/AnimatorData.h"

#include <algorithm>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/JsonAsset.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Class.h"
#include "Engine/Data/Records.h"

namespace {

const JsonAssetKind<AnimatorData> animators("Animators", ReadAnimator);

AnimatorData::Parameter ReadParameter(const Value& value) {
  using Kind = AnimatorData::Kind;
  switch (value.GetKind()) {
    case Value::Kind::Bool:
      return {Kind::Bool, value.ToBool() ? 1.0f : 0.0f};
    case Value::Kind::Int:
    case Value::Kind::Long:
      return {Kind::Int, value.ToFloat()};
    case Value::Kind::Real:
      return {Kind::Float, value.ToFloat()};
    default:
      return {Kind::Trigger, 0};
  }
}

using Way = AnimatorData::Way;

/// `"On": true`, `"Count": 3`, `"Count": { "above": 2 }` or, for a trigger, its name alone.
Way::Condition ReadCondition(const std::string& parameter, const Value& value) {
  using Test = Way::Condition::Test;
  if (const Value& above = value["above"]; !above.IsNone())
    return {parameter, Test::Above, above.ToFloat()};
  if (const Value& below = value["below"]; !below.IsNone())
    return {parameter, Test::Below, below.ToFloat()};
  if (value.GetKind() == Value::Kind::Bool)
    return {parameter, Test::Is, value.ToBool() ? 1.0f : 0.0f};
  if (value.IsNumber()) return {parameter, Test::Is, value.ToFloat()};
  return {parameter, Test::Set, 0};
}

/// `{ "Exit": "Exit", "Skip": { "to": "Idle", "after": 0.5, "if": { "Count": 3 } } }`: trigger to
/// state.
std::vector<Way> ReadWays(const Value& on, const Value& when) {
  std::vector<Way> ways;
  auto add = [&](const Value& entry) -> Way& {
    Way way{entry["to"].ToText(entry.ToText()), {}, entry["after"].ToFloat()};
    for (const auto& [parameter, value] : entry["if"].Entries())
      way.conditions.push_back(ReadCondition(parameter, value));
    return ways.emplace_back(std::move(way));
  };
  for (const auto& [trigger, entry] : on.Entries()) {
    add(entry).conditions.push_back({trigger, Way::Condition::Test::Set, 0});
  }
  for (const Value& entry : when.Items()) add(entry);
  return ways;
}

AnimatorData::State ReadState(const std::string& name, const Value& data) {
  AnimatorData::State state;
  state.name = name;
  state.tag = data["tag"].ToText();
  Reading reading;
  const Value& clip = data["clip"];
  TypeOf<std::vector<Asset<Clip>>>().Read(clip.IsText() ? Value::MakeList({clip}) : data["clips"],
                                          &state.clips, reading);
  state.pick = data["pick"].ToText();
  state.length = data["length"].ToFloat(-1);
  state.speed = data["speed"].ToFloat(1);
  state.loop = data["loop"].ToBool();
  state.next = data["next"].ToText();
  state.ways = ReadWays(data["on"], data["when"]);
  state.behaviours = data["behaviours"].Entries();
  for (const auto& [type, fields] : state.behaviours) {
    if (!Class::Find(type)) reading.Refuse(fields, "there is no class " + type);
  }
  if (ContentCheck* check = ContentCheck::Running()) check->ExpectRead(data);
  return state;
}

void DropBrokenWays(AnimatorData::Layer& layer, const std::string& file) {
  auto isBroken = [&](const std::string& target) {
    if (target.empty() || layer.Find(target)) return false;
    Log::Warning(file + ": there is no state " + target);
    return true;
  };
  auto leadsNowhere = [&](const Way& way) { return isBroken(way.to); };
  if (isBroken(layer.start)) layer.start.clear();
  if (layer.start.empty() && !layer.states.empty()) layer.start = layer.states.front().name;
  std::erase_if(layer.fromAnywhere, leadsNowhere);
  for (auto& state : layer.states) {
    if (isBroken(state.next)) state.next.clear();
    std::erase_if(state.ways, leadsNowhere);
  }
}

bool NeedsTrigger(const Way& way) {
  return std::any_of(way.conditions.begin(), way.conditions.end(), [](const auto& condition) {
    return condition.test == Way::Condition::Test::Set;
  });
}

/// Triggers need no entry among the parameters.
void DeclareParameters(const AnimatorData::Layer& layer, AnimatorData& animator) {
  auto declare = [&](const std::vector<Way>& ways) {
    for (const Way& way : ways) {
      for (const auto& condition : way.conditions) {
        bool isNew = animator.parameters.try_emplace(condition.parameter).second;
        if (isNew && condition.test != Way::Condition::Test::Set)
          Log::Warning(animator.name + ": there is no parameter " + condition.parameter);
      }
    }
  };
  declare(layer.fromAnywhere);
  for (const auto& state : layer.states) declare(state.ways);
}

}  // namespace

const AnimatorData::State* AnimatorData::Layer::Find(std::string_view state) const {
  auto found = std::find_if(states.begin(), states.end(),
                            [&](const State& own) { return own.name == state; });
  return found == states.end() ? nullptr : &*found;
}

std::shared_ptr<const AnimatorData> ReadAnimator(const Value& data, const std::string& name) {
  auto animator = std::make_shared<AnimatorData>();
  animator->name = name;
  for (const auto& [parameter, value] : data["parameters"].Entries()) {
    animator->parameters[parameter] = ReadParameter(value);
  }
  // Most files have one layer, and give its states directly.
  Value::List layers = data["layers"].IsList() ? data["layers"].Items() : Value::List{data};
  for (const Value& entry : layers) {
    AnimatorData::Layer layer;
    layer.name = entry["name"].ToText();
    layer.weight = entry["weight"].ToFloat(1);
    for (const auto& [state, values] : entry["states"].Entries())
      layer.states.push_back(ReadState(state, values));
    layer.start = entry["start"].ToText();
    layer.fromAnywhere = ReadWays(entry["anywhere"], entry["anywhereWhen"]);
    DropBrokenWays(layer, name);
    // Without a trigger they would lead to the same state again and again.
    for (Way& way : layer.fromAnywhere) way.again = NeedsTrigger(way);
    DeclareParameters(layer, *animator);
    animator->layers.push_back(std::move(layer));
  }
  return animator;
}
