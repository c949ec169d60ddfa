/*
 * Checks the life of scene objects: the order of hooks, activity, removal, searching, places and
 * the routines and callbacks bound to components. Probes note their hooks in one shared list, and
 * `Probe::then` lets a test act from inside a hook. Many effects are immediate, while starting,
 * ticking and removal wait for `engine.Step()`, so most tests alternate changes, steps and checks.
 */
#include <gmock/gmock.h>

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Tests/Engine/Scene/Probe.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;
using Lines = Probe::Lines;

/// A template with a probe. All objects of a template exist before the first hook is called.
TemplateNode Node(const std::string& name, std::vector<TemplateNode> children = {},
                  bool active = true) {
  TemplateNode node{.name = name, .active = active, .children = std::move(children)};
  // Templates name components by their registered name. The empty map sets no fields.
  node.components["Probe"] = ValueMap();
  return node;
}

class SceneTest : public testing::Test {
 protected:
  TestEngine engine;
  LogLines log;
};

TEST_F(SceneTest, HooksRunInTheirOrder) {
  auto parent = SceneObject::Make("parent");
  auto child = SceneObject::Make("child", parent);
  child->Add<Probe>();
  // Both come within Add, while OnStarted waits for the next step.
  EXPECT_THAT(Probe::Heard(), ElementsAre("child OnCreated", "child OnActivated"));
  engine.Step();
  EXPECT_THAT(Probe::Heard(),
              ElementsAre("child OnStarted", "child FixedTick", "child Tick", "child LateTick"));
  parent->SetActive(false);
  parent->SetActive(true);
  // Switching the parent reaches the child, but OnStarted does not come a second time.
  EXPECT_THAT(Probe::Heard(), ElementsAre("child OnDeactivated", "child OnActivated"));

  // Destroy only marks. Searches and references treat the object as gone at once, but it stays
  // usable until the next step removes it.
  parent->Destroy();
  EXPECT_FALSE(World::FindAny<Probe>());
  EXPECT_FALSE(parent);
  EXPECT_EQ(parent->Name(), "parent") << "usable until the removal";
  bool wasThere = false;
  Probe::then = [&](Probe&, const std::string& hook) {
    // While the hook runs, the reference counts as there again and the whole tree can still be
    // searched.
    if (hook == "OnDestroyed") wasThere = parent && parent->GetBelow<Probe>(true);
  };
  engine.Step();
  EXPECT_TRUE(wasThere);
  // What is marked still ticks in this step and is removed at its end.
  EXPECT_THAT(Probe::Heard(), ElementsAre("child FixedTick", "child Tick", "child LateTick",
                                          "child OnDeactivated", "child OnDestroyed"));
  // After the removal, using a reference throws an error that names its type.
  try {
    child->Name();
    FAIL();
  } catch (const std::logic_error& error) {
    EXPECT_THAT(error.what(), HasSubstr("SceneObject"));
  }
}

// While c ticks, it hides b, itself and e and shows a and f. The round goes on from c's place: e
// is left out and f still ticks, but a lies before c and has missed its turn.
TEST_F(SceneTest, ATickMayShowAndHideThoseBeforeAndAfterIt) {
  std::map<std::string, Ref<SceneObject>> objects;
  for (const char* name : {"a", "b", "c", "d", "e", "f", "g"})
    (objects[name] = SceneObject::Make(name))->Add<Probe>();
  engine.Step();
  for (const char* name : {"a", "f"}) objects[name]->SetActive(false);
  Probe::Lines ticked;
  Probe::then = [&](Probe& probe, const std::string& hook) {
    if (hook != "Tick") return;
    ticked.push_back(probe.Object()->Name());
    if (ticked.back() != "c") return;
    for (const char* name : {"b", "c", "e"}) objects[name]->SetActive(false);
    for (const char* name : {"a", "f"}) objects[name]->SetActive(true);
  };
  engine.Step();
  Probe::then = nullptr;
  EXPECT_THAT(ticked, ElementsAre("b", "c", "d", "f", "g"));
}

