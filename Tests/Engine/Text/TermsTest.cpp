#include "Engine/Text/Terms.h"

#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Tests/Engine/TestEngine.h"

namespace {

TEST(TermsTest, ComeFromTheLanguageThenFromEnglish) {
  TestEngine engine;
  ContentFiles::Add("test", {{"Texts/en/Shop.json",
                              R"({"Btn_Buy": "Buy {0}", "messages": {"Msg_Sold": "Sold"}})"},
                             {"Texts/de/Shop.json", R"({"Btn_Buy": "{0} kaufen"})"}});
  int changes = 0;
  Terms::LanguageChanged().Add([&] { ++changes; });
  EXPECT_EQ(Localize("Btn_Buy", 3), "Buy 3");
  Terms::SetLanguage("de");
  Terms::SetLanguage("de");
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(Localize("Btn_Buy", 3), "3 kaufen");
  EXPECT_EQ(Terms::Get("Msg_Sold"), "Sold");
  EXPECT_EQ(Terms::Get("Msg_Gone"), "Msg_Gone");
  EXPECT_FALSE(Terms::Has("Msg_Gone"));
  EXPECT_THAT(Terms::Languages(), testing::IsSupersetOf({"de", "en"}));
}

TEST(TermsTest, LaterSourcesWinUntilTheyAreRemoved) {
  TestEngine engine;
  ContentFiles::Add("test", {{"Texts/en/Shop.json", R"({"Btn_Buy": "Buy"})"}});
  EXPECT_EQ(Terms::Get("Btn_Buy"), "Buy");
  Terms::AddSource("event", "en", {{"Btn_Buy", "Grab"}, {"Msg_Event", "Hooray"}});
  EXPECT_EQ(Terms::Get("Btn_Buy"), "Grab");
  EXPECT_EQ(Terms::Get("Msg_Event"), "Hooray");
  Terms::RemoveSource("event");
  EXPECT_EQ(Terms::Get("Btn_Buy"), "Buy");
  ContentFiles::Remove("test");
  EXPECT_FALSE(Terms::Has("Btn_Buy"));
}

}  // namespace
