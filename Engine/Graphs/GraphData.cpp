#include "Engine/Graphs/GraphData.h"

#include <algorithm>

#include "Engine/Content/JsonAsset.h"
#include "Engine/Core/Log.h"

namespace {

const JsonAssetKind<GraphData> graphs("Graphs", ReadGraph);

GraphData::Ways ReadWays(const Value& data) {
  GraphData::Ways ways;
  for (const auto& [event, state] : data.Entries()) ways.emplace_back(event, state.ToText());
  return ways;
}

/// `"Wait"`, or `{ "Wait": { "seconds": 2 } }` with several actions in one map or each in one of
/// its own.
void ReadActions(const Value& data, std::vector<GraphData::Action>& into) {
  if (data.IsText()) into.push_back({data.ToText(), Value().WrittenAt(data.Origin())});
  for (const Value& item : data.Items()) ReadActions(item, into);
  for (const auto& [type, fields] : data.Entries()) into.push_back({type, fields});
}

}  // namespace

const GraphData::State* GraphData::Find(std::string_view state) const {
  auto found = std::find_if(states.begin(), states.end(),
                            [&](const State& own) { return own.name == state; });
  return found == states.end() ? nullptr : &*found;
}

const GraphData::State* GraphData::FindNext(const State& from, std::string_view event) const {
  for (const Ways* ways : {&from.ways, &fromAnywhere}) {
    for (const auto& [own, state] : *ways) {
      if (own == event) return Find(state);
    }
  }
  return nullptr;
}

std::shared_ptr<const GraphData> ReadGraph(const Value& data, const std::string& name) {
  auto graph = std::make_shared<GraphData>();
  graph->name = name;
  graph->variables = data["variables"].Entries();
  graph->takesEventsInTick = data["takesEventsInTick"].ToBool();
  graph->fromAnywhere = ReadWays(data["anywhere"]);
  for (const auto& [state, values] : data["states"].Entries()) {
    GraphData::State read{state, {}, ReadWays(values["on"])};
    ReadActions(values["actions"], read.actions);
    graph->states.push_back(std::move(read));
  }
  graph->start = data["start"].ToText(graph->states.empty() ? "" : graph->states.front().name);

  auto check = [&](const GraphData::Ways& ways) {
    for (const auto& [event, state] : ways) {
      if (!graph->Find(state))
        Log::Warning(name + ": " + event + " leads to " + state + ", which is no state");
    }
  };
  check(graph->fromAnywhere);
  for (const GraphData::State& state : graph->states) check(state.ways);
  return graph;
}
