// Typical mistakes, each added alone to sound content.

#include <sstream>

#include <gmock/gmock.h>

#include "Backend/MakersCheck.h"
#include "Engine/Content/MadeLines.h"
#include "Engine/Storage/Files.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

using testing::ElementsAre;

struct Mistake {
  const char *rule, *file, *text;
  const char* complaint;
};

std::vector<std::string> Complaints(const std::string& rule,
                                    std::map<std::string, std::string> files) {
  ContentFiles::Add("mistake", std::move(files));
  std::vector<std::string> complaints;
  for (const ContentCheck::Complaint& complaint : MakersCheck::Run(rule))
    complaints.push_back(complaint.ToText());
  ContentFiles::Remove("mistake");
  return complaints;
}

/// A small catalogue, calendar and event without mistakes.
std::map<std::string, std::string> Sound() {
  return {{"Data/TurboStart.json", R"({ "bundles": [
             { "Id": "PRIZE_1", "Tags": ["GAMEBUNDLE"], "Reward": { "HARD_CURRENCY": 5 } },
             { "Id": "PRIZE_2", "Tags": ["IAPBUNDLE"], "PriceUsd": 99, "Reward": { "SEASON_PASS": 1 } }] })"},
          {"Data/Calendar.json", R"({
             "Fairs": { "first": "2023-01-02", "every": "1w", "length": "3d", "turns": ["Fair"] } })"},
          {"Data/Fair.json", R"({ "family": "progressEventConfig",
             "config": { "TotalLevelCount": 3, "ProgressRewards": [{ "LevelProgress": 3, "RewardBundleId": "PRIZE_1" }] } })"}};
}

