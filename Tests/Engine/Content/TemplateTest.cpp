/*
 * Follows templates from JSON text to live scene objects. A test writes files under Templates,
 * makes objects from them by key and inspects components, children, references and what was
 * logged. The components declared first serve as material: they are registered so that data can
 * name their classes, fields, events and methods. The last test needs no engine and computes by
 * hand where a rect form places an element.
 */
#include "Engine/Content/Template.h"

#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/NamedCall.h"
#include "Engine/Content/RectForm.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Math/Rect.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Lamp : public Component {
  // Data may name a field with or without its leading underscore: the templates below write both
  // "watts" and "_watts".
  FIELDS(Component, _color, _watts, _next)

 public:
  Signal<int>& Lit() { return _lit; }
  std::string _color = "white";
  int _watts = 40;
  Ref<Lamp> _next;

 private:
  // Not listed in FIELDS; data reaches it through the event name "lit" that is registered below.
  Signal<int> _lit;
};
REGISTER(Lamp)
const NamedEvent lit("lit", &Lamp::Lit);

// Shares the fields of Lamp, so that a derived template can put it in the place of a Lamp and keep
// the values already set.
class DimLamp : public Lamp {
  FIELDS(Lamp, _shade)

 public:
  float _shade = 0.5f;
};
REGISTER(DimLamp)

class Vehicle : public Component {
  FIELDS(Component, _wheels)

 public:
  // Makes the class abstract: data can give values for its fields, but only a derived class such
  // as Cart can be made.
  virtual int Speed() const = 0;
  int _wheels = 4;
};
REGISTER(Vehicle)

class Cart : public Vehicle {
  FIELDS(Vehicle)

 public:
  int Speed() const override { return 1; }
};
REGISTER(Cart)

class House : public Component {
  FIELDS(Component, _lamp, _lamps, _door, _template)
  METHODS(Hear)

 public:
  void Hear(int watts) { heard.push_back(watts); }
  Ref<Lamp> _lamp;
  std::vector<Ref<Lamp>> _lamps;
  Ref<SceneObject> _door;
  Asset<Template> _template;
  std::vector<int> heard;
  // Remembers what the creation hook found, as a later look at _lamp could not tell when the
  // reference was filled.
  bool sawLamp = false;

 private:
  // Needs the 60 watts as well, so it also proves that the lamp's own fields were read before this
  // hook ran.
  void OnCreated() override { sawLamp = _lamp && _lamp->_watts == 60; }
};
REGISTER(House)

class TemplateTest : public testing::Test {
 protected:
  TemplateTest() {
    // The listener captures this fixture and must be taken off in the destructor, or later entries
    // would reach a destroyed object.
    _listener = Log::Listen([this](const Log::Entry& entry) { logged.push_back(entry.text); });
  }
  ~TemplateTest() override { Log::StopListening(_listener); }

  // Adds one file per call. A test may call it again after objects were made, as the one with
  // "Guest" does.
  void Write(const std::string& key, const std::string& text) {
    ContentFiles::Add("test", {{"Templates/" + key + ".json", text}});
  }

  TestEngine engine;
  std::vector<std::string> logged;

 private:
  int _listener;
};

std::vector<std::string> NamesOf(const std::vector<Ref<SceneObject>>& objects) {
  std::vector<std::string> names;
  for (const auto& object : objects) names.push_back(object->Name());
  return names;
}

