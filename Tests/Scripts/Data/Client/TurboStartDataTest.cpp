#include "Scripts/Data/Client/TurboStartData.h"

#include "Engine/Data/Json.h"
#include "Scripts/Data/Record/StoredDocument.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

constexpr const char* Cache = "turboStartData";

class TurboStartDataTest : public PlayerTest {
 protected:
  /// Also waits for a reply that comes after the callback.
  bool Start(const std::string& reply) {
    Backend().Cloud().SetStartupRecord(ParseJson(reply));
    bool success = Await([](auto done) { ThePlayer().LoadGameStartupData(done); });
    game.StepSeconds(2);
    return success;
  }
  static Value Cached() { return StoredDocument::Read(Files::Read(Cache).value()); }

  Owner<Counted> owner = Make<Counted>();
};

// Devices keep the cache in this form.
TEST_F(TurboStartDataTest, CachesItsOwnMembersWithoutDefaults) {
  Files::Remove(Cache);
  EXPECT_TRUE(Start(R"({"events": {"ladder": []}, "team": {"id": 1}, "leagueTier": 0,
      "bundles": [{"id": "A_SUB", "tags": [2], "reward": {"MOON": 1}}, {"id": "B", "priceUsd": 5}],
      "eventHash": "v", "gameDataHash": "g", "economyHash": "e", "levelHashes": "{}",
      "regionHashes": "{}", "gameDataVersions": "{}"})"));
  EXPECT_EQ(WriteJson(Cached()),
            R"({"EconomyHash":"e","GameDataHash":"g","EventHash":"v","RegionHashes":"{}",)"
            R"("LevelHashes":"{}","GameDataVersions":"{}",)"
            R"("Bundles":[{"Id":"A_SUB",)"
            R"("Tags":["IAPBUNDLE"],"Cost":{},"Reward":{"MOON":1},"IsSubscriptionProduct":true},)"
            R"({"Id":"B","PriceUsd":5,"Tags":[],"Cost":{},"Reward":{}}],"Events":{"ladder":[]}})");
}

TEST_F(TurboStartDataTest, RewardsKeepTheirOrderThroughTheCache) {
  EXPECT_TRUE(Start(R"({"bundles": [{"id": "A", "reward": {"SUN": 1, "MOON": 2, "STAR": 3}}],
      "eventHash": "v", "gameDataHash": "g", "economyHash": "e"})"));
  EXPECT_THAT(
      TurboStartData::Load()->Bundles->at(0).Reward,
      testing::ElementsAre(testing::Key("SUN"), testing::Key("MOON"), testing::Key("STAR")));
}

TEST_F(TurboStartDataTest, AValidCacheAnswersAtOnceAndSendsItsHashes) {
  Value request;
  Backend().Functions().Replace("turboStart", [&](const ValueMap& data) {
    request = data;
    return FunctionReply{StatusCode::Internal};
  });
  std::vector<bool> answers;
  ThePlayer().LoadGameStartupData([&](bool success) { answers.push_back(success); });
  EXPECT_EQ(answers.size(), 1u);
  game.StepSeconds(2);
  EXPECT_THAT(answers, testing::ElementsAre(true));
  EXPECT_EQ(request["economyHash"], Cached()["EconomyHash"]);
}

TEST_F(TurboStartDataTest, WritesTheCacheOnlyWhenAHashChanges) {
  const Value before = Cached();
  Start(R"({"bundles": [{"id": "NEW"}]})");
  EXPECT_TRUE(Economy().BundleExists("NEW"));
  EXPECT_EQ(Cached(), before);

  Start(R"({"eventHash": "next", "bundles": null})");
  EXPECT_TRUE(Economy().BundleExists("REFILL_LIVES_BUNDLE"));
  EXPECT_EQ(Cached()["EventHash"], Value("next"));
  EXPECT_EQ(Cached()["Bundles"], before["Bundles"]);
}

TEST_F(TurboStartDataTest, WithoutAReadableCacheTheReplyNeedsAllThreeHashes) {
  Files::Write(Cache, "broken");
  EXPECT_FALSE(Start(R"({"economyHash": "e", "gameDataHash": "g", "eventHash": " "})"));
  EXPECT_EQ(Files::Read(Cache), "broken");

  Backend().Functions().Refuse("turboStart", StatusCode::Internal);
  GameManager::Instance()->RestartApplication();
  EXPECT_TRUE(game.StepUntilHeard<StartupAbortedEvent>());
  EXPECT_TRUE(IsOpen<MessagePopupController>());
}

TEST_F(TurboStartDataTest, AnOwnerThatFailsHindersNoOtherAndALateOneGetsTheLastValue) {
  Files::Remove(Cache);
  bool hasSubscribed = false;  // a subscriber gets the last value at once
  TurboStartData::Subscribe("Team", owner.Get(), [&](const Value&) {
    if (hasSubscribed) throw std::runtime_error("no such team");
  });
  hasSubscribed = true;
  EXPECT_TRUE(Start(R"({"team": {}, "bundles": 3, "dailyLogin": 2,
                        "economyHash": "e", "gameDataHash": "g", "eventHash": "v"})"));
  EXPECT_EQ(Logged("no such team"), 1);

  Value::List heard;
  TurboStartData::Subscribe("DailyLogin", owner.Get(),
                            [&](const Value& value) { heard.push_back(value); });
  owner.Reset();
  Start(R"({"dailyLogin": 3})");
  EXPECT_THAT(heard, testing::ElementsAre(Value(2)));
}

}  // namespace