constexpr Mistake Mistakes[] = {
    {"Catalogue", "Data/TurboStart.json",
     R"({ "bundles": [{ "Id": "A", "Reward": { "HARD_CURENCY": 5 } }] })",
     "Content/Data/TurboStart.json:1: there is no item HARD_CURENCY. Is it HARD_CURRENCY?"},
    {"Catalogue", "Data/TurboStart.json", R"({ "bundles": [{ "Id": "A" },
       { "Id": "A" }] })",
     "Content/Data/TurboStart.json:2: there is another bundle A"},
    {"Catalogue", "Data/TurboStart.json",
     R"({ "bundles": [{ "Id": "A", "Tags": ["IAPBUNDLE"] }] })",
     "Content/Data/TurboStart.json:1: A is sold for money, and has no PriceUsd"},
    {"Catalogue", "Data/TurboStart.json",
     R"({ "bundles": [{ "Id": "A", "Tags": ["IAPBUNDLE"], "PriceUsd": "1.99" }] })",
     "Content/Data/TurboStart.json:1: cannot read \"1.99\" as a whole number"},
    {"Catalogue", "Data/TurboStart.json", R"({ "bundles": [{ "Id": "A", "Reward": {} }] })",
     "Content/Data/TurboStart.json:1: this prize is nothing"},
    {"Catalogue", "Data/TurboStart.json",
     R"({ "bundles": [{ "Id": "A", "Reward": { "UNLIMITED_LIVES": 30 } }] })",
     "Content/Data/TurboStart.json:1: UNLIMITED_LIVES is a time in milliseconds"},
    {"Calendar", "Data/Fair.json", R"({ "family": "progressEventConfig", "config": {
       "TotalLevelCount": 3,
       "ProgressRewards": [{ "LevelProgress": 1 }, { "LevelProgress": 3, "RewardBundleId": "PRIZE_1" }] } })",
     "Content/Data/Fair.json:3: it needs RewardBundleId"},
    {"Calendar", "Data/Fair.json", R"({ "family": "hotStreakEventConfig", "config": {
       "tierLoss": 1 } })",
     "Content/Data/Fair.json:2: tierLoss is written TierLoss"},
    {"Calendar", "Data/Fair.json", R"({ "family": "progressEventConfig", "config": {
       "ProgressRewards": [{ "RewardBundleId": "PRIZE_11" }] } })",
     "Content/Data/Fair.json:2: there is no bundle PRIZE_11. Is it PRIZE_1?"},
    {"Calendar", "Data/Fair.json", R"({ "family": "progressEventConfig", "config": {
       "TotalLevelCont": 12 } })",
     "Content/Data/Fair.json:2: nobody reads TotalLevelCont. Is it TotalLevelCount?"},
    {"Calendar", "Data/Fair.json", R"({ "family": "hotStreakEventConfig", "config": { "Tiers": [
       { "Boosters": ["MATCH4_RANDOM_REPLACEMENT"] },
       { "Boosters": ["MATCH4_RANDOM_REPLACEMENT", "MATCHL_RANDOM_REPLACEMENT"] },
       { "Boosters": ["MATCH4_RANDOM_REPLACEMENT", "MATCHL_RANDOM_REPLACEMENT"], "ExtraMoves": 2 }] } })",
     "Content/Data/Fair.json:4: this look of the hot streak shows tier 3 with 3 boosters, and no "
     "extra moves"},
    {"Calendar", "Data/Fair.json", R"({ "family": "ladderEventConfig", "config": {
       "SceneName": "CakePartyScene", "RewardBundleId": "PRIZE_1", "LevelIds": [1, 2, 3, 4, 999] } })",
     "Content/Data/Fair.json:2: there is no level 999"},
    {"Calendar", "Data/Fair.json", R"({ "family": "ladderEventConfig", "config": {
       "SceneName": "CakePartyScene", "RewardBundleId": "PRIZE_1", "LevelIds": [1, 2, 3, 2, 5] } })",
     "Content/Data/Fair.json:2: this ladder needs 5 different levels"},
    {"Calendar", "Data/Fair.json", R"({ "family": "firstTryTreasuresEventConfig", "config": {
       "Tiers": [] } })",
     "Content/Data/Fair.json:2: it needs Tiers"},
    {"Calendar", "Data/Calendar.json", R"({
       "Fairs": { "first": "2023-13-02", "every": "1w", "length": "3d", "turns": ["Fair"] } })",
     "Content/Data/Calendar.json:2: \"first\" is no date like 2023-01-03T20:00"},
    {"Calendar", "Data/Calendar.json", R"({
       "Fairs": { "first": "2023-01-02", "every": "1w", "length": "3d", "turns": ["Fare"] } })",
     "Content/Data/Calendar.json:2: Content/Data has no readable Fare. Is it Fair?"},
    {"Calendar", "Data/Fair.json", R"({ "family": "progressEventConfig"
       "config": {} })",
     "Content/Data/Fair.json:2: a comma or a closing brace was expected"},
    {"Remote values", "Data/remoteConfigDefaults.json", R"({
       "maxAvailableQest": "72" })",
     "Content/Data/remoteConfigDefaults.json:2: there is no remote value maxAvailableQest. Is it "
     "maxAvailableQuest?"},
    {"Remote values", "Data/remoteConfigDefaults.json", R"({ "download_timeout": "soon" })",
     "Content/Data/remoteConfigDefaults.json:1: expected a whole number"},
    {"Remote values", "Data/remoteConfigDefaults.json", R"({ "eventMgr": {
       "OverridingNoticePlacements": { "hotStreaksEventConfig": "HUD" } } })",
     "Content/Data/remoteConfigDefaults.json:2: there is no family of events "
     "hotStreaksEventConfig. "
     "Is it hotStreakEventConfig?"},
    {"Remote values", "Data/remoteConfigDefaults.json", R"({ "ads_cap": {
       "QUEST": { "RewardType": "HARD_CURENCY" } } })",
     "Content/Data/remoteConfigDefaults.json:2: there is no reward of advertisements HARD_CURENCY. "
     "Is it HARD_CURRENCY?"},
    {"Remote values", "Data/remoteConfigDefaults.json", R"({ "maxAvailableCakeSet": 99 })",
     "Content/Data/remoteConfigDefaults.json:1: it opens episode 99, whose cakes nobody has drawn"},
    {"Templates", "Templates/Store/Offer.json", R"({ "Rectangle": {}, "children": {
       "Title": { "text": "Btn_Contine" } } })",
     "Content/Templates/Store/Offer.json:2: there is no text Btn_Contine. Is it Btn_Continue?"},
    {"Texts", "Texts/xx/Store.json", R"({ "Popups": { "Title": "Store" },
       "Title": "Shop" })",
     "Content/Texts/xx/Store.json:2: there is another text Title"},
    {"Texts", "Texts/xx/Store.json", R"({ "Title": "Hello, {nam}!" })",
     "Content/Texts/xx/Store.json:1: nobody fills {nam}"},
    {"Texts", "Texts/xx/Store.json", R"({ "Title": "{0} <3 <bold>{1:00}</b>" })",
     "Content/Texts/xx/Store.json:1: there is no tag <bold>"},
    {"Graphs", "Graphs/Nap.json", R"({ "states": { "Nap": { "actions": [
       { "Wiat": { "seconds": 1 } }] } } })",
     "Content/Graphs/Nap.json:2: there is no action Wiat"},
    {"Graphs", "Graphs/Nap.json", R"({ "states": { "Nap": { "actions": [
       { "Wait": { "secnds": 1 } }] } } })",
     "Content/Graphs/Nap.json:2: Wait has no parameter secnds"},
    {"Levels", "Levels/Level7.bytes", R"({ "LD": { "LevelID": 7 } })",
     "Content/Levels/Level7.bytes: there is no board"},
    {"SaleThemes", "Data/SaleThemes.json", R"({ "autumn": {
         "popup": "IAPSalePopupController_Moon", "length": "2 days" } })",
     "Content/Data/SaleThemes.json:2: \"2 days\" is no length like 1d12h"},
    {"SaleThemes", "Data/SaleThemes.json", R"({ "moon": {
         "popup": "IAPSaleDecorationPopupController_Moon", "starts": "07-15" } })",
     "Content/Data/SaleThemes.json:1: it needs the texts title_iap_moon, msg_iap_moon, "
     "msg_iap_moon_preview"},
    {"SaleThemes", "Data/SaleThemes.json", R"({ "autumn": { "popup": "IAPSalePopupController_A" },
         "winter": { "popup": "IAPSalePopupController_A" } })",
     "Content/Data/SaleThemes.json:2: another sale has IAPSalePopupController_A, and each needs "
     "its own"},
    {"SaleThemes", "Data/SaleThemes.json",
     R"({ "moon": { "notice": "IAPSalePopupController_M" } })",
     "Content/Data/SaleThemes.json:1: IAPSalePopupController_M does not begin with IAPSaleNotice"},
    {"SaleThemes", "Data/SaleThemes.json", R"({ "moon": { "reward": "IAP_REWARD_MOON" } })",
     "Content/Data/SaleThemes.json:1: there is no template IAP_REWARD_MOON"},
    {"SaleThemes", "Data/SaleThemes.json", R"({ "Autumn": { "starts": "09-20" } })",
     "Content/Data/SaleThemes.json:1: Autumn has capital letters, so this sale never comes"},
};

