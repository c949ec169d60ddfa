#include "Engine/Text/Terms.h"

#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Tests/Engine/TestEngine.h"

namespace {

TEST(TermsTest, ComeFromTheLanguageThenFromEnglish) {
  TestEngine engine;
  ContentFiles::Add("test", {{"Texts/en/Shop.json",
                              R"({"Btn_Made_Up": "Buy {0}", "messages": {"Msg_Sold": "Sold"}})"},
                             {"Texts/de/Shop.json", R"({"Btn_Made_Up": "{0} kaufen"})"}});
  int changes = 0;
  Terms::LanguageChanged().Add([&] { ++changes; });
  EXPECT_EQ(Localize("Btn_Made_Up", 3), "Buy 3");
  Terms::SetLanguage("de");
  Terms::SetLanguage("de");
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(Localize("Btn_Made_Up", 3), "3 kaufen");
  EXPECT_EQ(Terms::Get("Msg_Sold"), "Sold");
  EXPECT_EQ(Terms::Get("Msg_Gone"), "Msg_Gone");
  EXPECT_FALSE(Terms::Has("Msg_Gone"));
  EXPECT_THAT(Terms::Languages(), testing::IsSupersetOf({"de", "en"}));
}

TEST(TermsTest, LaterSourcesWinUntilTheyAreRemoved) {
  TestEngine engine;
  ContentFiles::Add("test", {{"Texts/en/Shop.json", R"({"Btn_Made_Up": "Buy"})"}});
  EXPECT_EQ(Terms::Get("Btn_Made_Up"), "Buy");
  Terms::AddSource("event", "en", {{"Btn_Made_Up", "Grab"}, {"Msg_Event", "Hooray"}});
  EXPECT_EQ(Terms::Get("Btn_Made_Up"), "Grab");
  EXPECT_EQ(Terms::Get("Msg_Event"), "Hooray");
  Terms::RemoveSource("event");
  EXPECT_EQ(Terms::Get("Btn_Made_Up"), "Buy");
  ContentFiles::Remove("test");
  EXPECT_FALSE(Terms::Has("Btn_Made_Up"));
}

}  // namespace
