#include "Tests/Backend/TestServer.h"

namespace {

using testing::ElementsAre;

class PushTokensTest : public ServerTest {
 protected:
  void Set(const std::string& user, const std::string& device, const std::string& token) {
    CallAs(user, "SET_PUSH_TOKEN", {{"DEVICE_ID", device}, {"TOKEN", token}});
  }
  std::vector<std::string> Tokens() {
    std::vector<std::string> tokens;
    for (const auto& row : backend->Tables().Run("SELECT token FROM push_tokens ORDER BY token"))
      tokens.push_back(row[0].ToText());
    return tokens;
  }
};

TEST_F(PushTokensTest, KeepsTheLastUserOfEachDeviceUntilTheyAreDeleted) {
  Set("ann", "phone", "old");
  Set("ann", "phone", "a");
  Set("ann", "tablet", "b");
  Set("bo", "phone", "c");
  Set("bo", "watch", "withdrawn");
  Set("bo", "watch", "");
  Set("bo", "", "of no device");
  EXPECT_THAT(Tokens(), ElementsAre("b", "c"));

  CallAs("ann", "RESET_PLAYER_DATA");
  EXPECT_THAT(Tokens(), ElementsAre("c"));
}

}  // namespace
