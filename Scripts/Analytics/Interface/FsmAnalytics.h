#pragma once

#include "Engine/Graphs/Graph.h"
#include "Scripts/Analytics/EventParams.h"

/// Records how a scripted sequence goes: its start, and each state that ends. Watches the graph of
/// its own object if no other is named.
class FsmAnalytics : public Component {
  FIELDS(Component, _fsmComponent)

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OnStateChanged(std::string_view state) const;
  void RecordPreviousState() const;
  EventParams Describe() const;

  Ref<Graph> _fsmComponent;
};
