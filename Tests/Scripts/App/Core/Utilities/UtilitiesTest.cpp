#include <gtest/gtest.h>

#include "Engine/App/Device.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Core/Utilities/AnimatorUtils.h"
#include "Scripts/App/Core/Utilities/Enumeration.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/App/Core/Utilities/PathExtensions.h"
#include "Scripts/App/Core/Utilities/SceneObjectUtils.h"
#include "Scripts/App/Core/Utilities/Screenshot.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Core/Utilities/Utils.h"
#include "Scripts/Teams/Records/TeamMessageData.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using Names = std::vector<std::string>;

TEST(UtilitiesTest, TextsKeepWholeCharacters) {
  using namespace StringExtensions;
  EXPECT_EQ(Truncate("abcdef", 3), "abc");
  EXPECT_EQ(Truncate("abc", 6), "abc");
  EXPECT_EQ(Truncate("Çağla", 3), "Çağ");
  EXPECT_EQ(UppercaseFirst("hELLO"), "Hello");
  EXPECT_EQ(UppercaseFirst("éCLAIR"), "Éclair");
  EXPECT_EQ(UppercaseFirst(""), "");
}

TEST(UtilitiesTest, NaturalOrderComparesNumbersByValue) {
  auto itself = [](const std::string& name) { return name; };
  EXPECT_EQ(Utils::OrderByAlphaNumeric(Names{"a10", "a2", "a1b", "a"}, itself),
            (Names{"a", "a1b", "a2", "a10"}));
}

TEST(UtilitiesTest, ASeedAlwaysShufflesAlike) {
  std::vector<int> first{1, 2, 3, 4, 5, 6, 7, 8}, second = first, sorted = first;
  ListExtensions::Shuffle(first, 42);
  ListExtensions::Shuffle(second, 42);
  EXPECT_EQ(first, second);
  EXPECT_NE(first, sorted);
  std::ranges::sort(first);
  EXPECT_EQ(first, sorted);
}

TEST(UtilitiesTest, ReadsTypedValuesFromMaps) {
  ValueMap map{{"name", "Diz"}, {"rank", 3'000'000'000}, {"none", nullptr}};
  EXPECT_EQ(DictionaryUtils::GetStr(map, "name"), "Diz");
  EXPECT_EQ(DictionaryUtils::GetStr(map, "rank"), std::nullopt) << "another kind";
  EXPECT_EQ(DictionaryUtils::GetStr(map, "none"), std::nullopt);
  EXPECT_EQ(PayloadHelper::GetValueFromPayload<std::int64_t>({.Payload = map}, "rank"),
            3'000'000'000);
}

TEST(UtilitiesTest, EnumerationsAreEqualWithinOneClass) {
  struct Fruit : Enumeration {
    using Enumeration::Enumeration;
  };
  struct Cake : Enumeration {
    using Enumeration::Enumeration;
  };
  EXPECT_EQ(Fruit(1, "Apple"), Fruit(1, "Another apple"));
  EXPECT_FALSE(Fruit(1, "Apple") == Cake(1, "Apple"));
  EXPECT_LT(Fruit(1, "Apple").CompareTo(Cake(2, "Bun")), 0);
}

TEST(UtilitiesTest, PathsHaveSlashesOnlyBetweenTheirParts) {
  EXPECT_EQ(PathExtensions::Combine({"a", "b", "c"}), "a/b/c");
  EXPECT_EQ(PathExtensions::Combine({}), "");
}

TEST(UtilitiesTest, LinksCarryEscapedTexts) {
  TestEngine engine;
  std::string link;
  Device::NoteLinks(&link);
  Utils::SendEmail("a@b.c", "Hi & bye", "1+1");
  EXPECT_EQ(link, "mailto:a@b.c?subject=Hi%20%26%20bye&body=1%2b1");
  Utils::SendSMS("555", "ü");
  EXPECT_EQ(link, "sms:555?body=%c3%bc");
}

TEST(UtilitiesTest, ListsAllThatIsBelowAnObjectParentsFirst) {
  TestEngine engine;
  Ref<SceneObject> top = SceneObject::Make("Top"), first = SceneObject::Make("First", top);
  SceneObject::Make("Second", top);
  SceneObject::Make("Inner", first);
  Names names;
  for (const auto& object : SceneObjectUtils::GetAllSceneObjects(top))
    names.push_back(object->Name());
  EXPECT_EQ(names, (Names{"First", "Inner", "Second"}));
}

TEST(UtilitiesTest, CurvesAreReadByPartsOfTheirLength) {
  TestEngine engine;
  Curve curve({{0, 0}, {2, 10, Easing::Linear}});
  EXPECT_EQ(AnimatorUtils::EvaluateNormalized(curve, 0.5f), 5);
  EXPECT_EQ(AnimatorUtils::EvaluateNormalized(curve, 1.5f), 0);
}

TEST(UtilitiesTest, NumberedScreenshotsKeepTheOldOnes) {
  TestEngine engine;
  using Screenshot::Destination;
  Files::Write("cake.png", "old");
  Files::Write("cake1.png", "old");
  std::shared_ptr<const Sprite> picture;
  Screenshot::TakeAndUse(
      "cake", [&](auto taken) { picture = taken; }, Destination::PersistentDataPath, true);
  engine.Step(3);
  EXPECT_TRUE(picture);
  EXPECT_TRUE(Files::Exists("cake2.png"));
  EXPECT_EQ(Files::Read("cake.png"), "old");
  EXPECT_EQ(Screenshot::Take("../cake", Destination::PersistentDataPath), "");
}

}  // namespace
