#pragma once

#include "Backend/Domains/Mail.h"
#include "Engine/Data/Json.h"
#include "Scripts/Social/FriendsPage/FriendListAddon.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Tests/Scripts/Data/PlayerTest.h"

/// A player who knows the friends page, and gets mail.
class SocialTest : public PlayerTest {
 protected:
  using Type = InGameMessageType;

  void SetUp() override {
    game.KeepCalm();
    PlayerTest::SetUp();
    PlayerRecord().completedFtues.push_back(FriendListAddon::VIRAL_FTUE_NAME);
  }

  static MailManager& Inbox() { return MailManager::Instance(); }
  static SocialManager& Social() { return *SocialManager::Instance(); }

  void Post(Type type, Value payload, std::string from = "") {
    InGameMessage mail{.Type = type, .From = std::move(from), .Payload = std::move(payload)};
    Backend().Cloud().Do(UserId(),
                         [&](const Request& request) { Mail::Send(request, UserId(), mail); });
  }
  void PostLives(int count, Type type = Type::SendLife) {
    for (int i = 0; i < count; ++i) Post(type, ValueMap{{"Lives", 1}}, "somebody");
  }
  static Value Coins(int amount) {
    return ValueMap{{"RewardMap", WriteJson(ValueMap{{"HARD_CURRENCY", amount}})}};
  }
  /// Replaces a function's list of mail.
  static void AnswerWith(const std::string& function, const Value& messages) {
    Backend().Functions().Replace(function, [messages](const ValueMap&) {
      return FunctionReply{StatusCode::Ok, ValueMap{{"messages", messages}}};
    });
  }
  /// The next call succeeds at the back end, but fails for the game.
  static void LoseNextAnswer(const std::string& function) {
    Backend().Functions().Replace(function, [function](const ValueMap& data) {
      Backend().Functions().Replace(function, {});
      Backend().Cloud().Answer({function, data}, Backend().Auth().Token());
      return FunctionReply{StatusCode::Unavailable};
    });
  }
  bool Fetch() {
    return Await([](auto done) { Inbox().FetchMail(done); });
  }
  bool Take(const SharedInboxItem& item) {
    return Await([&](auto done) { Inbox().ConsumeItem(item, done); });
  }
  static std::size_t LeftAtTheBackEnd() {
    return Backend().Tables().Run("SELECT id FROM mail WHERE user = ?", {UserId()}).size();
  }
};
