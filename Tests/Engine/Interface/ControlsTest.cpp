#include "Engine/Interface/Controls.h"

#include <gtest/gtest.h>

#include "Engine/App/Clipboard.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Input/Mouse.h"
#include "Engine/Interface/ControlNeighbours.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Text.h"
#include "Engine/Interface/TextBar.h"
#include "Tests/Engine/Interface/TestInterface.h"
#include "Tests/Engine/TestEngine.h"

namespace {

int rated = 0;

/// A popup whose method controls call.
class RatePanel : public Component {
  FIELDS(Component)
  METHODS(OnRate)

 public:
  void OnRate() { ++rated; }
};
REGISTER(RatePanel)

class ControlsTest : public testing::Test {
 protected:
  template <class T>
  Ref<T> Make(const std::string& notation) {
    Ref<T> made = MakeElement(notation, _canvas->Object())->GetBelow<T>(true);
    _engine.Step();
    return made;
  }

  TestEngine _engine;
  Fingertip _finger{_engine};
  Ref<Canvas> _canvas = MakeCanvas();
};

TEST_F(ControlsTest, AButtonCallsWhatItsTemplateNames) {
  rated = 0;
  auto button = Make<Button>(
      "{ name: 'Panel', rect: { width: 500, height: 500 }, RatePanel: {}, CanvasGroup: {},"
      "  children: { Rate: { rect: { width: 200, height: 100 }, TouchArea: {},"
      "    Button: { face: 'Face', sound: 'Click' }, on: { click: 'RatePanel.OnRate' },"
      "    children: { Face: { rect: 'fill', Image: {} } } } } }");
  std::string sound;
  Control::SoundWanted().Add([&](const std::string& key) { sound = key; });
  auto face = World::FindByName("Face")->Get<Rectangle>();

  _finger.Land("Rate");
  EXPECT_TRUE(button->IsPressed());
  EXPECT_EQ(face->AnchoredPosition().y, -9);
  EXPECT_EQ(rated, 0);
  _finger.Leave();
  EXPECT_EQ(face->AnchoredPosition().y, 0);
  EXPECT_EQ(rated, 1);
  EXPECT_EQ(sound, "Click");

  button->SetInteractable(false);
  _finger.Tap("Rate");
  button->SetInteractable(true);
  auto group = World::FindByName("Panel")->Get<CanvasGroup>();
  group->SetInteractable(false);
  _finger.Tap("Rate");
  EXPECT_EQ(rated, 1);
  group->SetInteractable(true);

  // A popup that closes under the finger comes back with its buttons up.
  _finger.Land("Rate");
  group->Object()->SetActive(false);
  _finger.Leave();
  group->Object()->SetActive(true);
  EXPECT_FALSE(button->IsPressed());
  EXPECT_EQ(face->AnchoredPosition().y, 0);
  EXPECT_EQ(rated, 1);
}

TEST_F(ControlsTest, TwoFingersOnAButtonAreOneClick) {
  auto button = Make<Button>("{ rect: {}, TouchArea: {}, Button: {} }");
  int clicks = 0;
  button->OnClick([&] { ++clicks; });
  Fingertip other(_engine, 1);
  for (Fingertip* last : {&_finger, &other}) {
    clicks = 0;
    _finger.Land(button);
    other.Land(button);
    (last == &other ? _finger : other).Leave();
    last->Leave();
    EXPECT_EQ(clicks, 1);
  }

  clicks = 0;
  _finger.Land(button);
  button->SetInteractable(false);
  button->SetInteractable(true);
  other.Tap(button);
  _finger.Leave();
  EXPECT_EQ(clicks, 1) << "it was off for a moment";
}

TEST_F(ControlsTest, ASmallControlTakesTouchesBesideItWhereNoOtherDoes) {
  Make<Button>(
      "{ name: 'Panel', rect: { width: 900, height: 900 }, Image: {}, children: {"
      "  Sell: { rect: { width: 200, height: 60, y: 70 }, TouchArea: {}, Button: {} },"
      "  Buy: { rect: { width: 200, height: 60 }, TouchArea: {},"
      "    Button: { takesNearTouches: true } },"
      "  Words: { rect: { width: 200, height: 60, y: -62 }, Image: {} } } }");
  auto at = [](float x, float y) { return Elements::At({540 + x, 960 + y})->Object()->Name(); };
  EXPECT_EQ(at(0, 0), "Buy");
  EXPECT_EQ(at(0, -50), "Buy");
  EXPECT_EQ(at(0, -60), "Words") << "farther than a finger is wide";
  EXPECT_EQ(at(105, 0), "Panel") << "it is wide enough";
  EXPECT_EQ(at(0, 35), "Buy");
  EXPECT_EQ(at(0, 45), "Sell") << "a neighbour keeps its own touches";
  MakeElement("{ name: 'Popup', rect: 'fill', Image: {} }", _canvas->Object());
  _engine.Step();
  EXPECT_EQ(at(0, -50), "Popup");
  MakeElement(
      "{ name: 'List', rect: { width: 400, height: 400 }, Mask: {}, Image: {}, children: {"
      "  Shelf: { rect: { width: 400, height: 600 }, Mask: {}, children: {"
      "    Hidden: { rect: { width: 200, height: 60, y: 232 }, Image: {},"
      "      Button: { takesNearTouches: true } } } } } }",
      _canvas->Object());
  _engine.Step();
  EXPECT_EQ(at(0, 190), "List") << "the button is scrolled out of it";
}

TEST_F(ControlsTest, AButtonThatShrinksUnderAFingerAtItsEdgeIsClicked) {
  int clicks = 0;
  Make<Button>("{ name: 'Row', rect: { width: 900, height: 200 }, TouchArea: {}, Button: {} }");
  auto button = Make<Button>("{ rect: { width: 500, height: 180 }, TouchArea: {}, Button: {} }");
  button->OnClick([&] { ++clicks; });
  for (const auto& [end, expected] : {std::pair(248, 1), {280, 0}}) {
    clicks = 0;
    button->Object()->SetLocalScale({1, 1, 1});
    _finger.Land(Vector2{540 + 248, 960});
    button->Object()->SetLocalScale({0.92f, 0.92f, 1});
    _finger.MoveBy({static_cast<float>(end - 248), 0}, 0.1);
    _finger.Leave();
    EXPECT_EQ(clicks, expected) << end;
  }
}

TEST_F(ControlsTest, AButtonThatGoesUnderTheFingerLeavesNoClickToTheOneBehindIt) {
  auto behind = Make<Button>("{ rect: {}, TouchArea: {}, Button: {} }");
  auto banner = Make<Button>("{ rect: {}, TouchArea: {}, Button: {} }");
  behind->OnClick([] { ADD_FAILURE(); });
  _finger.Land(banner);
  banner->Object()->Destroy();
  _engine.Step();
  EXPECT_NO_THROW(_finger.Leave());
}

TEST_F(ControlsTest, QuickTapsDoNotReachTheButtonThatTakesAnothersPlace) {
  int clicks = 0;
  auto next = Make<Button>("{ rect: {}, TouchArea: {}, Button: {} }");
  auto first = Make<Button>("{ rect: {}, TouchArea: {}, Button: {} }");
  next->OnClick([&] { ++clicks; });
  first->OnClick([&] { first->Object()->Destroy(); });
  for (int taps = 0; taps < 5; ++taps) {
    _finger.Tap(Vector2{540, 960});
    _finger.Wait(0.1);
  }
  EXPECT_EQ(clicks, 0);
  _finger.Tap(next);  // once the player has seen it
  EXPECT_EQ(clicks, 1);
}

TEST_F(ControlsTest, AControlTintsWhatOthersColour) {
  auto button = Make<Button>(
      "{ name: 'Play', Image: { color: '#00FF00' }, Button: { disabled: '#808080' } }");
  auto image = button->Get<Image>();
  EXPECT_EQ(image->GetColor(), Color::Hex(0x00ff00));
  button->SetInteractable(false);
  EXPECT_EQ(image->GetColor(), Color::Hex(0x008000));
  image->SetColor(Color::Hex(0xff0000));
  button->SetInteractable(true);
  EXPECT_EQ(image->GetColor(), Color::Hex(0xff0000));
}

TEST_F(ControlsTest, AHeldButtonTakesNoTapButLooksAsBefore) {
  int clicks = 0;
  auto button = Make<Button>(
      "{ name: 'Play', Image: { color: '#00FF00' }, Button: { disabled: '#808080' } }");
  button->OnClick([&] { ++clicks; });
  const Color on = Color::Hex(0x00ff00), off = Color::Hex(0x008000);
  auto look = [&] {
    _finger.Tap("Play");
    return button->Get<Image>()->GetColor();
  };
  button->SetHeld(true);
  EXPECT_EQ(look(), on);
  button->SetInteractable(false);
  EXPECT_EQ(look(), off) << "then it was switched off for good";
  button->SetHeld(true);
  EXPECT_EQ(look(), off);
  EXPECT_EQ(clicks, 0);
  button->SetHeld(false);
  EXPECT_EQ(look(), on);
  EXPECT_EQ(clicks, 1);
}

TEST_F(ControlsTest, OneToggleOfAGroupIsOn) {
  Make<ToggleGroup>(
      "{ name: 'Tabs', rect: { width: 900, height: 100 }, ToggleGroup: {}, children: {"
      "  A: { rect: { width: 100, height: 100, x: -200 }, TouchArea: {},"
      "    Toggle: { on: true, group: '..', mark: 'Mark' }, children: { Mark: {} } },"
      "  B: { rect: { width: 100, height: 100, x: 200 }, TouchArea: {},"
      "    Toggle: { group: '..', sound: 'Click' } } } }");
  int clicks = 0;
  Control::SoundWanted().Add([&](const std::string&) { ++clicks; });
  auto a = World::FindByName("A")->Get<Toggle>(), b = World::FindByName("B")->Get<Toggle>();
  std::string heard;
  a->Changed().Add([&](bool on) { heard += on ? "A " : "-A "; });
  b->Changed().Add([&](bool on) { heard += on ? "B " : "-B "; });
  _finger.Tap("B");
  EXPECT_FALSE(World::FindByName("Mark")) << "it shows that A is on";
  _finger.Tap("B");
  EXPECT_EQ(a->Group()->Active(), b);
  EXPECT_EQ(clicks, 2) << "the one that is on answers too";
  a->Group()->SetAllowsNone(true);
  _finger.Tap("B");
  EXPECT_FALSE(a->Group()->Active());
  EXPECT_EQ(heard, "-A B -B ");
}

TEST_F(ControlsTest, ASliderFollowsTheFinger) {
  auto slider = Make<Slider>(
      "{ name: 'Volume', rect: { width: 200, height: 50 }, TouchArea: {},"
      "  Slider: { max: 10, whole: true, handle: 'Handle' }, children: {"
      "  Handle: { rect: { width: 20, height: 50, x: 0 } } } }");
  _finger.Land("Volume");
  EXPECT_EQ(slider->Value(), 5);
  _finger.MoveBy({43, 0});
  EXPECT_EQ(slider->Value(), 7);
  EXPECT_FLOAT_EQ(World::FindByName("Handle")->Get<Rectangle>()->AnchorMin().x, 0.7f);
  _finger.MoveBy({400, 0});
  _finger.Leave();
  EXPECT_EQ(slider->Value(), 10);
}

class TextFieldTest : public ControlsTest {
 protected:
  static constexpr const char* Name =
      "{ name: 'Name', rect: { width: 400, height: 80 }, TouchArea: {},"
      "  TextField: { text: 'Line', placeholder: 'Hint' }, children: {"
      "  Hint: { rect: 'fill', Text: { literal: 'Your name' } }, Line: { rect: 'fill', Text: {} } "
      "} }";