TEST_F(TemplateTest, ExtendsAnother) {
  Write("Base", R"({ "tag": "home", "Lamp": { "color": "red", "_watts": 60 }, "House": {},
    "children": { "Roof": {}, "Door": { "Lamp": { "watts": 5 } }, "Cellar": { "active": false } } })");
  Write("Derived", R"({ "extends": "Base",
    "DimLamp": { "watts": 25 },  // in place of the base's
    "House": null,
    "children": { "Roof": null, "Garden": {}, "Door": { "position": [1, 2] },
                  "Ground": { "index": 0 } } })");
  Ref<SceneObject> made = Templates::Make("Derived");
  EXPECT_EQ(made->Name(), "Derived");
  EXPECT_EQ(made->Tag(), "home");
  // The null takes House away and DimLamp replaces the base's Lamp, so one component is left. It
  // keeps the inherited red, while its 25 watts win over the base's 60.
  ASSERT_EQ(made->Components().size(), 1u);
  auto lamp = made->Get<DimLamp>();
  EXPECT_EQ(lamp->_color, "red");
  EXPECT_EQ(lamp->_watts, 25);
  // The base has Roof, Door and Cellar. Roof is removed by null, Garden is appended, and index 0
  // puts Ground in front of all the others.
  EXPECT_THAT(NamesOf(made->Children()), ElementsAre("Ground", "Door", "Cellar", "Garden"));
  // Door is changed by both templates: the lamp comes from the base, the position from the derived
  // one, with 0 for the z that was not given.
  EXPECT_EQ(made->Child(1)->Get<Lamp>()->_watts, 5);
  EXPECT_EQ(made->Child(1)->LocalPosition(), Vector3(1, 2, 0));
  EXPECT_FALSE(made->Child(2)->IsActive());
  EXPECT_THAT(logged, ElementsAre());
}

TEST_F(TemplateTest, CanSayTheFieldsOfAnAbstractClass) {
  Write("Anything", R"({ "Vehicle": { "wheels": 3 } })");
  // The wheels said for Vehicle hold for the Cart that is added here, since Cart derives from it
  // and says nothing of its own.
  Write("Cart", R"({ "extends": "Anything", "Cart": {} })");
  EXPECT_EQ(Templates::Make("Cart")->Get<Cart>()->_wheels, 3);
}

TEST_F(TemplateTest, ReferencesFindTheNearestOfTheirClass) {
  Write("Street", R"({ "children": {
    "Lamp": {},                                        // carries no lamp
    "Left": { "House": { "_lamp": "Lamp", "_lamps": ["Row/Lamp", "../Lamp", "/Street/Far"],
                         "_door": "." },
              "children": { "Hall": { "children": {
                "Lamp": { "Lamp": { "_watts": 60, "_next": "Far" } } } } } },
    "Row": { "children": { "Lamp": { "Lamp": { "_watts": 2 } } } },
    "Far": { "Lamp": { "_watts": 3 } } } })");
  Ref<SceneObject> street = Templates::Make("Street");
  auto house = street->GetBelow<House>();
  EXPECT_TRUE(house->sawLamp) << "references are filled before hooks run";
  // Two objects are named Lamp, but the one directly under Street has no Lamp component. The
  // search therefore has to end at the one below Hall.
  EXPECT_EQ(house->_lamp->Object()->Parent()->Name(), "Hall");
  EXPECT_EQ(house->_lamp->_next->_watts, 3);
  ASSERT_EQ(house->_lamps.size(), 3u);
  // Read from the path "Row/Lamp". The other checked entry starts with a slash and names the way
  // from the root, Street.
  EXPECT_EQ(house->_lamps[0]->_watts, 2);
  EXPECT_EQ(house->_lamps[2]->_watts, 3);
  // A single dot means the object that carries the component.
  EXPECT_EQ(house->_door, house->Object());
  Ref<SceneObject> second = Templates::Make("Street");
  // Each making resolves references within its own objects; a second street must not point into
  // the first.
  EXPECT_NE(second->GetBelow<House>()->_lamp, house->_lamp);

  Write("Guest", R"({ "House": { "_lamp": "/Street/Far", "_door": "/Street/Gone" } })");
  // Guest has no Street of its own, so the path is looked up among the objects made before. Both
  // streets have a Far with 3 watts, so either may be found.
  EXPECT_EQ(Templates::Make<House>("Guest")->_lamp->_watts, 3) << "from the scene";
  // A reference that finds nothing is logged but does not keep the object from being made.
  EXPECT_THAT(logged, ElementsAre(HasSubstr("nothing at /Street/Gone")));
}

