// How the game starts with valid, broken or missing episodes.

#include "Backend/LocalBackend.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tests/Scripts/CakeDecorator/TestCakes.h"

using testing::ElementsAre;

namespace {

std::string Episode(bool isEnabled = true) {
  return Format(R"({"enabled": {0}, "dataId": 7, "desserts": [{"cost": [1]}]})", isEnabled);
}

class CakeEpisodesTest : public testing::Test {
 protected:
  struct Walk {
    std::vector<int> reported;
    bool isFinished = false, hasEnded = false;
  };

  Walk Take(std::map<std::string, std::string> files) {
    std::map<std::string, std::string> packaged;
    for (auto& [name, text] : files) packaged[Folder + name + ".bytes"] = text;
    ContentFiles::Add("episodes", packaged);
    game.StartRoot();
    Heard<CakeDecoratorEpisodeDataLoadedEvent> episodes;
    Heard<CakeDecoratorEpisodeDataLoadingFinishedEvent> end;
    auto manager = Make<CakeDecoratorDataManager>();
    Walk walk;
    manager->LoadEpisodes([&] { walk.hasEnded = true; });
    game.StepUntil([&] { return walk.hasEnded; }, 120);
    for (const auto& event : episodes.events) walk.reported.push_back(event.Config->DataId);
    walk.isFinished = end.Count() > 0;
    return walk;
  }

  static constexpr const char* Folder = "CakeDecorator/Episodes/";
  TestGame game;
};

TEST_F(CakeEpisodesTest, EndAtTheFirstThatIsNotOut) {
  Walk walk = Take({{"EpisodeHashes", R"({"0": "a", "1": "a", "2": "a"})"},
                    {"Episode0", Episode()},
                    {"Episode1", Episode()},
                    {"Episode2", Episode(false)}});
  EXPECT_THAT(walk.reported, ElementsAre(0, 1));
  EXPECT_TRUE(walk.isFinished);
  EXPECT_TRUE(walk.hasEnded);
}

TEST_F(CakeEpisodesTest, EndSilentlyAtAGapAndAtABrokenFile) {
  const auto gap = Take({{"EpisodeHashes", R"({"0": "a", "2": "a"})"}, {"Episode0", Episode()}});
  const auto broken = Take({{"EpisodeHashes", R"({"0": "a", "1": "a"})"},
                            {"Episode0", Episode()},
                            {"Episode1", "{ broken"}});
  for (const Walk& walk : {gap, broken}) {
    EXPECT_THAT(walk.reported, ElementsAre(0));
    EXPECT_FALSE(walk.isFinished) << "nobody has finished what they cannot see";
    EXPECT_TRUE(walk.hasEnded);
  }
}

TEST_F(CakeEpisodesTest, DoNotKeepTheGameFromBeginning) {
  ContentFiles::Add("episodes", {{std::string(Folder) + "Episode1.bytes", ""}});
  game.KeepCalm();
  ASSERT_TRUE(StartAs(game, "EndOfContent"));
  auto& cakes = CakeDecoratorEventManager::Instance();
  EXPECT_FALSE(cakes.IsUnlocked());
  EXPECT_EQ(cakes.AltCurrencyCount(), 1250) << "it is kept for the day when they are there";

  cakes.Data().ReminderPopupShowed = false;
  cakes.TryShowReminderPopup();
  EXPECT_FALSE(
      CommandQueue::Instance().GetExistingCommandOfType<OpenCakeDecoratorPopupControllerCommand>())
      << "nobody knows which level opens the kitchen";
}

}  // namespace