  void Keys(std::initializer_list<const char*> keys) {
    for (const char* key : keys) _finger.Press(key);
  }
  void WithCtrl(const char* key) {
    _engine.Report({.kind = WindowEvent::Kind::KeyDown, .key = "Left Ctrl"});
    _finger.Press(key);
    _engine.Report({.kind = WindowEvent::Kind::KeyUp, .key = "Left Ctrl"});
    _engine.Step();
  }

  Ref<TextField> _field = Make<TextField>(Name);
};

TEST_F(TextFieldTest, TakesWhatIsTyped) {
  _finger.Type("lost");
  _finger.Tap("Name");
  _finger.Type("Zoe\u0308");  // the accent belongs to the character before it
  EXPECT_FALSE(World::FindByName("Hint"));
  Keys({"Backspace"});
  _engine.Report({.kind = WindowEvent::Kind::TextEdit, .text = "xy"});
  _engine.Step();
  EXPECT_EQ(World::FindByName("Line")->Get<Text>()->GetText(), "Zoxy");
  EXPECT_EQ(_field->GetText(), "Zo");
  _finger.Type("\u00eb <b>");
  Keys({"Home", "Right", "Delete"});
  _finger.Type("O\n");
  EXPECT_EQ(_field->GetText(), "ZO\u00eb <b>");
}

TEST_F(TextFieldTest, CopiesAndPastesAndReplacesWhatIsSelected) {
  _field->SetLimit(8);
  _finger.Tap("Name");
  _finger.Type("Ann");
  WithCtrl("C");  // nothing is selected
  WithCtrl("V");
  EXPECT_EQ(_field->GetText(), "Ann");
  WithCtrl("A");
  WithCtrl("C");
  Keys({"Right"});
  WithCtrl("V");
  EXPECT_EQ(_field->GetText(), "AnnAnn");
  Clipboard::Set("Zoe\nof the Mill");
  WithCtrl("A");
  WithCtrl("V");
  EXPECT_EQ(_field->GetText(), "Zoeof th");
  WithCtrl("A");
  WithCtrl("X");
  EXPECT_EQ(_field->GetText(), "");
  EXPECT_EQ(Clipboard::Get(), "Zoeof th");
  Keys({"V"});
  EXPECT_EQ(_field->GetText(), "");
}

TEST_F(TextFieldTest, TheFirstLetterTakesThePlaceOfWhatStandsThere) {
  auto waiting = Make<TextField>(
      "{ rect: { width: 400, height: 80, y: 200 }, TextField: { text: 'Line', awaitsTyping: true },"
      "  children: { Line: { rect: 'fill', Text: {} } } }");
  waiting->SetText("Ann");
  waiting->SetCheck(
      [](auto&, int, const std::string& character) { return character == "0" ? "" : character; });
  _finger.Type("0");
  EXPECT_EQ(waiting->GetText(), "Ann");
  _finger.Type("Zo");
  _finger.Type("e");
  Keys({"Return"});
  _finger.Type("y");
  EXPECT_EQ(waiting->GetText(), "Zoe");

  waiting->Object()->SetActive(false);
  waiting->Object()->SetActive(true);
  _finger.Tap("Name");
  _finger.Type("Bo");
  EXPECT_EQ(_field->GetText(), "Bo") << "who types already goes on";
}

TEST_F(TextFieldTest, WhatIsTypedOverACoveredFieldIsNotForIt) {
  auto waiting = Make<TextField>(
      "{ name: 'Waiting', rect: { width: 400, height: 80, y: 200 }, TouchArea: {},"
      "  TextField: { text: 'Line', awaitsTyping: true }, children: {"
      "  Line: { rect: 'fill', Text: {} } } }");
  Ref<SceneObject> popup =
      MakeElement("{ name: 'Popup', rect: 'fill', TouchArea: {} }", _canvas->Object());
  int back = 0;
  Input::BackPressed().Add([&] { ++back; });
  _finger.Type("x");
  Keys({"Escape"});
  EXPECT_EQ(back, 1);
  popup->Destroy();
  _engine.Step();
  EXPECT_FALSE(waiting->IsFocused());
  _finger.Type("x");
  EXPECT_EQ(waiting->GetText(), "x");
}

/// Counts stops. With each, an input method loses what it has begun.
class WindowWithInputMethod : public SilentWindow {
 public:
  void StopText() override { ++stops; }
  int stops = 0;
};

TEST(InputMethodTest, GoesOnWithTheFirstLetter) {
  TemporaryFolder folder;
  Engine engine({std::make_unique<WindowWithInputMethod>(), MakeSilentSoundDevice()});
  auto& window = static_cast<WindowWithInputMethod&>(engine.GetWindow());
  auto field =
      MakeElement("{ rect: {}, TextField: { awaitsTyping: true } }", MakeCanvas()->Object())
          ->Get<TextField>();
  engine.Report({.kind = WindowEvent::Kind::TextEdit, .text = "ni"});
  engine.RunFrame(1.0 / 60);
  EXPECT_TRUE(field->IsFocused());
  EXPECT_EQ(window.stops, 0);
}

TEST_F(TextFieldTest, HeedsLimitAndCheck) {
  _field->SetLimit(4);
  _field->SetCheck([](const std::string&, int at, const std::string& character) {
    return character == "0" && at == 0 ? "" : character == "," ? "." : character;
  });
  _finger.Tap("Name");
  _finger.Type("07,e\u0301\u00e9\u00e9");
  EXPECT_EQ(_field->GetText(), "7.e\u0301\u00e9");
}

TEST_F(TextFieldTest, EndsDoneCancelledOrByATouchElsewhere) {
  std::string heard;
  _field->Submitted().Add([&](const std::string& text) { heard += "done " + text + ", "; });
  _field->EditEnded().Add([&](const std::string& text) { heard += "end " + text + ", "; });
  int back = 0;
  Input::BackPressed().Add([&] { ++back; });
  _finger.Tap("Name");
  _finger.Type("Ann");
  Keys({"Return"});
  _finger.Type("lost");
  _finger.Tap("Name");
  _finger.Type("a");
  Keys({"Escape"});
  EXPECT_EQ(back, 0) << "the key was for the text";
  _finger.Tap("Name");
  Keys({"End"});
  _finger.Type("e");
  _finger.Tap(Vector2{20, 20});
  _finger.Tap("Name");
  _field->Object()->SetActive(false);
  EXPECT_FALSE(_field->IsFocused());
  EXPECT_EQ(heard, "done Ann, end Ann, end Ann, end Anne, end Anne, ");
}

struct AskedLine {
  std::string text;
  bool isDone = false;
};

Task<> AskForLine(AskedLine* line, const char* send = "Send") {
  *line = {};
  auto write = [line](const std::string& text) { line->text = text; };
  line->isDone = co_await TextBar::Ask("", 5, write, World::FindByName(send));
}

TEST_F(TextFieldTest, TabIsForThoseWhoMoveTheSelectionOn) {
  _field->Focus();
  EXPECT_EQ(ControlNeighbours::Selected(), _field);
  _engine.Report({.kind = WindowEvent::Kind::KeyDown, .key = "Tab"});
  _engine.Report({.kind = WindowEvent::Kind::KeyDown, .key = "A"});
  _engine.Step();
  EXPECT_TRUE(Input::WasKeyPressed("Tab"));
  EXPECT_EQ(Input::KeysPressed().size(), 1u);
  EXPECT_TRUE(_field->IsFocused());
  _field->Object()->SetActive(false);
  EXPECT_FALSE(ControlNeighbours::Selected());
}

TEST_F(TextFieldTest, ABarAsksForALine) {
  Make<Canvas>(
      "{ name: 'Popup', rect: 'fill', Canvas: { ownSorting: true, sortingLayer: 'Popup' },"
      "  children: { Send: { rect: { top: 0, width: 60, height: 60 }, TouchArea: {},"
      "                      Button: { takesNearTouches: true } },"
      "              Low: { rect: { bottom: 0, width: 100, height: 100 }, TouchArea: {} } } }");
  Vector2 send = Fingertip::Spot("Send").Pixels();
  AskedLine line;
  Task<> asking = AskForLine(&line);
  EXPECT_EQ(SceneDrawing::CanvasesInOrder().back().renderer->Object()->Name(), "TextBar");
  _finger.Type("Hello!");
  EXPECT_TRUE(TextBar::IsOpen());
  Keys({"Return"});
  EXPECT_EQ(line.text, "Hello");
  EXPECT_TRUE(line.isDone);
  EXPECT_FALSE(TextBar::IsOpen());

  using Ended = std::pair<std::string, bool>;
  auto endWith = [&](const std::function<void()>& end) {
    asking = AskForLine(&line);
    _finger.Type("Hello");
    end();
    return Ended(line.text, line.isDone);
  };
  EXPECT_EQ(endWith([&] { Keys({"Escape"}); }), Ended("", false));
  EXPECT_EQ(endWith([&] { _finger.Tap(send); }), Ended("Hello", true));
  EXPECT_EQ(endWith([&] { _finger.Tap(send + Vector2{40, 0}); }), Ended("Hello", true));
  EXPECT_EQ(endWith([&] { _finger.Tap(Vector2{20, 400}); }), Ended("Hello", false));
  Vector2 low = Fingertip::Spot("Low").Pixels();
  asking = AskForLine(&line, "Low");
  _engine.Step();
  _finger.Tap(low);
  EXPECT_TRUE(line.isDone) << "the bar covers what sends its line";

  asking = AskForLine(&line);
  _finger.Type("Hello");
  asking.Stop();
  _engine.Step();
  EXPECT_EQ(line.text, "Hello");
  EXPECT_FALSE(TextBar::IsOpen());
  EXPECT_FALSE(Input::TypingTarget());
}

/// A list of 20 rows of 100 units in a window of 500.
class ScrollViewTest : public ControlsTest {
 protected:
  static constexpr const char* List =
      "{ name: 'List', rect: { width: 400, height: 500 }, TouchArea: {}, Mask: {},"
      "  ScrollView: { content: 'Rows' }, children: { Rows: {"
      "    rect: { left: 0, right: 0, top: 0, height: 0, pivot: 'top' },"
      "    LineLayout: { vertical: true, expandsWidth: true },"
      "    SizeFitter: { height: true } } } }";

