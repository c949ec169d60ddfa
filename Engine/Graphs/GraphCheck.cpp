// A running graph only reads the actions of the states that it enters. This check reads all.

#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Class.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Graphs/GraphData.h"

namespace {

/// Whether a parameter is a variable, or a list or map with one.
bool IsKnownLater(const Value& parameter) {
  return (parameter.IsText() && parameter.ToText().starts_with('$')) ||
         std::ranges::any_of(parameter.Items(), IsKnownLater) ||
         std::ranges::any_of(parameter.Entries(),
                             [](const auto& entry) { return IsKnownLater(entry.second); });
}

void CheckAction(ContentCheck& check, const GraphData::Action& action) {
  const Class* type = Class::Find(action.type);
  Owner<Counted> made(type ? type->New() : nullptr);
  if (!dynamic_cast<GraphAction*>(made.Get()))
    return check.Complain(action.fields, "there is no action " + action.type);
  Reading reading;
  for (const auto& [name, value] : action.fields.Entries()) {
    const Field* parameter = type->FindField(name);
    if (!parameter) {
      check.Complain(value, Format("{0} has no parameter {1}", action.type, name));
    } else if (!IsKnownLater(value)) {
      parameter->type->Read(value, parameter->In(made.Get()), reading);
      check.OnField(*parameter, value);
    }
  }
}

const ContentRule allGraphs("Graphs", [](ContentCheck& check) {
  for (const std::string& key : ContentFiles::Keys("Graphs")) {
    check.Apart([&] {
      auto graph = Assets::Get<GraphData>(key);
      if (!graph) return;
      for (const GraphData::State& state : graph->states) {
        for (const GraphData::Action& action : state.actions) CheckAction(check, action);
      }
    });
  }
});

}  // namespace
