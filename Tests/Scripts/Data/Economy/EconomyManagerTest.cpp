#include <set>

#include "Scripts/Store/GameStoreUtils.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Scripts/UI/Profile/ProfileManager.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Map/TestRegions.h"

namespace {

using enum ItemTag;
using EconomyManagerTest = PlayerTest;

TEST_F(EconomyManagerTest, ThePackagedCatalogueHasAllThatTheGameSellsAndPays) {
  for (const auto& [itemId, number] : NamesOf(BoosterType()).All()) {
    auto type = static_cast<BoosterType>(number);
    if (type == BoosterType::INVALID || itemId.starts_with("UNLIMITED")) continue;
    const StoreItem* pack =
        Economy().GetBundleInfo(GameStoreUtils::GetBundleIdForBoosterPack(type));
    EXPECT_TRUE(pack && pack->Reward.contains(std::string(itemId))) << itemId;
  }
  for (int retry = 1; retry < 8; ++retry)
    EXPECT_TRUE(Economy().BundleExists(GameStoreUtils::GetBundleIdForMovesPack(retry)));
  for (const char* itemId : {Constants::FreeContinueItemID, Constants::FreeRefillItemID})
    EXPECT_TRUE(Economy().ItemExists(itemId));
}

TEST_F(EconomyManagerTest, ListsTheLaterOfTwoBundlesInThePlaceOfTheFirst) {
  Economy().LoadEconomyData({{"B", 1, {IAPBUNDLE, DISPLAYABLE}},
                             {"A", 2, {IAPBUNDLE, DISPLAYABLE}},
                             {"B", 3, {IAPBUNDLE, DISPLAYABLE}},
                             {"HIDDEN", 4, {IAPBUNDLE}},
                             {"LATER", 5, {IAPBUNDLE, DISPLAYABLE}, {}, {}, 1'000'000'000},
                             {"IGNORED", 6, {IAPBUNDLE, DISPLAYABLE, IGNORE}, {}, {{"MOON", 1}}}});
  std::vector<int> prices;
  for (const StoreItem& bundle : Economy().GetDisplayableIAPBundles())
    prices.push_back(bundle.PriceUsd);
  EXPECT_THAT(prices, testing::ElementsAre(3, 2));
  EXPECT_FALSE(Economy().ItemExists("MOON"));
  EXPECT_FALSE(Economy().BundleExists("REFILL_LIVES_BUNDLE"));
}

TEST_F(EconomyManagerTest, ARemoteOverrideOutlastsALoadAndItsNewItemsArePaid) {
  SetRemote("economy_override_broken", "[{");
  SetRemote("economy_override_moon", R"([{"id": "BOX", "reward": {"MOON": 2}}])");
  Economy().LoadEconomyData({{.Id = "BOX", .Cost = {{"ENERGY", 1}}, .Reward = {{"SUN", 1}}}});
  PlayerRecord().inventory = {{"ENERGY", 1}};
  Economy().PurchaseBundle("BOX");
  EXPECT_EQ(PlayerRecord().inventory, (Items{{"MOON", 2}}));
}

TEST_F(EconomyManagerTest, ARefusedPurchaseTakesNothingAndTellsThePlayer) {
  Economy().LoadEconomyData({{.Id = "BOX", .Cost = {{"ENERGY", 1}}},
                             {.Id = "DEAR", .Cost = {{"ENERGY", 1}, {"MOON", 0}}},
                             {.Id = "ONCE", .Tags = {ONETIMEBUNDLE}, .Cost = {{"ENERGY", 1}}}});
  PlayerRecord().inventory = {{"ENERGY", 3}};
  GoOffline();
  struct Case {
    const char* bundle;
    bool needsNetwork, isBought;
    int balance;
  };
  for (Case each : {Case{"NONE", false, false, 3},
                    {"DEAR", false, false, 3},
                    {"BOX", true, false, 3},
                    {"BOX", false, true, 2},
                    {"ONCE", false, true, 1},
                    {"ONCE", false, false, 1}}) {
    std::optional<bool> isBought;
    Economy().PurchaseBundle(
        each.bundle, [&] { isBought = true; }, [&] { isBought = false; }, each.needsNetwork);
    EXPECT_EQ(isBought, each.isBought) << each.bundle;
    EXPECT_EQ(ThePlayer().EnergyBalance(), each.balance) << each.bundle;
    EXPECT_EQ(IsOpen<MessagePopupController>(), !each.isBought) << each.bundle;
    UIManager::Instance()->CloseAllPopups();
  }
}

TEST_F(EconomyManagerTest, RegionsUnlockTheirProfilePictures) {
  Economy().LoadEconomyData({{.Id = "R1_USER_PROFILES", .Reward = {{"USER_PROFILE_VEZ", 1}}},
                             {.Id = "R2_USER_PROFILES", .Reward = {{"USER_PROFILE_KIT", 1}}},
                             {.Id = "R3_USER_PROFILES", .Reward = {{"USER_PROFILE_BEAN", 1}}}});
  UseRegions(game, {{}, {}}, 2);
  EXPECT_THAT(ProfileManager::Instance().UnlockedProfilePictures(),
              testing::ElementsAre("USER_PROFILE_VEZ", "USER_PROFILE_KIT"));
  EXPECT_EQ(PlayerRecord().playerIconId, "USER_PROFILE_KIT");
  EXPECT_EQ(Economy().GetProfileUnlockRegion("USER_PROFILE_BEAN"), -1);

  std::set<std::string> drawn;
  for (int player = 0; player < 30; ++player) {
    PlayerRecord().inventory.clear();
    PlayerRecord().playerIconId.reset();
    ProfileManager::Instance().UpdateExistingUserProfilePictures();
    drawn.insert(PlayerRecord().playerIconId.value_or(""));
  }
  EXPECT_THAT(drawn, testing::ElementsAre("USER_PROFILE_KIT", "USER_PROFILE_VEZ"));
}

}  // namespace