  ScrollViewTest() { AddRows(20); }

  void AddRows(int count) {
    for (int i = 0; i < count; ++i) {
      MakeElement("{ name: 'Row" + std::to_string(i) +
                      "', Image: {}, Button: {}, LayoutElement: { preferredHeight: 100 } }",
                  _scroll->Content()->Object());
    }
    _engine.Step();
  }
  float Scrolled() const { return _scroll->Content()->AnchoredPosition().y; }

  Ref<ScrollView> _scroll = Make<ScrollView>(List);
};

TEST_F(ScrollViewTest, TakesTheDragFromAButtonAndGlidesOn) {
  int clicks = 0;
  World::FindByName("Row2")->Get<Button>()->OnClick([&] { ++clicks; });
  EXPECT_NEAR(_scroll->Place().y, 1, 1e-5);
  _finger.Drag("Row2", {0, 200}, 0.1);
  float released = Scrolled();
  EXPECT_GT(released, 150);
  EXPECT_LE(released, 220);
  _engine.StepSeconds(0.2);
  EXPECT_GT(Scrolled(), released + 50);
  _finger.Land("List");  // stops the glide
  float caught = Scrolled();
  _finger.Wait(0.2);
  EXPECT_EQ(Scrolled(), caught);
  _finger.Leave();
  EXPECT_EQ(clicks, 0);
  _scroll->SetPlace({0, 1});
  _finger.Wait(0.5);               // a quick second tap would be for what was there before
  _finger.Drag("Row2", {150, 0});  // across the list, and still over the button
  EXPECT_NEAR(Scrolled(), 0, 0.01);
  EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollViewTest, ComesBackFromBeyondItsEnds) {
  _finger.Land("Row0");
  _finger.MoveBy({0, -50});
  _finger.MoveBy({0, -300}, 0.3);
  EXPECT_LT(Scrolled(), -60);
  EXPECT_GT(Scrolled(), -250) << "it follows less and less";
  EXPECT_GT(_scroll->Place().y, 1);
  _finger.Leave();
  _engine.StepSeconds(1);
  EXPECT_NEAR(Scrolled(), 0, 0.01);
}

TEST_F(ScrollViewTest, FollowsTheFirstFinger) {
  _finger.Land("Row2");
  _finger.MoveBy({0, 60});
  Vector2 other = Input::Fingers().front().point;
  for (auto kind : {WindowEvent::Kind::FingerDown, WindowEvent::Kind::FingerMove}) {
    _engine.Report({.kind = kind, .finger = 7, .point = other});
    _engine.Step();
    other.y += 40;
  }
  float before = Scrolled();
  _finger.MoveBy({0, 60});
  EXPECT_GT(Scrolled(), before + 20);
}

TEST_F(ScrollViewTest, KeepsItsPlaceWhileItIsRefilled) {
  _scroll->SetPlace({0, 0});
  EXPECT_NEAR(Scrolled(), 1500, 0.1);
  for (const auto& row : _scroll->Content()->Object()->Children()) row->Destroy();
  _engine.StepSeconds(1);
  AddRows(20);
  _engine.StepSeconds(1);
  EXPECT_NEAR(Scrolled(), 1500, 0.1);
  for (int i = 0; i < 12; ++i) _scroll->Content()->Object()->Child(0)->Destroy();
  _engine.StepSeconds(1);
  EXPECT_NEAR(Scrolled(), 300, 0.5) << "fewer rows: back to their end";
}

TEST_F(ScrollViewTest, ShowsElementsAndHeedsTheWheel) {
  auto row = World::FindByName("Row9")->Get<Rectangle>();
  _scroll->Show(*row);
  EXPECT_NEAR(Scrolled(), 700, 0.1);  // its middle, at 950, in the middle of the window
  _scroll->Show(*World::FindByName("Row19")->Get<Rectangle>(), 0.3f);
  _engine.StepSeconds(0.1);
  EXPECT_LT(Scrolled(), 1450);
  _engine.StepSeconds(0.4);
  EXPECT_NEAR(Scrolled(), 1500, 0.1);
  _finger.Turn("List", 2);
  _engine.StepSeconds(0.5);
  EXPECT_NEAR(Scrolled(), 1200, 0.1);
  EXPECT_EQ(Input::Pinch(), 1);
}

}  // namespace
