#pragma once

#include "Engine/Graphs/Graph.h"

/// How far a scripted graph has come.
namespace FsmExtensions {

inline bool IsStateComplete(const Graph& graph, std::string_view state) {
  return graph.IsComplete(state);
}
/// 0 to 1.
inline float GetProgress(const Graph& graph) { return graph.Progress(); }

}  // namespace FsmExtensions
