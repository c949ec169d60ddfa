#include "Backend/SignIn/RememberedUser.h"

#include <gmock/gmock.h>

#include "Engine/Core/Log.h"
#include "Tests/Engine/TestEngine.h"

namespace {

const AuthUser Willow{"WILLOW", {{"facebook.com", "77"}}};

TEST(RememberedUserTest, OutlivesTheDamageOfEitherFile) {
  TestEngine engine;
  std::string log;
  int listener = Log::Listen([&](const Log::Entry& entry) { log += entry.text; });
  EXPECT_FALSE(RememberedUser().Get());
  EXPECT_EQ(log, "") << "a first start is no damage";
  RememberedUser().Set(Willow);
  for (const char* damage : {"", R"({"id":"WIL)", "\xff\x01", R"({"id":"../x"})"}) {
    for (std::string file : {"SignedInUser.json", "SignedInUser.spare.json"}) {
      log.clear();
      Files::Write(file, damage);
      EXPECT_EQ(RememberedUser().Get(), Willow) << file << damage;
      EXPECT_EQ(Files::Read(file + ".broken"), damage);
      EXPECT_THAT(log, testing::HasSubstr(file + " is damaged"));
    }
  }
  Log::StopListening(listener);
}

TEST(RememberedUserTest, NoticesASingleWrongLetter) {
  TestEngine engine;
  RememberedUser().Set(Willow, "SECRET");
  for (std::string file : {"SignedInUser.json", "SignedInUser.spare.json"}) {
    for (const char* word : {"WILLOW", "SECRET"}) {
      std::string text = Files::Read(file).value();
      ++text[text.find(word)];
      Files::Write(file, text);
      RememberedUser user;
      EXPECT_EQ(user.Get(), Willow);
      EXPECT_EQ(user.Secret(), "SECRET");
    }
  }
}

TEST(RememberedUserTest, GivesAnOlderFolderItsSpareCopy) {
  TestEngine engine;
  Files::Write("SignedInUser.json", R"({"id":"WILLOW","providers":{"facebook.com":"77"}})");
  EXPECT_EQ(RememberedUser().Get(), Willow);
  Files::Remove("SignedInUser.json");
  EXPECT_EQ(RememberedUser().Get(), Willow);
}

TEST(RememberedUserTest, IsWrittenOnceTheFolderAllowsIt) {
  TestEngine engine;
  RememberedUser user;
  Files::Write("SignedInUser.json/in the way", "");
  user.Set(Willow);
  Files::Remove("SignedInUser.json");
  engine.StepSeconds(31);
  EXPECT_EQ(RememberedUser().Get(), Willow);
}

}  // namespace
