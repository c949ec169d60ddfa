#include "Scripts/Content/LanguageManager.h"

#include "Backend/Site/LocalSite.h"
#include "Engine/Content/Bundle.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Wording.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

TEST(DeviceLanguageTest, ChoosesTheGamesLanguage) {
  TestEngine engine;
  const std::pair<const char*, const char*> cases[] = {
      {"de-AT", "de"},    {"pt-BR", "pt"},         {"ja", "ja"},      {"nl-NL", "en"}, {"zh", "en"},
      {"zh-CN", "zh-CN"}, {"zh-Hans-HK", "zh-CN"}, {"zh-HK", "zh-TW"}};
  for (const auto& [device, code] : cases) {
    Device::SetLanguage(device);
    EXPECT_EQ(LanguageManager::GetCodeForSystemLanguage(), code) << device;
  }
  LanguageManager::SetLanguage("zh-TW");
  EXPECT_EQ(LanguageManager::GetSystemLanguageSource(), "chinese");
}

class LanguageManagerTest : public PlayerTest {
 protected:
  static Ref<Text> Label(const std::string& key) {
    const ValueMap words{{"rect", ValueMap()}, {"text", key}};
    return Templates::Make(Templates::Read(words, "test"))->Get<Text>();
  }
};

TEST_F(LanguageManagerTest, TextsAreFinishedForTemplatesAndCodeAlike) {
  PlayerRecord().playerName = "<b>{USER_NAME}";
  Terms::AddSource("test", "en",
                   {{"Hello", "Hi {USER_NAME}, {USER_NAME}"},
                    {"Blank", ""},
                    {"Shiny", R"(<material="Tin">a<material="Sky">b<material="Tin">)"}});
  const std::pair<const char*, const char*> cases[] = {
      {"Hello", "Hi <lt>b<gt>{USER_NAME}, <lt>b<gt>{USER_NAME}"},
      {"Blank", ""},
      {"Shiny", R"(a<material="Sky">b)"},
      {"Unwritten", "<!-Missing Translation [Unwritten]-!>"}};
  for (const auto& [key, text] : cases) {
    EXPECT_EQ(Localize(key), text);
    EXPECT_EQ(Label(key)->GetText(), text);
  }
  EXPECT_EQ(Logged("translation for localization key Unwritten"), 1);
}

TEST_F(LanguageManagerTest, TheFirstVariantOfAKeyHoldsUntilARestart) {
  Terms::AddSource("test", "en", {{"Offer", "Buy"}, {"Offer_B", "Grab"}, {"Plain", "Plain"}});
  Ref<Text> shown = Label("Offer");
  EXPECT_EQ(shown->GetText(), "Buy");
  SetRemote("language_keys_experiment", R"({"Offer": "B", "Plain": "C"})");
  LanguageManager::Instance()->SetKeyExperimentVariant("Offer", "C");
  EXPECT_EQ(shown->GetText(), "Grab");
  EXPECT_EQ(Localize("Plain"), "<!-Missing Translation [Plain_C]-!>");
  Events::Raise(ApplicationRestartEvent());
  EXPECT_EQ(Localize("Offer"), "Buy");
}

TEST_F(LanguageManagerTest, ALanguageWithoutTextsIsEnglishAfterOneLogLine) {
  Terms::AddSource("test", "en", {{"One", "one"}, {"Two", "two"}});
  Terms::AddSource("test", "fr", {{"One", "un"}});
  Device::SetLanguage("de-DE");
  LanguageManager::RefreshLocalization();
  EXPECT_EQ(PlayerRecord().playerLanguage, "de");
  EXPECT_EQ(Localize("One") + Localize("Two"), "onetwo");
  EXPECT_EQ(LanguageManager::GetLocalizedText("One", "French"), "un");
  EXPECT_EQ(Terms::FaceLanguage(), "en");
  EXPECT_EQ(Logged("Empty German translation"), 1);
}

TEST_F(LanguageManagerTest, WithoutItsFontTheGameGoesOnInEnglishUntilItIsOnline) {
  GoOffline();
  Device::SetLanguage("ja-JP");
  LanguageManager::RefreshLocalization();
  bool hasAnswered = false;
  LanguageManager::Instance()->LoadTMPLanguageAssetBundle("", [&] { hasAnswered = true; });
  EXPECT_TRUE(game.StepUntil([&] { return hasAnswered; }));
  EXPECT_EQ(LanguageManager::CurrentLanguageShortcode(), "en");
  GameManager::Instance()->SetOffline(false);
  EXPECT_EQ(LanguageManager::CurrentLanguageShortcode(), "ja");
}

class HostedTextsTest : public LanguageManagerTest {
 protected:
  void SetUp() override {
    LocalSite::Instance().PutBundle(
        "languages.asset",
        Bundle::Pack({{"Data/LanguageSource.json", R"({"en": {"Downloading": "Fetching"}})"}}));
    PlayerTest::SetUp();
  }
};

TEST_F(HostedTextsTest, LieOverThePackagedOnesAndLeaveThoseOfRegions) {
  const std::string packaged = Localize("Ended");
  ContentFiles::Add("region", {{"Texts/en/Harbour.json", R"({"Quest": "Mend the pier"})"}});
  EXPECT_TRUE(Await([](auto done) { LanguageManager::LoadRemoteLanguageSource(done, false); }));
  EXPECT_EQ(Localize("Downloading"), "Fetching");
  EXPECT_EQ(Localize("Ended"), packaged);
  EXPECT_EQ(Localize("Quest"), "Mend the pier");
}

}  // namespace
