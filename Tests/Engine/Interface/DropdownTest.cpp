#include "Engine/Interface/Dropdown.h"

#include <gmock/gmock.h>

#include "Engine/App/Device.h"
#include "Engine/Core/Format.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Text/Markup.h"
#include "Tests/Engine/Interface/TestInterface.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class DropdownTest : public testing::Test {
 protected:
  /// Makes the notation's elements, and gives the first dropdown options "0", "1", ...
  void Make(const std::string& notation, int options) {
    _dropdown = MakeElement(notation, _canvas->Object())->GetBelow<Dropdown>();
    std::vector<std::string> texts;
    for (int i = 0; i < options; ++i) texts.push_back(ToText(i));
    _dropdown->SetOptions(texts);
    _dropdown->Changed().Add([this](int value) { _told.push_back(value); });
    _engine.Step();
  }
  static Rect OnScreen(const SceneObject& element) {
    Rect area = element.Get<Rectangle>()->Area();
    return Rect::Between(Elements::ToScreen(element, area.Low()),
                         Elements::ToScreen(element, area.High()));
  }

  TestEngine _engine;
  Fingertip _finger{_engine};
  Ref<Canvas> _canvas = MakeCanvas();
  Ref<Dropdown> _dropdown;
  std::vector<int> _told;
};

TEST_F(DropdownTest, ThePlayerScrollsToAnyOptionAndOnlyAChangeIsTold) {
  Make("{extends: 'Dropdown'}", 40);
  for (const char* option : {"39", "39", "2"}) {
    _finger.Choose(_dropdown, option);
    EXPECT_FALSE(_dropdown->IsOpen());
    EXPECT_EQ(Fingertip::Read("Caption"), option);
  }
  EXPECT_THAT(_told, ElementsAre(39, 2));
  EXPECT_THROW(_finger.Choose(_dropdown, "40"), std::runtime_error);
}

TEST_F(DropdownTest, IsSetWithoutTellingAndOpensAtItsChoice) {
  Make("{extends: 'Dropdown'}", 40);
  _dropdown->SetValue(30, false);
  EXPECT_EQ(Fingertip::Read("Caption"), "30");
  _finger.Tap(_dropdown);
  EXPECT_TRUE(_dropdown->Rows()[30]->IsOn());
  EXPECT_NO_THROW(_finger.Tap(_dropdown->Rows()[30]));
  EXPECT_THAT(_told, IsEmpty());
}

TEST_F(DropdownTest, MayBeEmptyOrHaveNoChoice) {
  Make("{extends: 'Dropdown', children: {Placeholder: {literal: 'Pick'}}}", 0);
  _finger.Tap(_dropdown);
  EXPECT_FALSE(_dropdown->IsOpen());
  EXPECT_EQ(_dropdown->Value(), Dropdown::NoChoice);

  _dropdown->SetOptions({"Ann", Literally("<b>Bo")});
  for (int outside : {-1, 2}) {
    _dropdown->SetValue(outside, false);
    EXPECT_EQ(_dropdown->Value(), Dropdown::NoChoice);
    EXPECT_EQ(Fingertip::Read("Caption") + Fingertip::Read("Placeholder"), "Pick");
  }
  _finger.Choose(_dropdown, "<b>Bo");
  EXPECT_THAT(_told, ElementsAre(1));
  EXPECT_THROW(Fingertip::Read("Placeholder"), std::runtime_error);
}

TEST_F(DropdownTest, ItsListStaysOnTheScreenAlsoWhenThatTurns) {
  Device::SetNotch(true);
  for (std::string place : {"rect: {top: 120}", "rect: {bottom: 60}", "rect: {right: -200}",
                            "rect: {width: 400}, scale: [2, 2, 1]"}) {
    Make("{extends: 'Dropdown', " + place + "}", 40);
    _finger.Tap(_dropdown);
    for (int turn = 0; turn < 2; ++turn) {
      Rect panel = OnScreen(*_dropdown->Object()->Find("List/Panel")).Grown(-1);
      Rect safe = Device::SafeArea();
      EXPECT_TRUE(safe.Contains(panel.Low()) && safe.Contains(panel.High())) << place;
      EXPECT_FALSE(panel.Overlaps(OnScreen(*_dropdown->Object()))) << place;
      EXPECT_GT(panel.height, 200) << place;
      _finger.Press("F2");
    }
    _dropdown->Object()->Destroy();
  }
}

TEST_F(DropdownTest, ItsListLiesOverAPageThatHearsNothingMeanwhile) {
  Make(R"({rect: {height: 400}, Mask: {}, TouchArea: {}, ScrollView: {content: 'Page'}, children: {
         Page: {rect: {top: 0, height: 2000}, children: {
           Choice: {extends: 'Dropdown', rect: {top: 200}},
           Switch: {extends: 'Toggle', rect: {top: 20}}}}}})",
       4);
  Vector2 onSwitch = Fingertip::Spot("Switch").Pixels();
  _finger.Choose("Choice", "3");  // beyond the mask
  _finger.Tap("Choice");
  _finger.Drag(onSwitch, {0, 150});
  _finger.Turn(onSwitch, -3);
  _finger.Wait(0.5);
  _finger.Tap(onSwitch);
  EXPECT_FALSE(_dropdown->IsOpen());
  EXPECT_FALSE(World::FindByName("Switch")->Get<Toggle>()->IsOn());
  EXPECT_EQ(Fingertip::Spot("Switch").Pixels(), onSwitch);

  _finger.Tap("Choice");
  _finger.Press("Escape");
  EXPECT_FALSE(_dropdown->IsOpen());
  _finger.Tap("Choice");
  _dropdown->Object()->SetActive(false);
  EXPECT_FALSE(_dropdown->IsOpen());
  EXPECT_THAT(_told, ElementsAre(3));
}

}  // namespace
