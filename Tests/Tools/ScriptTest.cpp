#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Core/Format.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Scene/World.h"
#include "Engine/Storage/Settings.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Dates.h"
#include "Tools/look/Visit.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

std::string element;  // the template that "show" makes
std::vector<std::string> notes;

void ShowElement(Visit&, Arguments) {
  ContentFiles::Add("test", {{"Templates/Thing.json", element}});
  Templates::Make("Thing", World::FindByName("Canvas"));
}

void NoteState(Visit&, Arguments) {
  std::int64_t hours = (Clock::Utc() - *Dates::Parse("2027-03-01")) / 3'600'000;
  notes.push_back(Format("{0} h, {1}", hours, Settings::GetText("Word")));
}

const Words testWords(
    "Of the tests",
    {
        {"test show", "", ShowElement},
        {"test make TEMPLATE", "", [](Visit&, Arguments a) { Templates::Make(a[0].text); }},
        {"test paint SPRITE", "",
         [](Visit&, Arguments a) {
           World::FindByName("Thing")->Get<Image>()->SetSprite(Asset<Sprite>(a[0].text));
         }},
        {"test error TEXT", "", [](Visit&, Arguments a) { Log::Error(a[0].text); }},
        {"test remember TEXT", "", [](Visit&, Arguments a) { Settings::Set("Word", a[0].text); }},
        {"test note", "", NoteState},
    });

std::vector<std::string> FaultsOf(const std::string& script) {
  return Visit::Play(Script::OfText("--blind " + script, "Test"));
}

struct Case {
  const char* element;
  const char* script;
  const char* fault = nullptr;
};

std::vector<std::string> FaultsOf(const Case& each) {
  element = each.element;
  return FaultsOf(std::string("Stage test show ") + each.script);
}

constexpr const char* PlainButton = R"({ "extends": "PrimaryButton", "literal": "Go" })";
constexpr const char* Sunken = R"({ "extends": "PrimaryButton", "rect": { "bottom": -40 } })";
constexpr const char* Faded = R"({ "rect": {}, "alpha": 0,
  "children": { "Go": { "extends": "PrimaryButton", "rect": { "bottom": -40 } } } })";

TEST(ScriptTest, EachFaultFailsAScript) {
  const Case cases[] = {
      {PlainButton, "test error Ouch", "The log says: Ouch"},
      {PlainButton, "expect Ouch", "The log never said: Ouch"},
      {PlainButton, "expect Ouch test error Ouch test error Oops", "The log says: Oops"},

      {R"({ "rect": {}, "text": "Lbl_Unwritten" })", "stop a", "there is no Lbl_Unwritten"},
      {R"({ "rect": {}, "literal": "Level {0}" })", "stop a", "has a gap"},
      {R"({ "rect": {}, "sprite": "undrawn" })", "", "there is no sprite/undrawn"},
      {PlainButton, "test paint undrawn stop a", "there is no sprite/undrawn"},
      {PlainButton, "test make Unbuilt", "Unbuilt"},

      // Only real typesetting finds these letters too wide.
      {R"({ "rect": { "width": 240, "height": 60 }, "literal": "WWWWWWWWWW", "Text": { "wrap": false } })",
       "stop a", "overflows its place"},
      {R"({ "rect": { "width": 200, "height": 60 }, "literal": "A few words too many" })", "stop a",
       "overflows its place"},
      {R"({ "rect": { "width": 200, "height": 60 }, "literal": "A few words too many",
            "Text": { "overflow": "Ellipsis" } })",
       "stop a", "is cut short"},
      {R"({ "rect": { "width": 120, "height": 400 }, "literal": "Brindlewick" })", "stop a",
       "in the middle of a word"},
      {R"({ "rect": { "width": 100, "height": 100 }, "Mask": {},
            "children": { "Label": { "rect": { "width": 600 }, "literal": "Brindlewick" } } })",
       "stop a", "is cut by a mask"},
      {R"({ "rect": { "left": -300, "width": 600, "height": 60 }, "literal": "Brindlewick" })",
       "stop a", "is cut by the edge"},

      {Sunken, "stop a", "Upright: The control Canvas/Thing is off the screen"},
      {R"({ "extends": "PrimaryButton", "rect": { "y": 800 } })", "stop a",
       "On its side: The control Canvas/Thing is off the screen"},
      {R"({ "extends": "PrimaryButton", "rect": { "top": 0 } })", "notch stop a", "off the screen"},

      {PlainButton, "tap Other", "Nothing named Other is shown"},
      {PlainButton, "tap 2000,10", "off the screen"},
      {R"({ "extends": "PrimaryButton", "rect": { "y": 3000 } })", "tap Thing", "off the screen"},
      {Faded, "tap Go", "cannot be seen"},
      {R"({ "extends": "PrimaryButton", "Button": { "interactable": false } })", "tap Thing",
       "is switched off"},
      {R"({ "rect": {}, "children": { "Go": { "extends": "PrimaryButton" }, "Lid": { "TouchArea": {} } } })",
       "tap Go", "Go is covered by Lid"},

      {PlainButton, "see Other", "Other is not shown"},
      {PlainButton, "gone Thing", "Thing is still shown"},
      {PlainButton, "read Stop", "The screen says \"Go\""},
      {PlainButton, "says Thing G", "Thing says \"Go\""},
  };
  for (const Case& each : cases)
    EXPECT_THAT(FaultsOf(each), testing::Contains(HasSubstr(each.fault))) << each.element;
}

TEST(ScriptTest, WhatIsMeantSoPasses) {
  const Case cases[] = {
      {PlainButton, "see Thing says Thing Go read G tap Thing gone Other stop a"},
      {PlainButton, "expect Ouch test error \"Ouch, twice\" test error Ouch"},
      {Sunken, "excuse Thing stop a"},
      {Faded, "gone Go stop a"},
      {R"({ "rect": { "width": 6000, "height": 6000 }, "TouchArea": {}, "Button": {} })", "stop a"},
      {R"({ "rect": { "width": 600, "height": 400 }, "Mask": {}, "ScrollView": { "content": "Rows" },
            "children": { "Rows": { "rect": { "top": 0, "height": 4000 }, "children": {
              "Cut": { "extends": "PrimaryButton", "rect": { "top": 340 }, "literal": "Half" },
              "Last": { "extends": "PrimaryButton", "rect": { "bottom": 0 }, "literal": "Far" } } } } })",
       "gone Last stop a"},
  };
  for (const Case& each : cases) EXPECT_THAT(FaultsOf(each), IsEmpty()) << each.element;
}

TEST(ScriptTest, NamesTheLineAndGoesOnWhereItCan) {
  EXPECT_THAT(FaultsOf("Stage # test error None\ntest error One\n\nsee Other test error Two"),
              ElementsAre("Test:2: test error One: The log says: One",
                          "Test:4: see Other: Other is not shown"));
}

TEST(ScriptTest, TheClockAndWhatWasSavedOutlastAStart) {
  notes.clear();
  EXPECT_THAT(FaultsOf("--player AfterTutorial --at 2027-03-01 see PlayButton pass 1h "
                       "test remember closed away 2d test note "
                       "test remember killed kill test note hide 90m test note"),
              IsEmpty());
  EXPECT_THAT(notes, ElementsAre("49 h, closed", "49 h, closed", "50 h, closed"));
}

}  // namespace
