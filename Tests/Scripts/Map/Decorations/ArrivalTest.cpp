#include "Scripts/Map/Decorations/Arrivals/Arrival.h"

#include "Scripts/Map/Decorations/Arrivals/Dust.h"
#include "Scripts/Map/Decorations/CustomPropGroup.h"
#include "Scripts/Map/Decorations/DecorationEvents.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

/// Uses the village's own slots.
class ArrivalTest : public PlayerTest {
 protected:
  static Ref<CustomPropGroup> Slot(std::string_view name) {
    return Arrival::Of(name)->Get<CustomPropGroup>();
  }
  /// Whether a model is there, or dust hides that there is none.
  static bool IsFilled(const CustomPropGroup& slot, int place) {
    Ref<SceneObject> spot = slot.GetLocators(place).front()->Object();
    if (spot->ChildCount() > 0) return true;
    auto dust = World::FindAll<Dust>();
    return std::ranges::any_of(dust, [&](const Ref<Dust>& cloud) {
      return Distance(cloud->Object()->Position().Flat(), spot->Position().Flat()) < 1;
    });
  }
};

TEST_F(ArrivalTest, AHouseChangesBehindDustAndIsOverWhenItHasBeenSeen) {
  Ref<Arrival> arrival = Arrival::Of("R1_Cottage");
  Task<> work = arrival->Prepare(1, 2);
  game.StepSeconds(2);
  ASSERT_TRUE(work.IsDone());
  EXPECT_FALSE(World::FindAll<Dust>().empty());
  Events::Raise(ProgressionPropRefreshEvent{{}, "R1_Cottage", 1, true});
  EXPECT_FALSE(arrival->HasLanded());
  game.StepSeconds(0.7);
  EXPECT_TRUE(arrival->HasLanded());
  EXPECT_FALSE(arrival->IsOver());
  game.StepSeconds(2);
  EXPECT_TRUE(arrival->IsOver());
  EXPECT_TRUE(World::FindAll<Dust>().empty());
}

TEST_F(ArrivalTest, NoneOfSeveralPlacesIsBareWhileTheyWaitForTheirTurn) {
  Ref<CustomPropGroup> lamps = Slot("R1_Lamps");
  lamps->SetupProps(1, true);
  for (int frame = 0; frame < 90; ++frame, game.Step()) {
    for (int place = 0; place < 4; ++place)
      ASSERT_TRUE(IsFilled(*lamps, place)) << place << " in frame " << frame;
  }
  EXPECT_TRUE(Arrival::Of("R1_Lamps")->HasLanded());
}

TEST_F(ArrivalTest, ALookThatIsSetUpOnceMoreGoesOnLiving) {
  Ref<CustomPropGroup> bakery = Slot("R1_Bakery");
  bakery->SetupProps(2, false);
  Ref<SceneObject> smoke = bakery->GetCustomProp(0)->Object()->Find("Body/Picture/smoke");
  bakery->SetupProps(2, false);
  game.Step(2);
  ASSERT_TRUE(smoke);
  EXPECT_TRUE(smoke->IsBelow(*bakery->GetCustomProp(0)->Object()));
}

}  // namespace