// Hooks run in two rounds: OnCreated for all objects, even hidden ones, then OnActivated for those
// that are active by then. Switching popup or page off and on in the first round therefore adds no
// lines. The note was hidden and gets no OnActivated. The tab gets one although it has left the
// popup, and so does the page although it is marked for removal.
TEST_F(SceneTest, ATemplateWakesWhenAllOfItIsThere) {
  Probe::then = [](Probe& probe, const std::string& hook) {
    SceneObject& object = *probe.Object();
    if (hook == "OnCreated" && object.Name() == "popup") {
      object.Find("page")->SetActive(false);
      object.Find("page")->SetActive(true);
      object.Find("note")->SetActive(false);
      object.Find("tab")->SetParent(nullptr);
      object.SetActive(false);
      object.SetActive(true);
    }
    if (hook == "OnCreated" && object.Name() == "page") object.Destroy();
  };
  Templates::Make(
      Node("popup", {Node("page"), Node("note"), Node("tab"), Node("later", {}, false)}));
  EXPECT_THAT(Probe::Heard(), ElementsAre("popup OnCreated", "page OnCreated", "note OnCreated",
                                          "tab OnCreated", "later OnCreated", "popup OnActivated",
                                          "page OnActivated", "tab OnActivated"));
}

TEST_F(SceneTest, HooksHearOfActivityInTurn) {
  auto object = SceneObject::Make("lamp");
  object->Add<Probe>();
  Probe::Heard();
  Probe::then = [&](Probe&, const std::string& hook) {
    // The OnActivated that this causes waits until the running hook has ended. Called at once, its
    // lines would stand before "end of OnDeactivated".
    if (hook == "OnDeactivated") object->SetActive(true);
    Probe::heard.push_back("end of " + hook);
  };
  object->SetActive(false);
  EXPECT_THAT(Probe::Heard(), ElementsAre("lamp OnDeactivated", "end of OnDeactivated",
                                          "lamp OnActivated", "end of OnActivated"));
  // Switches off only the component, so the object stays active.
  object->Get<Probe>()->SetEnabled(false);
  EXPECT_TRUE(object->IsActive());
  Probe::Heard();
  object->SetActive(false);
  object->SetActive(true);
  EXPECT_THAT(Probe::Heard(), IsEmpty()) << "a component that is off hears nothing";
}

TEST_F(SceneTest, ErrorsInHooksAreLoggedAndTheOthersGoOn) {
  Probe::then = [](Probe& probe, const std::string&) {
    if (probe.Object()->Name() == "broken") throw std::runtime_error("oh");
  };
  for (const char* name : {"broken", "fine"}) SceneObject::Make(name)->Add<Probe>();
  engine.Step();
  for (Scene* scene : World::Scenes()) {
    // Destroy marks the roots here, and the step below removes them.
    for (const auto& root : scene->Roots()) root->Destroy();
  }
  engine.Step();
  Lines expected;
  // Two steps are in this list. OnStarted stands only once, so a hook that threw is not tried
  // again.
  for (const char* hook : {"OnCreated", "OnActivated", "OnStarted", "FixedTick", "Tick", "LateTick",
                           "FixedTick", "Tick", "LateTick", "OnDeactivated", "OnDestroyed"}) {
    expected.push_back("Probe." + std::string(hook) + ": oh");
  }
  EXPECT_EQ(log.Take(), expected);
  // The broken probe notes its line before it throws, so both probes have all 11.
  EXPECT_EQ(Probe::Heard().size(), 2 * expected.size());
}