TEST_F(TemplateTest, ShortFormsFillWhatFitsThePlace) {
  Write("Picture", R"({ "sprite": "missing", "color": "#FF0000", "children": {
    "Panel": { "rect": { "left": 10, "width": 50 }, "color": "#00FF00", "sprite": "missing",
               "children": { "Icon": { "sprite": "missing" } } } } })");
  Ref<SceneObject> picture = Templates::Make("Picture");
  // Without a rect the picture stands in the world and its short forms fill a SpriteRenderer.
  // Panel has a rect, so the same words fill an Image there.
  EXPECT_EQ(picture->Get<SpriteRenderer>()->GetColor(), Color::Parse("#FF0000"));
  EXPECT_FALSE(picture->Get<Rectangle>());
  Ref<SceneObject> panel = picture->Child(0);
  EXPECT_EQ(panel->Get<Image>()->GetColor(), Color::Parse("#00FF00"));
  EXPECT_EQ(panel->Get<Rectangle>()->Width(), 50);
  EXPECT_EQ(panel->Child(0)->Get<Image>()->GetSprite().Key(), "missing");
  // Icon gives no rect of its own. Its parent has one, so it gets a Rectangle too and fills the
  // parent's width of 50.
  EXPECT_EQ(panel->Child(0)->Get<Rectangle>()->Width(), 50);
}

TEST_F(TemplateTest, ControlsCallMethodsByName) {
  Write("Home", R"({ "House": {}, "children": {
    "A": { "Lamp": {}, "on": { "lit": "House.Hear" } },
    "B": { "Lamp": {}, "on": { "lit": { "call": "House.Hear", "with": 7 } } } } })");
  auto house = Templates::Make<House>("Home");
  for (const auto& lamp : house->Object()->GetAllBelow<Lamp>()) lamp->Lit()(1);
  // Both lamps signal 1. A passes the signal's value on, while B's "with" puts 7 in its place.
  EXPECT_THAT(house->heard, ElementsAre(1, 7));

  // A running task keeps a component's memory, not that of its object.
  Ref<Lamp> lamp = house->Object()->GetBelow<Lamp>();
  Signal<int>& late = lamp->Lit();
  // Keeps the lamp's memory alive, so that the reference to its signal stays valid after the
  // object is destroyed and the step has run.
  Keeper kept(lamp.Get());
  house->Object()->Destroy();
  engine.Step();
  late(1);
  // The call must end in a log entry instead of reaching a House that is gone; nothing else may
  // have been logged before.
  EXPECT_THAT(logged, ElementsAre(HasSubstr("does not exist")));
}

TEST_F(TemplateTest, FaultsAreLoggedOnceAndTheRestLoads) {
  Write("Faulty", R"({ "colour": 1, "NotBuiltYet": { "a": 1 }, "Lamp": { "watts": 9, "volts": 1 },
    "children": { "Child": { "House": { "_lamp": "Nowhere", "_template": "Gone" },
                             "on": { "lit": "House.Sleep" } } } })");
  Write("Broken", "{\n \"a\" }");
  Write("Circle", R"({ "extends": "Circle", "Lamp": {} })");
  Write("Orphan", R"({ "extends": "Gone", "Lamp": {} })");
  // Everything is made twice, while the list below has each fault once: repeated makings must not
  // log again.
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(Templates::Make("Faulty")->Get<Lamp>()->_watts, 9);
    EXPECT_FALSE(Templates::Make("Broken"));
    EXPECT_FALSE(Templates::Make("Missing"));
    EXPECT_TRUE(Templates::Make("Circle")->Get<Lamp>());
    EXPECT_TRUE(Templates::Make("Orphan")->Get<Lamp>());
  }
  const std::string file = "Content/Templates/Faulty.json";
  EXPECT_THAT(logged, testing::UnorderedElementsAre(
                          file + ": there is no colour", file + ": there is no class NotBuiltYet",
                          file + ": Lamp has no field volts",
                          file + ", Child: on lit: House has no method Sleep that data may call",
                          HasSubstr("Child, House._lamp: nothing at Nowhere is a "),
                          file + ", Child, House._template: there is no Templates/Gone",
                          file + ", Child: nothing on it has an event lit",
                          HasSubstr("Broken.json: line 2, column 6"),
                          "Content: there is no Templates/Missing", HasSubstr("builds on itself"),
                          "Content/Templates/Orphan.json: there is no template Gone to extend"));
}

