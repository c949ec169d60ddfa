/*
 * Checks what the registry knows about classes: names, bases, hooks, fields and methods. The
 * classes declared first form a chain from an abstract base through a template to Car and Truck.
 * Later tests put a Truck on an object, look it up by its bases, and then fill its fields and call
 * its methods as data would.
 */
#include "Engine/Data/Class.h"

#include <gmock/gmock.h>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Tests/Engine/TestEngine.h"

/// Defined in Twin.cpp.
const Class& OtherTwin();

namespace {

/// A registered class that cannot be made.
class Machine : public Component {
  FIELDS(Component, _power)

 public:
  virtual int Wheels() const = 0;
  int _power = 1;
};
REGISTER(Machine)

/// A base that is a template has no name of its own in data.
template <class T>
class OnlyOne : public Machine {
 public:
  // Each T gets its own pointer, set when a component is created. For a Truck it is still Car's,
  // since Truck inherits from OnlyOne<Car>.
  static inline T* instance = nullptr;

 private:
  void OnCreated() override { instance = static_cast<T*>(this); }
};

// Has nothing to do with Component, so that a search by an unrelated base can be tried.
class Speaker {
 public:
  virtual ~Speaker() = default;
};

class Car : public OnlyOne<Car>, public Speaker {
  FIELDS(OnlyOne<Car>, _name)
  METHODS(Honk, Drive, Paint)

 public:
  int Wheels() const override { return 4; }
  std::string _name = "car";
  std::string heard;

 private:
  void Honk() { heard += "honk "; }
  Task<> Drive(float seconds) {
    co_await Seconds(seconds);
    heard += "there ";
  }
  void Paint(const std::string& color) { heard += color + " "; }
  void Tick() override {}
  // An overload that is no hook; finding Tick must work although the name alone is ambiguous.
  void Tick(int) {}
};
REGISTER(Car)

class Truck : public Car {
  FIELDS(Car)
  void LateTick() override {}
};
REGISTER(Truck)

static_assert(ClassAccess::HooksOf<Machine>() == 0);
static_assert(ClassAccess::HooksOf<Car>() == 2, "private, and one of several of that name");
// Truck adds the bit 4 with its LateTick and keeps the 2 for the Tick it inherits from Car.
static_assert(ClassAccess::HooksOf<Truck>() == (2 | 4), "inherited too");

TEST(ClassTest, TheRegistryKnowsBasesBeyondTemplates) {
  const Class* truck = Class::Find("Truck");
  ASSERT_TRUE(truck);
  // Two steps lead from Truck over Car to Machine: the template between them is left out.
  EXPECT_EQ(truck->Base()->Base(), &Class::Of<Machine>());
  EXPECT_TRUE(truck->Is(Class::Of<Component>()));
  EXPECT_FALSE(Class::Of<Machine>().Is(*truck));
  EXPECT_EQ(Class::Find("Rocket"), nullptr);
  EXPECT_TRUE(Class::Of<Machine>().IsAbstract());
}

class Twin : public Component {
  FIELDS(Component)
};
// Registered under a name of its own, because another file has a class that is also called Twin.
const ClassRegistration<Twin> twin("FirstTwin");

TEST(ClassTest, ClassesOfTwoFilesMayShareTheirName) {
  EXPECT_EQ(Class::Of<Twin>().Name(), "FirstTwin");
  EXPECT_EQ(OtherTwin().Name(), "SecondTwin");
}

TEST(ClassTest, ComponentsAreFoundByTheirBases) {
  TestEngine engine;
  auto object = SceneObject::Make("object");
  // Machine is abstract, so nothing can be added.
  EXPECT_FALSE(object->AddComponent(Class::Of<Machine>()));
  auto truck = object->Add<Truck>();
  EXPECT_EQ(Car::instance, truck.Get());
  EXPECT_EQ(object->Get<Machine>(), truck);
  EXPECT_EQ(World::FindAny<Machine>(), truck);
  EXPECT_EQ(object->As<Speaker>(), truck.Get());
  EXPECT_EQ(object->FindComponent(Class::Of<Car>(), true), nullptr) << "by exact class";
}

TEST(ClassTest, DataFillFieldsAndCallMethods) {
  TestEngine engine;
  auto truck = SceneObject::Make("object")->Add<Truck>();
  const Class& type = truck->GetClass();
  Reading reading;
  type.Fields().Read(ValueMap{{"_power", 9}, {"_name", "big"}}, truck.Get(), reading);
  EXPECT_EQ(truck->_power, 9);
  EXPECT_EQ(truck->_name, "big");

  (*type.FindMethod("Honk"))(*truck, {});
  (*type.FindMethod("Drive"))(*truck, 0.1);
  (*type.FindMethod("Paint"))(*truck, "red");
  EXPECT_EQ(type.FindMethod("Fly"), nullptr);
  engine.StepSeconds(0.2);
  // Drive waits 0.1 seconds, so Paint, called after it, writes "red" first; the 0.2 seconds
  // stepped are enough for Drive to finish.
  EXPECT_EQ(truck->heard, "honk red there ");
}

}  // namespace