// What counts is where an object hangs when the step removes its parent, not where it hung at the
// call of Destroy. So saved, which moved out, lives on, while late, which was made there
// afterwards, goes.
TEST_F(SceneTest, WhatHangsBelowAtTheRemovalGoes) {
  auto marked = SceneObject::Make("marked");
  auto saved = SceneObject::Make("saved", marked);
  marked->Destroy();
  saved->SetParent(nullptr);
  auto late = SceneObject::Make("late", marked);
  auto moved = SceneObject::Make("moved");
  moved->SetParent(marked);
  // The probe now has three reasons to go: itself, its object and the parent. Its OnDestroyed must
  // still come only once.
  moved->Add<Probe>()->RemoveComponent();
  moved->Destroy();
  // Only late is counted, as moved is marked itself.
  EXPECT_EQ(marked->ChildCount(), 1);
  Ref<SceneObject> added;
  Probe::Heard();
  Probe::then = [&](Probe& probe, const std::string& hook) {
    // Without the second condition, the OnDestroyed of added would make yet another object.
    if (hook != "OnDestroyed" || added) return;
    added = SceneObject::Make("added", probe.Object());
    added->Add<Probe>();
    added->Destroy();
  };
  engine.Step();
  EXPECT_TRUE(saved);
  EXPECT_THROW(late->Name(), std::logic_error);
  EXPECT_THROW(added->Name(), std::logic_error);
  Lines heard = Probe::Heard();
  EXPECT_THAT(heard, Contains("moved OnDestroyed").Times(1));
  EXPECT_THAT(heard, Contains("added OnDestroyed").Times(1));
  EXPECT_THROW(SceneObject::Make("orphan", marked), std::logic_error);
}

// A removed component is no longer found at once, while an object with a delay of 0.5 seconds is
// still there after 0.4 and gone after 0.6.
TEST_F(SceneTest, ComponentsGoAloneAndObjectsAfterAWhile) {
  auto object = SceneObject::Make("lamp");
  object->Add<Probe>()->RemoveComponent();
  EXPECT_FALSE(object->Get<Probe>());
  object->Destroy(0.5);
  engine.StepSeconds(0.4);
  EXPECT_TRUE(object);
  EXPECT_TRUE(object->Components().empty());
  engine.StepSeconds(0.2);
  EXPECT_FALSE(object);
}

TEST_F(SceneTest, ObjectsAreFoundWhileTheyAreActive) {
  auto room = SceneObject::Make("room");
  auto lamp = SceneObject::Make("lamp", room);
  auto bulb = SceneObject::Make("bulb", lamp);
  bulb->SetTag("light");
  auto probe = bulb->Add<Probe>();
  EXPECT_EQ(World::FindByName("bulb"), bulb);
  EXPECT_EQ(World::FindByTag("light"), bulb);
  // One dot stays at the object and two go up to its parent. A leading slash, as below, starts at
  // the roots.
  EXPECT_EQ(room->Find("lamp/./bulb/.."), lamp);
  EXPECT_EQ(bulb->Find("/room/lamp"), lamp);
  // A search by a base class finds derived components too.
  EXPECT_EQ(room->GetBelow<Component>(), probe);
  // The search upwards begins with the object itself.
  EXPECT_EQ(bulb->GetAbove<Probe>(), probe);
  lamp->SetActive(false);
  EXPECT_FALSE(World::FindByName("bulb"));
  EXPECT_FALSE(World::FindAny<Probe>());
  EXPECT_FALSE(room->GetBelow<Probe>());
  // With true, hidden objects are searched too, but not those marked for removal.
  EXPECT_EQ(World::FindAny<Probe>(true), probe);
  room->Destroy();
  EXPECT_FALSE(World::FindAny<Probe>(true)) << "what hangs below something marked is going too";
}

TEST_F(SceneTest, PlacesFollowTheirParents) {
  auto parent = SceneObject::Make("parent");
  parent->SetLocalPosition({5, 0, 0});
  auto child = SceneObject::Make("child", parent);
  EXPECT_EQ(child->Position().x, 5);
  parent->SetLocalPosition({6, 0, 0});
  EXPECT_EQ(child->Position().x, 6);
  child->SetParent(nullptr);
  // Leaving the parent keeps the place in the world, so the local one becomes 6.
  EXPECT_EQ(child->LocalPosition().x, 6);
  child->SetParent(parent, false);
  // With false, the local place is kept instead: 6 + 6 = 12.
  EXPECT_EQ(child->Position().x, 12);
}