TEST_F(TemplateTest, CodeChangesTemplatesBeforeMaking) {
  Write("Plain", R"({ "children": { "Row": { "children": { "Icon": { "Lamp": {} } } } } })");
  TemplateNode node = Assets::Get<Template>("Plain")->Root();
  // Changes a copy of the root. That is why Plain still yields 40 watts at the end, while Bright
  // has 12.
  node.Child("Row/Icon")->Change("Lamp", ValueMap{{"watts", 12}});
  // Puts the changed node into the cache under a new key, with no file behind it; from then on it
  // is made like any other template.
  Assets::Put(typeid(Template), "Bright", std::make_shared<Template>(node));
  EXPECT_EQ(Templates::Make<Lamp>("Bright")->_watts, 12);
  EXPECT_EQ(Templates::Make<Lamp>("Plain")->_watts, 40);
}

// Where elements lie in a parent of 1000 x 500.
TEST(RectFormTest, PlacesElements) {
  // The own form is merged over the inherited one. Expected rects are x, y, width and height, with
  // y counted upwards from the parent's bottom edge.
  struct Case {
    const char *inherited, *own;
    Rect expected;
  };
  // With top 40 and height 160, y is 500 - 40 - 160 = 300. With right 20 and width 100, x is 1000
  // - 20 - 100 = 880. Where neither edge is given the element is centred: height 50 with y 10
  // gives 225 + 10 = 235. An own width drops two inherited edges, so 300 wide starts at (1000 -
  // 300) / 2 = 350.
  const Case cases[] = {
      {"{}", "{}", {0, 0, 1000, 500}},
      {"{}", R"({"top": 40, "height": 160})", {0, 300, 1000, 160}},
      {"{}", R"({"left": 10, "right": 20, "bottom": 5})", {10, 5, 970, 495}},
      {"{}", R"({"right": 20, "width": 100, "height": 50, "y": 10})", {880, 235, 100, 50}},
      {"{}", R"({"width": 100, "height": 50, "pivot": "top-left"})", {450, 225, 100, 50}},
      {"{}",
       R"({"anchor": "top-right", "width": 100, "height": 50, "x": -5})",
       {895, 450, 100, 50}},
      {R"({"top": 40, "height": 160})", R"({"height": 100})", {0, 360, 1000, 100}},
      {R"({"top": 40, "height": 160})", R"({"bottom": 40})", {0, 40, 1000, 160}},
      {R"({"left": 10, "right": 10})", R"({"width": 300})", {350, 0, 300, 500}},
      {R"({"left": 10, "width": 300})", R"({"left": 0, "right": 0})", {0, 0, 1000, 500}},
      {R"({"left": 10, "width": 300, "height": 50})", R"("bottom-right")", {700, 0, 300, 50}},
      {R"({"left": 10, "width": 300, "height": 50})", R"("fill")", {0, 0, 1000, 500}},
  };
  for (const Case& c : cases) {
    Value rect;
    // An empty text means that the form was accepted; the first merge starts from a value that
    // holds nothing yet.
    EXPECT_EQ(RectForm::Merge(rect, ParseJson(c.inherited)), "");
    EXPECT_EQ(RectForm::Merge(rect, ParseJson(c.own)), "");
    Value fields = RectForm::ToFields(rect);
    // Turns the fields back into a start and a size on one axis. Anchors 0 and 1 in a parent of
    // 1000 with a size delta of -30 give 970; with pivot 0.5 the point is 500, and a position of
    // -5 puts the start at 500 - 5 - 485 = 10.
    auto axis = [&](std::size_t i, float parent, float& start, float& size) {
      auto of = [&](const char* field) { return fields[field][i].ToFloat(); };
      size = (of("_anchorMax") - of("_anchorMin")) * parent + of("_sizeDelta");
      float pivot = of("_pivot");
      float point = (of("_anchorMin") * (1 - pivot) + of("_anchorMax") * pivot) * parent;
      start = point + of("_position") - pivot * size;
    };
    Rect found;
    axis(0, 1000, found.x, found.width);
    axis(1, 500, found.y, found.height);
    EXPECT_EQ(found, c.expected) << c.inherited << " + " << c.own << ": " << found.x << ' '
                                 << found.y << ' ' << found.width << ' ' << found.height;
  }
}

}  // namespace
