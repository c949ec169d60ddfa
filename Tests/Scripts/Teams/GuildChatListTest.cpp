#include "Engine/Interface/Text.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Teams/Chat/ChatEvents.h"
#include "Scripts/Teams/Chat/Entries/GuildChatJoinRequestComponent.h"
#include "Scripts/Teams/Chat/GuildChatListAddon.h"
#include "Scripts/Teams/Chat/GuildChatRefresher.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Tests/Scripts/Teams/TeamTest.h"

namespace {

using PlayerKeyValue::Key;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

/// The player's own team with Mia. The test says what the back end replies for its chat.
class GuildChatListTest : public TeamTest {
 protected:
  void SetUp() override {
    TeamTest::SetUp();
    Backend().Functions().Replace("teamGetMessages", [this](const ValueMap& asked) {
      after = asked.Find("afterMillis") ? asked.Find("afterMillis")->ToLong() : -1;
      return FunctionReply{StatusCode::Ok, Chat()};
    });
    ShowTeam({});
    ContentFiles::Add("chat", {{"Templates/TestChat.json", R"({
      "rect": { "width": 900, "height": 900 }, "Mask": {},
      "ScrollView": { "content": "Content" },
      "GuildChatListAddon": { "content": "Content", "noChatText": "Empty" },
      "GuildChatRefresher": { "chatList": ".", "scrollRect": ".", "spinnerBottom": "Spinner" },
      "children": {
        "Content": { "rect": { "bottom": 0 }, "LineLayout": { "vertical": true }, "SizeFitter": { "height": true } },
        "Empty": { "literal": "No chat" },
        "Spinner": {} } })"}});
    Ref<SceneObject> chat =
        Templates::Make("TestChat", GameCanvas::Instance()->GetPopupTransform(false));
    list = chat->Get<GuildChatListAddon>();
    refresher = chat->Get<GuildChatRefresher>();
    game.StepSeconds(1);
  }

  static ValueMap TeamWith(const ValueMap& applicants) {
    ValueMap profile{{"playerName", "Somebody"}};
    return {{"teamId", "T"},
            {"leaderUserId", UserId()},
            {"members", ValueMap{{UserId(), profile}, {"Mia", profile}}},
            {"pendingMembers", applicants}};
  }
  void ShowTeam(const ValueMap& applicants) {
    Teams().ParseTeamData(TeamWith(applicants), false);
    game.StepSeconds(0.5);
  }
  void Write(const std::string& user, const std::string& text, std::int64_t time,
             const char* type = "USER_CHAT") {
    messages.push_back(ValueMap{{"messageId", "M" + ToText(time)},
                                {"sender", ValueMap{{"userId", user}}},
                                {"timestampMillis", time},
                                {"text", text},
                                {"type", type}});
  }
  void AskForLives(const std::string& user, std::int64_t time, int received = 0) {
    ValueMap givers;
    for (int i = 0; i < received; ++i) givers["Giver" + ToText(i)] = ValueMap();
    requests[user] = ValueMap{{"timestampMillis", time}, {"received", givers}};
  }
  Value Chat() const { return ValueMap{{"chatMessages", messages}, {"lifeRequests", requests}}; }
  /// Fetches the chat and lets the list show it.
  bool Load() {
    EXPECT_TRUE(Await([](auto done) { Teams().GetTeamMessages({}, done); }));
    Task<bool> pass = list->LoadUnseenChatItems();
    EXPECT_TRUE(game.StepUntil([&] { return !pass.IsRunning(); }));
    return pass.Result();
  }
  /// All texts of each entry, from the top.
  std::vector<std::string> Shown() const {
    std::vector<std::string> entries;
    Ref<SceneObject> content = list->Object()->Find("Content");
    for (int i = 0; i < content->ChildCount(); ++i) {
      std::string& entry = entries.emplace_back();
      for (const auto& text : content->Child(i)->GetAllBelow<Text>())
        entry += text->GetText() + " ";
    }
    return entries;
  }
  static int Unseen() { return PlayerKeyValue::GetIntValue(Key::UnseenChatMessageCount); }

  Value::List messages;
  ValueMap requests;
  std::int64_t after = 0;
  Ref<GuildChatListAddon> list;
  Ref<GuildChatRefresher> refresher;
};

TEST_F(GuildChatListTest, EntriesStandInTheirTimeAndNewsOnlyOnce) {
  Write("Mia", "second", 200);
  Write("Mia", "poke", 250, "POKE_SENT");
  Write("Mia", "fourth", 400);
  EXPECT_TRUE(Load());
  Write("Mia", "third", 300);
  AskForLives("Mia", 100);
  EXPECT_TRUE(Load());
  EXPECT_EQ(list->EntryCount(), 4);
  EXPECT_THAT(Shown(), ElementsAre(testing::_, HasSubstr("second"), HasSubstr("third"),
                                   HasSubstr("fourth")));
  EXPECT_FALSE(Load());
  AskForLives("Mia", 100, 2);
  EXPECT_TRUE(Load());
  AskForLives("Mia", 100, Teams().TeamRemoteConfig().MaxLivesPerRequest);
  Load();
  EXPECT_EQ(list->EntryCount(), 3);
}

TEST_F(GuildChatListTest, AnEntryAgesWhileItIsSeen) {
  Write("Mia", "pie?", PlayerClockManager::CurrentEpoch());
  Load();
  for (auto [minutes, age] : {std::pair{0, "Just now"},
                              {5, "5 minutes ago"},
                              {-3, "2 minutes ago"},
                              {-9, "Just now"},
                              {120, "1 hour ago"}}) {
    Clock::SetUtc(Clock::Utc() + TimeSpan::Minutes(minutes).milliseconds);
    game.Step();
    EXPECT_THAT(Shown().front(), HasSubstr(age)) << minutes;
  }
}

TEST_F(GuildChatListTest, AnAnsweredApplicantLeavesNoGapAndHidesNoRequestForLives) {
  ShowTeam({{"Max", ValueMap{{"playerName", "Max"}}}});
  Write("Mia", "hello", 100);
  Load();
  EXPECT_EQ(list->EntryCount(), 2);
  EXPECT_THAT(Shown().front(), HasSubstr("hello"));
  ShowTeam({});
  EXPECT_EQ(list->EntryCount(), 1);
}

TEST_F(GuildChatListTest, AnApplicantComesBackAfterALostAnswer) {
  ValueMap max{{"Max", ValueMap{{"playerName", "Max"}}}};
  ShowTeam(max);
  Load();
  auto row = list->Object()->GetBelow<GuildChatJoinRequestComponent>();
  Backend().Functions().Refuse("teamJoinResponse", StatusCode::Unavailable, 1);
  Backend().Functions().Replace("teamGetData", [max](const ValueMap&) {
    return FunctionReply{StatusCode::Ok, TeamWith(max)};
  });
  row->OnDeclinePressed();
  game.StepSeconds(1);
  EXPECT_FALSE(row);
  EXPECT_EQ(list->EntryCount(), 1);
}

TEST_F(GuildChatListTest, EachCopyOfASentMessageGivesWayToOne) {
  int first = list->ShowSentMessage("Hi!"), second = list->ShowSentMessage("Hi!");
  game.StepSeconds(0.1);
  EXPECT_EQ(list->EntryCount(), 2);
  Write("Mia", "Hi!", 100);
  Write(UserId(), "Hi!", 200);
  Load();
  EXPECT_EQ(list->EntryCount(), 3);  // Mia's, the confirmed one, and one under way
  list->RemoveSentMessage(first);
  list->RemoveSentMessage(second);
  EXPECT_EQ(list->EntryCount(), 2);
}

TEST_F(GuildChatListTest, WhatIsRefusedBeforeItIsDrawnNeverComes) {
  list->RemoveSentMessage(list->ShowSentMessage("Hi!"));
  list->RefreshCurrentPlayerLivesRequest();
  list->DestroyCurrentLivesRequest();
  game.StepSeconds(0.5);
  EXPECT_THAT(Shown(), IsEmpty());
}

TEST_F(GuildChatListTest, WhatIsReportedIsNeverShownAgain) {
  Write("Mia", "rude", 100);
  Load();
  Events::Raise(
      GuildChatReportedEvent{.ReportedMessage = Teams().TeamMessageData()->ChatMessages.front()});
  Load();
  EXPECT_THAT(Shown(), IsEmpty());
  EXPECT_TRUE(list->Object()->Find("Empty")->IsActive());
}

TEST_F(GuildChatListTest, OnlyWhatOthersWroteWhileTheListWasHiddenIsUnseen) {
  Write("Mia", "seen", 100);
  Load();
  EXPECT_EQ(Unseen(), 0);
  list->Object()->SetActive(false);
  Write("Mia", "new", 200);
  Write(UserId(), "from another device", 300);
  Load();
  EXPECT_EQ(Unseen(), 1);
  EXPECT_TRUE(ThePlayer().PlayerSessionData().HasNewTeamMessage);
  list->Object()->SetActive(true);
  EXPECT_EQ(Unseen(), 0);
  EXPECT_FALSE(ThePlayer().PlayerSessionData().HasNewTeamMessage);
  list->ClearList();
  list->Object()->SetActive(false);
  Load();
  EXPECT_EQ(Unseen(), 0);
}

TEST_F(GuildChatListTest, OnlyOthersRequestsForLivesAreNews) {
  Write("Mia", "seen", 100);
  Load();
  list->Object()->SetActive(false);
  for (const std::string& user : {UserId(), std::string("Mia")}) {
    AskForLives(user, user == "Mia" ? 300 : 200);
    EXPECT_TRUE(Await([](auto done) { Teams().GetTeamMessages({}, done); }));
    EXPECT_EQ(ThePlayer().PlayerSessionData().HasNewTeamMessage, user == "Mia");
  }
}

TEST_F(GuildChatListTest, AsksTheLessOftenTheLongerNobodyWrites) {
  Write("Mia", "poke", 250, "POKE_SENT");
  Load();
  refresher->Init();
  refresher->RequestNewestChats();
  std::vector<int> pauses{0};
  for (int second = 0; second < 40; ++second) {
    after = 0;
    game.StepSeconds(1);
    ++pauses.back();
    if (after == 250) pauses.push_back(0);
  }
  ASSERT_GE(std::ssize(pauses), 3);
  EXPECT_GT(pauses[1], pauses[0] + 3);
}

}  // namespace
