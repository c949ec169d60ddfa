#pragma once

#include "Engine/Content/ContentFiles.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Tests/Engine/Graphs/RunGraph.h"

/// Runs a graph that does these actions once, and then stays in "Done". `variables` is a JSON map.
inline Ref<Graph> RunActions(const std::string& actions, const std::string& variables = "{}") {
  return RunGraph(R"({"variables": )" + variables + R"(, "states": {"Try": {"actions": )" +
                  actions + R"(, "on": {"finished": "Done"}}, "Done": {}}})");
}

/// Adds a tutorial that does these actions at its moment, and then waits for the event "End". It
/// has a variable "Thing".
inline void Teach(const std::string& name, const std::string& actions,
                  const FTUETriggerData& moment = {}) {
  std::string graph = R"({"variables": {"Thing": null}, "states": {"Teach": {"actions": )" +
                      actions +
                      R"(, "on": {"End": "Last"}}, "Last": {"actions": {"FinishFTUESequence":
                      {"FtueName": ")" +
                      name + R"(", "DestroySelf": true}}}}})";
  ContentFiles::Add(
      name, {{"Graphs/" + name + ".json", graph},
             {"Templates/" + name + ".json", R"({"Graph": {"file": ")" + name + R"("}})"},
             {"Data/" + name + "Items.json",
              R"({"ContentItems": [{"ItemID": ")" + name + R"(", "Model": ")" + name + R"("}]})"}});
  ContentManager::Instance()->LoadFromResources(name + "Items", false);
  FTUEManager::Instance()->SetFtueOverrideData({{name, moment}});
}
