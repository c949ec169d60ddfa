#include "Engine/Graphs/Graph.h"

#include <gtest/gtest.h>

#include "Engine/Data/Json.h"
#include "Engine/Data/Register.h"
#include "Engine/Graphs/GraphData.h"
#include "Tests/Engine/TestEngine.h"

namespace {

std::vector<std::string> entered;
Finisher lastFinisher;

/// Notes its text; ends at once, by an event, or when the test says so.
class Say : public GraphAction {
  FIELDS(GraphAction, _text, _then, _event)

  void OnEnter(const Finisher& finish) override {
    entered.push_back(_text);
    lastFinisher = finish;
    if (_then == "finish") finish();
    if (!_event.empty()) GetGraph()->Raise(_event);
  }

  std::string _text, _then = "finish", _event;
};
REGISTER(Say)

class GraphTest : public testing::Test {
 protected:
  Ref<Graph> Run(std::string_view file) {
    entered.clear();
    Assets::Put(typeid(GraphData), "test", ReadGraph(ParseJson(file), "test"));
    auto graph = SceneObject::Make("owner")->Add<Graph>();
    graph->SetFile(Asset<GraphData>("test"));
    return graph;
  }
  using Lines = std::vector<std::string>;

  TestEngine engine;
};

TEST_F(GraphTest, MovesOnWhenAllActionsHaveEnded) {
  auto graph = Run(R"({ "variables": { "Name": "Diz" }, "states": {
      "A": { "actions": [ { "Say": { "_text": "a1" } }, { "Say": { "_text": "a2", "_then": "wait" } } ],
             "on": { "finished": "B" } },
      "B": { "actions": { "Say": { "_text": "$Name" } } } } })");
  engine.Step(3);
  EXPECT_EQ(entered, (Lines{"a1", "a2"}));
  Finisher late = lastFinisher;
  late();
  engine.Step();
  EXPECT_EQ(entered.back(), "Diz");
  late("finished");
  engine.Step();
  EXPECT_EQ(graph->StateName(), "B") << "a finisher counts only for its visit";
  graph->Restart();
  engine.Step();
  late();
  engine.Step();
  EXPECT_EQ(graph->StateName(), "A") << "not for the same state of a later run either";
}

TEST_F(GraphTest, AnEventLeavesTheRemainingActionsOutAndIsVoidAfterwards) {
  auto graph = Run(R"({ "anywhere": { "Reset": "A" }, "states": {
      "A": { "actions": [ { "Say": { "_text": "a1", "_event": "Go" } }, { "Say": { "_text": "a2" } } ],
             "on": { "Go": "B" } },
      "B": { "actions": { "Say": { "_text": "b", "_then": "wait" } }, "on": { "Go": "C" } }, "C": {} } })");
  engine.Step(2);
  EXPECT_EQ(entered, (Lines{"a1", "b"}));
  EXPECT_EQ(graph->StateName(), "B");
  Graph::RaiseAll("Reset");
  engine.Step();
  EXPECT_EQ(entered.size(), 4u);
}

TEST_F(GraphTest, CanTakeEventsInTheNextTick) {
  auto graph = Run(R"({ "takesEventsInTick": true, "states": {
      "A": { "actions": { "Say": { "_text": "a" } }, "on": { "finished": "B" } },
      "B": { "actions": { "Say": { "_text": "b" } }, "on": { "finished": "A" } } } })");
  EXPECT_EQ(entered, (Lines{"a"}));
  engine.Step();
  EXPECT_EQ(entered, (Lines{"a", "b"}));
  graph->Object()->SetActive(false);
  engine.Step();
  graph->Object()->SetActive(true);
  EXPECT_EQ(graph->StateName(), "A");
}

/// Hides its graph, which ends its own life, and goes on to use itself.
class Hide : public GraphAction {
  FIELDS(GraphAction, _text)

  void OnEnter(const Finisher& finish) override {
    GetGraph()->Object()->SetActive(false);
    entered.push_back(_text);
    finish();
  }

  std::string _text = "hidden";
};
REGISTER(Hide)

TEST_F(GraphTest, AnActionMayHideItsGraph) {
  auto graph =
      Run(R"({ "states": { "A": { "on": { "finished": "B" } }, "B": { "actions": "Hide" } } })");
  engine.Step(2);
  EXPECT_EQ(entered, (Lines{"hidden"}));
  EXPECT_EQ(graph->StateName(), "");
}

TEST_F(GraphTest, AnEndlessRoundIsBroken) {
  Run(R"({ "states": { "A": { "on": { "finished": "B" } }, "B": { "on": { "finished": "A" } } } })");
  engine.Step();
  Run(R"({ "states": { "A": { "actions": { "NotBuiltYet": {} }, "on": { "finished": "B" } }, "B": {} } })");
}

}  // namespace
