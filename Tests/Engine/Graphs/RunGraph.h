#pragma once

#include <string>

#include "Engine/Data/Json.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Graphs/GraphData.h"

/// Runs a graph that a test has written, on an object of its own.
inline Ref<Graph> RunGraph(std::string_view json, const std::string& objectName = "Scene") {
  static int number = 0;
  std::string name = "Test" + std::to_string(++number);
  Assets::Put(typeid(GraphData), name, ReadGraph(ParseJson(json), name));
  Ref<Graph> graph = SceneObject::Make(objectName)->Add<Graph>();
  graph->SetFile(Asset<GraphData>(name));
  return graph;
}