// Routines and callbacks of components.

Task<> Blink() {
  for (;;) {
    Probe::heard.push_back("blink");
    co_await NextFrame();
  }
}

TEST_F(SceneTest, RoutinesEndWithTheirObject) {
  auto lamp = SceneObject::Make("lamp")->Add<Probe>();
  // Wipes the lines at each hook. The first blink is lost in this way when the probe is switched
  // off, so the one that is checked comes from the step.
  Probe::then = [](Probe&, const std::string&) { Probe::heard.clear(); };
  lamp->StartRoutine(Blink);
  lamp->SetEnabled(false);
  engine.Step();
  EXPECT_THAT(Probe::Heard(), ElementsAre("blink")) << "one that is only off goes on";
  // Hiding the object ends the routine for good, and a new one is refused with a line in the log.
  lamp->Object()->SetActive(false);
  engine.Step(2);
  EXPECT_THAT(Probe::Heard(), IsEmpty());
  EXPECT_FALSE(lamp->StartRoutine(Blink));
  EXPECT_THAT(Probe::Heard(), IsEmpty());
  EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("Probe does not run: lamp is hidden")));

  lamp->Object()->SetActive(true);
  Probe::then = [](Probe& probe, const std::string& hook) {
    // In its last hook a component can no longer start a routine, and the log then gives another
    // reason.
    if (hook == "OnDestroyed") EXPECT_FALSE(probe.StartRoutine(Blink));
  };
  lamp->RemoveComponent();
  engine.Step();
  EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("Probe does not run: the component is gone")));
}

// OnCreated also runs for a hidden object, so the routine gets its first step. Once the template
// is made and the lamp is hidden, the routine ends and its handle is empty.
TEST_F(SceneTest, RoutinesOfAHiddenTemplateEndWhenItIsMade) {
  Task<> routine;
  Probe::then = [&](Probe& probe, const std::string& hook) {
    if (hook == "OnCreated") routine = probe.StartRoutine(Blink);
  };
  Templates::Make(Node("lamp", {}, false));
  EXPECT_THAT(Probe::Heard(), ElementsAre("lamp OnCreated", "blink"));
  EXPECT_FALSE(routine);
}

// Takes the reference by value, so the routine keeps its own copy across the wait. After the stop,
// the current step still runs up to the next wait.
Task<> StopRoutines(Ref<Probe> probe) {
  probe->StopRoutines();
  Probe::heard.push_back("rest of the step");
  co_await NextFrame();
  Probe::heard.push_back("never");
}

TEST_F(SceneTest, StoppingRoutinesEndsTheOneInItsFirstStep) {
  auto lamp = SceneObject::Make("lamp")->Add<Probe>();
  Probe::Heard();
  EXPECT_FALSE(lamp->StartRoutine([&] { return StopRoutines(lamp); }));
  // Silences the ticks, so that the two steps could add only lines of a routine that went on.
  lamp->SetEnabled(false);
  engine.Step(2);
  EXPECT_THAT(Probe::Heard(), ElementsAre("rest of the step", "lamp OnDeactivated"));
}

// What Bind returns works until the object is marked, even after a spell of hiding. What
// BindActive returns ends at the first hiding, and showing the object again does not revive it.
TEST_F(SceneTest, LateCallbacksFindNobody) {
  auto lamp = SceneObject::Make("lamp")->Add<Probe>();
  int calls = 0;
  std::function<void()> bound = lamp->Bind([&] { ++calls; });
  std::function<void()> whileShown = lamp->BindActive([&] { ++calls; });
  bound(), whileShown();
  EXPECT_EQ(calls, 2);
  lamp->Object()->SetActive(false);
  lamp->Object()->SetActive(true);
  bound(), whileShown();
  // Only the first of the two still counts.
  EXPECT_EQ(calls, 3);
  lamp->Object()->Destroy();
  // Between the mark and the removal the callback already does nothing.
  bound();
  engine.Step();
  bound();
  EXPECT_EQ(calls, 3);
}

}  // namespace
