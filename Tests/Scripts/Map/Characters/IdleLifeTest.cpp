#include <set>

#include <gtest/gtest.h>

#include "Engine/Animation/Figure.h"
#include "Engine/Depth/IsoObject.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Time/Clock.h"
#include "Engine/Walking/NavAgent.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Tests/Scripts/App/StartAs.h"

namespace {

/// Checks all characters on the map while they are left to themselves.
class Watcher {
 public:
  void Look() {
    for (int i = 1; i < 36; ++i) {
      auto who = static_cast<Characters>(i);
      if (auto mover = CharacterManager::Instance()->GetActiveCharacter(who, false)) Look(*mover);
    }
    _stills = World::FindAll<IsoObject>();
    std::erase_if(_stills, [](const auto& one) { return one->Walks() || !one->IsActive(); });
  }

  int people() const { return static_cast<int>(_known.size()); }
  double walked = 0;
  std::set<Characters> users;  // who have used things

 private:
  struct Known {
    Vector2 place;
    std::string state;
    double since = 0;
    int slides = 0;
  };

  void Look(const CharacterMover& mover) {
    Vector2 now = mover.Object()->Position().Flat();
    std::string state(mover.idleBehaviorFSM->StateName());
    auto [entry, isNew] = _known.try_emplace(mover.characterName, Known{now, state, Clock::Now()});
    Known& known = entry->second;
    float way = (now - known.place).Length();
    if (isNew || way > 0.5f) {  // moved by something else
      known = {now, state, Clock::Now()};
      return;
    }
    walked += way;
    std::string who =
        ToText(mover.characterName) + " at " + ToText(now.x) + ", " + ToText(now.y) + ", " + state;
    if (way > 0) {
      const NavMap& ground = *MapGeometryManager::Instance()->NavMap();
      EXPECT_TRUE(ground.CheckLOS(known.place, now)) << who << " walks through something";
    }
    std::string_view playing = mover.Object()->GetBelow<Figure>()->Playing();
    bool slides = way > 0 && playing != "walk" && playing != "run";
    known.slides = slides ? known.slides + 1 : 0;  // animations may begin and end a frame late
    EXPECT_LT(known.slides, 3) << who << " slides in " << playing;
    if (state != known.state) {
      if (state == "UseProp") users.insert(mover.characterName);
      known.state = state, known.since = Clock::Now();
    }
    EXPECT_LT(Clock::Now() - known.since, 90) << who << " is stuck";
    known.place = now;
    LookAtDepth(mover, who);
  }

  /// Checks the depth against all things near enough to hide the character.
  void LookAtDepth(const CharacterMover& mover, const std::string& who) const {
    auto own = mover.Object()->Get<IsoObject>();
    FootLine foot = own->Foot();
    for (const Ref<IsoObject>& still : _stills) {
      FootLine line = still->Foot();
      if (line.front().x - 0.6f > foot[0].x || line.back().x + 0.6f < foot[0].x ||
          still->Order() != own->Order())
        continue;
      bool isBehind = DepthOrder::IsBehind(foot, line);
      EXPECT_EQ(own->Object()->Position().z > still->Object()->Position().z, isBehind)
          << who << (isBehind ? " covers " : " is covered by ") << still->Object()->Name();
    }
  }

  std::map<Characters, Known> _known;
  std::vector<Ref<IsoObject>> _stills;
};

/// Ten minutes, half of them on each map, with everybody who lives there.
TEST(IdleLifeTest, NobodyCrossesWallsSlidesSticksOrStandsBeforeWhatHidesHim) {
  for (const char* player : {"TowerHill", "EndOfContent"}) {
    TestGame game;
    game.KeepCalm();
    ASSERT_TRUE(StartAs(game, player));
    game.StepSeconds(2);
    Watcher watcher;
    for (double end = Clock::Now() + 300; Clock::Now() < end && !testing::Test::HasFailure();) {
      game.RunFrame(0.1);
      watcher.Look();
    }
    EXPECT_GE(watcher.people(), 5) << player;
    EXPECT_GT(watcher.walked, 200) << player;
    EXPECT_GE(watcher.users.size(), 5u) << player;
    std::printf("%s: %d people walked %.0f units, and %zu used things\n", player, watcher.people(),
                watcher.walked, watcher.users.size());
  }
}

}  // namespace
