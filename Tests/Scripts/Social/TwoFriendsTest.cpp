#include <fstream>

#include "Engine/Storage/ScratchFolder.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Tests/Backend/TwoGames.h"
#include "Tests/Scripts/App/StartAs.h"

namespace {

MailManager& Inbox() { return MailManager::Instance(); }

void Fetch(TestGame& game) {
  Inbox().FetchMail();
  game.StepSeconds(2);
}

/// Takes the other player's life, and returns the type of its mail.
InGameMessageType TakeLife(TestGame& game, const std::string& from) {
  Fetch(game);
  for (const SharedInboxItem& item : std::vector(Inbox().Mail)) {
    const auto* mail = item->First<InGameMailInboxMessage>();
    if (!mail || mail->From != from) continue;
    InGameMessageType type = mail->Type;
    Inbox().ConsumeItem(item);
    game.StepSeconds(2);
    return type;
  }
  return InGameMessageType::Generic;
}

/// Ada shares a link and sends a life. Bob follows the link, and the game answers the life.
void PlayOneGame() {
  TwoGames::Game game;
  game.KeepCalm();
  TwoGames::MeetAt("start");
  ASSERT_TRUE(
      StartAs(game, "AfterTutorial", {{"--backend", TwoGames::Folder() + "/Village.sqlite"}}));
  bool isAda = TwoGames::Name() == "Ada";
  auto pathOf = [](const std::string& name) { return TwoGames::Folder() + "/" + name + ".id"; };
  std::ofstream(pathOf(TwoGames::Name())) << AuthManager::Instance().UserId();
  TwoGames::MeetAt("link");
  std::string other;
  std::ifstream(pathOf(isAda ? "Bob" : "Ada")) >> other;
  PlayerRecord().currentLives = 1;
  if (!isAda) {
    SDKManager::Instance()->TryParseLink("bwk://invite/" + other);
    game.StepSeconds(2);
  }
  TwoGames::MeetAt("friends");
  Fetch(game);
  EXPECT_TRUE(SocialManager::Instance()->RefreshGameFriendsEligibility().gsFriends.contains(other));
  if (isAda) {
    SocialManager::Instance()->SendInGameMailLifeRequest(other, InGameMessageType::SendLife);
    game.StepSeconds(2);
  }
  TwoGames::MeetAt("sent");
  if (!isAda) EXPECT_EQ(TakeLife(game, other), InGameMessageType::SendLife);
  TwoGames::MeetAt("answered");
  if (isAda) EXPECT_EQ(TakeLife(game, other), InGameMessageType::ReplySendLife);
  EXPECT_EQ(ThePlayer().CurrentLives(), 2);
}

TEST(TwoFriendsTest, MeetByALinkAndALifeGoesThereAndBack) {
  if (TwoGames::IsOne()) return PlayOneGame();
  ScratchFolder shared;
  TwoGames::Run(shared, {"start", "link", "friends", "sent", "answered"});
}

}  // namespace
