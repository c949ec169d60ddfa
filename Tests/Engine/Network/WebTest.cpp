#include <gtest/gtest.h>

#include "Engine/Network/SilentWeb.h"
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
  EXPECT_EQ(heard, (std::vector<std::string>{"cancelled", "12", "offline"}));
}

}  // namespace
