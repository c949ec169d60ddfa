#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Data/Value.h"

struct GraphData {
  using Ways = std::vector<std::pair<std::string, std::string>>;  ///< event, state

  struct Action {
    std::string type;
    Value fields;
  };
  struct State {
    std::string name;
    std::vector<Action> actions;
    Ways ways;
  };

  std::string name;
  std::string start;
  std::vector<State> states;
  Ways fromAnywhere;
  ValueMap variables;
  /// Events wait for the next `Tick`, not for the end of the running step.
  bool takesEventsInTick = false;

  const State* Find(std::string_view state) const;
  /// The state to which an event leads from another one; null if it leads nowhere.
  const State* FindNext(const State& from, std::string_view event) const;
};

/// Mistakes are logged with `name`.
std::shared_ptr<const GraphData> ReadGraph(const Value& data, const std::string& name);
