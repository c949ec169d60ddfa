/*
 * Checks the two web devices without a network. The silent one gives prepared answers, and the
 * file one reads what the test wrote into the engine's folder. Replies come through callbacks
 * while the engine steps.
 */
#include <gtest/gtest.h>

#include "Engine/Network/FileWeb.h"
#include "Engine/Network/SilentWeb.h"
#include "Engine/Storage/Files.h"
#include "Tests/Engine/TestEngine.h"

namespace {

TEST(WebTest, TheSilentOneAnswersWhatItWasTold) {
  TestEngine engine;
  SilentWeb web;
  web.Answer("https://host/version", "12");
  std::vector<std::string> heard;
  auto hear = [&](WebReply reply) { heard.push_back(reply.IsOk() ? reply.bytes : reply.problem); };
  web.Send({.url = "https://host/version"}, hear);
  web.Send({.url = "https://host/missing"}, hear);
  web.Cancel(web.Send({.url = "https://host/version"}, hear));
  engine.Step();
  // The cancelled request is heard first although it was sent last. An address without an answer
  // counts as offline.
  EXPECT_EQ(heard, (std::vector<std::string>{"cancelled", "12", "offline"}));
}

TEST(WebTest, ReadsFilesOnlyBelowTheRootThatItIsGiven) {
  TestEngine engine;
  Files::Write("the site/version", "12");
  // Lies beside the root, so the paths that climb out of it below would find a real file.
  Files::Write("secret", "password");
  const std::string root = FileAddressOf(Files::Folder() + "/the site");
  std::unique_ptr<WebDevice> web = MakeWebDevice();
  auto fetch = [&](std::string url, std::string fileRoot, bool onlyHead = false) {
    std::optional<FileReply> reply;
    dynamic_cast<FileWeb&>(*web).Fetch({{url}, onlyHead, 0, fileRoot},
                                       [&](FileReply came) { reply = came; });
    while (!reply) engine.Step();
    return *reply;
  };

  EXPECT_TRUE(fetch(root + "/version", root).IsOk());
  EXPECT_EQ(fetch(root + "/version", root).bytes, "12");
  EXPECT_EQ(fetch(root + "/version", root, true).length, 2);
  // Without a root no file is read at all.
  EXPECT_FALSE(fetch(root + "/version", "").IsOk());
  // The last path hides its two dots behind percent signs, which must not lead out of the root
  // either.
  for (const char* path : {"/missing", "/../secret", "/%2e%2e/secret"})
    EXPECT_FALSE(fetch(root + path, root).IsOk()) << path;
}

}  // namespace
