#include "Engine/Graphs/Graph.h"

#include <gtest/gtest.h>

#include "Engine/Data/Json.h"
#include "Engine/Data/Register.h"
#include "Engine/Graphs/GraphData.h"
#include "Tests/Engine/Graphs/RunGraph.h"
#include "Tests/Engine/TestEngine.h"

namespace {

std::vector<std::string> entered;
Finisher lastFinisher;

/// Notes its text. Ends at once, by an event, or when the test says so.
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
    return RunGraph(file, "owner");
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

TEST_F(GraphTest, TellsWhereItHasBeenAlsoWhenItHasEnded) {
  auto graph = Run(
      R"({ "states": { "A": { "actions": { "Wait": { "seconds": 0.5 } }, "on": { "finished": "B" } },
                                    "B": { "actions": { "Say": {} } } } })");
  EXPECT_EQ(graph->StartState(), "A");
  EXPECT_EQ(graph->PreviousState().state, "");
  std::string before;
  graph->StateChanged().Add([&](std::string_view) { before = graph->PreviousState().state; });
  engine.StepSeconds(1);
  EXPECT_EQ(before, "A");
  EXPECT_NEAR(graph->PreviousState().duration, 0.5, 0.05);
  EXPECT_TRUE(graph->HasFinished());
  graph->Stop();
  EXPECT_EQ(graph->PreviousState().state, "B");
  EXPECT_TRUE(graph->HasFinished());
  graph->Restart();
  EXPECT_FALSE(graph->HasFinished());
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

/// Hides its graph, which ends the action, and then still uses itself.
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

/// Has parameters of many kinds, and writes two.
class ParameterProbe : public GraphAction {
  FIELDS(GraphAction, who, all, owner, height, kind, count, found)

 public:
  void OnEnter(const Finisher& finish) override {
    entered = {who ? who->Name() : "nobody",
               std::to_string(all.size()),
               OrOwner(owner)->Name(),
               ToText(kind),
               std::to_string(static_cast<int>(height.At(1))),
               IsGiven(found) ? "given" : "left out"};
    Store(count, count + 1);
    Store(found, all);
    finish();
  }

 private:
  Ref<SceneObject> who, owner;
  std::vector<Ref<SceneObject>> all, found;
  Curve height;
  Easing kind = Easing::Linear;
  int count = 5;
};
REGISTER(ParameterProbe)

TEST_F(GraphTest, ParametersOfManyKindsReadAndWriteVariables) {
  SceneObject::Make("Mark");
  auto graph =
      Run(R"({ "variables": { "Who": null, "Mark": "/Mark", "Count": 1, "Found": null }, "states": {
      "A": { "actions": { "ParameterProbe": { "who": "$Who", "all": ["$Mark", "."], "height": [[0, 0], [1, 7]],
                                     "kind": "OutBack", "count": "$Count", "found": "$Found" } },
             "on": { "Again": "B" } },
      "B": { "actions": { "ParameterProbe": { "who": "$Who", "all": "$Found", "owner": "$Mark" } } } } })");
  EXPECT_EQ(entered, (Lines{"nobody", "2", "owner", "OutBack", "7", "given"}));
  EXPECT_EQ(graph->Get("Count").ToInt(), 2);

  graph->SetObject("Who", SceneObject::Make("Guest"));
  graph->Raise("Again");
  engine.Step();
  EXPECT_EQ(entered, (Lines{"Guest", "2", "Mark", "Linear", "0", "left out"}));

  graph->GetObject("Who")->Destroy();
  engine.Step();
  EXPECT_FALSE(graph->GetObject("Who"));
}

TEST_F(GraphTest, PlainActionsWaitChooseAndEndTheGraph) {
  Graph::Globals()["Shared"] = 1;
  auto graph = Run(R"({ "variables": { "Look": 0 }, "states": {
      "A": { "actions": [ { "SetVariable": { "variable": "$Look", "value": 3 } },
                          { "SetVariable": { "variable": "$Shared", "value": "$Look" } },
                          { "SendEvent": { "event": "" } }, { "Wait": { "seconds": 0.5 } } ],
             "on": { "finished": "B", "": "C" } },
      "B": { "actions": { "SendRandomEvent": { "events": ["Stay", "Go"], "weights": [0, 1] } },
             "on": { "Go": "C", "finished": "A" } },
      "C": { "actions": "DestroyOwner" } } })");
  EXPECT_EQ(Graph::Globals()["Shared"].ToInt(), 3);
  engine.Step();
  EXPECT_EQ(graph->StateName(), "A");
  EXPECT_FLOAT_EQ(graph->Progress(), 0);
  for (int i = 0; i < 40 && graph; ++i) engine.Step();
  EXPECT_FALSE(graph);
}

}  // namespace