TEST(ContentCheck, NamesEachMistakeOnceWithFileLineAndCause) {
  TestGame game;
  for (const char* rule : {"Catalogue", "Calendar"})
    EXPECT_THAT(Complaints(rule, Sound()), ElementsAre());
  for (const Mistake& mistake : Mistakes) {
    auto files = Sound();
    files[mistake.file] = mistake.text;
    EXPECT_THAT(Complaints(mistake.rule, files), ElementsAre(mistake.complaint)) << mistake.file;
  }
}

TEST(ContentCheck, WhatAllTurnsLackIsMissingInTheirTemplate) {
  TestGame game;
  auto files = Sound();
  files["Data/Fair.json"] = R"({ "family": "firstTryTreasuresEventConfig",
     "config": { "RepeatsCount": 1 } })";
  auto complaints = [&](const std::string& ofSecond) {
    files["Data/Calendar.json"] =
        R"({ "Fairs": { "first": "2023-01-02", "every": "1w", "length": "3d", "turns": [
       { "extends": "Fair", "config": { "UnlockLevelId": 2 } },
       { "extends": "Fair", "config": { )" +
        ofSecond + "} }] } }";
    return Complaints("Calendar", files);
  };
  EXPECT_THAT(complaints(R"("UnlockLevelId": 3)"),
              ElementsAre("Content/Data/Fair.json:2: it needs Tiers"));
  EXPECT_THAT(complaints(R"("Tiers": [{ "MedalsCount": 1, "RewardBundleId": "PRIZE_1" }])"),
              ElementsAre("Content/Data/Calendar.json:2: it needs Tiers"));
}

/// The content build notes which line each part came from.
TEST(ContentCheck, WhatIsMadeOfAScreenplayIsToldByItsLine) {
  const std::string made = "build/content/Story/Content/Data/StoryCatalogue.json";
  const std::string catalogue = Files::Read(Files::Packaged(made)).value();
  const std::string line =
      MadeLines().Find(made, catalogue.find("Reward", catalogue.find("CHEST_2\"")));
  std::istringstream story(
      Files::Read(Files::Packaged("Content/Stories/" + line.substr(0, line.find(':')))).value());
  std::string text;
  for (int number = std::stoi(line.substr(line.find(':') + 1)); number > 0; --number)
    std::getline(story, text);
  EXPECT_THAT(text, testing::StartsWith("chapter 2 "));
}

TEST(ContentCheck, OneMistakeHidesNoOther) {
  TestGame game;
  auto files = Sound();
  files["Data/Calendar.json"] = R"({ "Fairs": {
     "first": "2023-13-02", "every": "1w", "length": "3d", "turns": ["Fair", "Fare"] } })";
  files["Data/Fair.json"] = R"({ "family": "hotStreakEventConfig", "config": { "Tiers": [
     { "Boosters": ["SPOON"] },
     { "Boosters": ["MATCH4_RANDOM_REPLACEMENT"] },
     { "Boosters": [1010, 1011, 1012] }] } })";
  EXPECT_THAT(
      Complaints("Calendar", files),
      ElementsAre("Content/Data/Calendar.json:1: \"first\" is no date like 2023-01-03T20:00",
                  "Content/Data/Calendar.json:2: Content/Data has no readable Fare. Is it Fair?",
                  "Content/Data/Fair.json:2: no such value: SPOON",
                  "Content/Data/Fair.json:3: this look of the hot streak shows tier 2 with 2 "
                  "boosters, and no extra moves"));
}

TEST(ContentCheck, AMemberIsReadIfAnybodyReadsIt) {
  TestGame game;
  auto complaints = [](const char* config) {
    return Complaints("Remote values", {{"Data/remoteConfigDefaults.json", config}});
  };
  // The game reads one member, the back end the other.
  EXPECT_THAT(complaints(R"({ "teamConfig": { "PreviewLevelId": 23, "MaxLivesPerRequest": 5 } })"),
              ElementsAre());
  // One member says when the popup opens, the other what it shows.
  EXPECT_THAT(
      complaints(R"({ "show_survey_popup": { "placement": "LevelComplete", "url": "a" } })"),
      ElementsAre());
}

}  // namespace
