#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Graphs/GraphData.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Services/Popups/TOSPopupController.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/ClientUpdatePopupController.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Tests/Backend/TestBackend.h"

namespace {

using Operation = LocalAuth::Operation;

class StartupServicesTest : public BackendTest {
 protected:
  template <class Popup>
  bool StopsAt() {
    Scenes::Load("FirstScene");
    Heard<ShowPlayButtonEvent> arrived;
    game.StepSeconds(3);
    return arrived.Count() == 0 && UIManager::Instance()->IsPopupActive<Popup>();
  }
  bool StartsAgain() {
    game.StepSeconds(1);  // until the title is uncovered
    GameManager::Instance()->RestartApplication();
    return game.StepUntilHeard<ShowPlayButtonEvent>();
  }

  Heard<AuthEvent> auth;
  std::string opened;
};

TEST_F(StartupServicesTest, SignsANewPlayerInOnceAndTheSameOneAfterARestart) {
  ASSERT_TRUE(game.StartToTitle());
  ASSERT_EQ(auth.Count(), 1u);
  EXPECT_EQ(auth.events[0].NewPlayer, true);
  EXPECT_NE(AuthManager::Instance().AuthToken(), "");
  std::string user = AuthManager::Instance().UserId();

  for (AuthError reload : {AuthError::None, AuthError::Cancelled, AuthError::Failure}) {
    auth.events.clear();
    backend.Auth().Refuse(Operation::Reload, reload);
    ASSERT_TRUE(StartsAgain()) << ToText(reload);
    EXPECT_EQ(auth.Count(), 1u);
    EXPECT_EQ(AuthManager::Instance().UserId(), user);
  }
}

TEST_F(StartupServicesTest, AFirstStartOfflineWaitsForTheConnection) {
  backend.SetOffline(true);
  ASSERT_TRUE(StopsAt<MessagePopupController>());
  EXPECT_EQ(auth.events.at(0).EventType, AuthEvent::Type::NetworkRequired);
  backend.SetOffline(false);
  Fingertip(game).Tap("Confirm");
  EXPECT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
}

TEST_F(StartupServicesTest, StopsWhenSignInIsRefused) {
  backend.Auth().Refuse(Operation::SignIn, AuthError::Cancelled);
  EXPECT_TRUE(StopsAt<MessagePopupController>());
  EXPECT_EQ(auth.events.at(0).EventType, AuthEvent::Type::BackendAuthError);
}

TEST_F(StartupServicesTest, StopsWhereTheServicesCannotWork) {
  backend.SetUnavailable(true);
  EXPECT_TRUE(StopsAt<MessagePopupController>());
  EXPECT_EQ(auth.Count(), 0u);
  backend.SetUnavailable(false);  // the device was updating them
  Fingertip(game).Tap("Confirm");
  EXPECT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
}

TEST_F(StartupServicesTest, GoesOnWithoutTheSocialNetwork) {
  backend.Social().SetBroken(true);
  EXPECT_TRUE(game.StartToTitle());
}

TEST_F(StartupServicesTest, HoldsAnOldClientAtTheUpdatePopup) {
  ContentFiles::Add("test", {{"Data/build_version.txt", "100"}});
  backend.RemoteConfig().Set("minClientVersion", "101");
  ASSERT_TRUE(StopsAt<ClientUpdatePopupController>());
  game.StepSeconds(10);
  EXPECT_EQ(auth.Count(), 0u) << "no time-out lets it pass";

  backend.RemoteConfig().Set("minClientVersion", "100");
  Clock::Pass(12 * 60);
  EXPECT_TRUE(StartsAgain());
}

TEST_F(StartupServicesTest, WaitsTenSecondsForRemoteValuesThatNeverCome) {
  ContentFiles::Add("test", {{"Data/remoteConfigDefaults.json", "broken"}});
  Scenes::Load("FirstScene");
  game.StepSeconds(9.5);
  EXPECT_EQ(auth.Count(), 0u);
  EXPECT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
}

TEST_F(StartupServicesTest, AsksForTheTermsUntilTheyAreAccepted) {
  backend.Cloud().SetPlayerCountry("NZ");
  ASSERT_TRUE(game.StartToTitle());
  game.StepSeconds(1);
  Fingertip(game).Tap("Close");
  game.StepSeconds(1);
  ASSERT_TRUE(StartsAgain());
  game.StepSeconds(1);
  Fingertip(game).Tap("TOSPopupController/Accept");
  game.StepSeconds(1);
  EXPECT_FALSE(backend.Tables().First("SELECT terms_accepted FROM users").IsNone());
  ASSERT_TRUE(StartsAgain());
  game.StepSeconds(1);
  EXPECT_FALSE(UIManager::Instance()->IsPopupActive<TOSPopupController>());
}

TEST_F(StartupServicesTest, EachLinkOfTheTermsOpensItsPage) {
  backend.Cloud().SetPlayerCountry("NZ");
  ASSERT_TRUE(game.StartToTitle());
  game.StepSeconds(1);
  Ref<Text> text = World::FindByName("Message")->Get<Text>();
  Rect area = text->Get<Rectangle>()->Area();
  const ExperimentManager& remote = ExperimentManager::Instance();
  Device::NoteLinks(&opened);
  for (auto [link, page] : {std::pair{0, remote.ToSLink()}, {1, remote.PrivacyPolicyLink()}}) {
    Rect box = text->GetLayout().Links().at(link).boxes.at(0);
    Vector2 beside{box.Right() + 10, box.Center().y};
    Fingertip(game).Tap(Elements::ToScreen(*text->Object(), area.Low() + beside));
    EXPECT_EQ(opened, page);
    Fingertip(game).Tap("Choices/Close");
    game.StepSeconds(0.5);  // otherwise, a tap there counts as a second one
  }
}

// Offline.

TEST_F(StartupServicesTest, ReportsHowLongThePlayerWasOffline) {
  ASSERT_TRUE(game.StartToMap());
  GameManager::Instance()->SetOffline(true);
  Clock::Pass(42.5);
  GameManager::Instance()->SetOffline(false);
  auto events = EventsOf("offline_event");
  ASSERT_EQ(events.size(), 2u);
  EXPECT_EQ(events[0].Parameters["gs_available"], 0);
  EXPECT_EQ(events[1].Parameters["gs_offline_time"], 42.5);
}

TEST_F(StartupServicesTest, AScriptedSequenceBranchesWhenTheGameIsOffline) {
  game.StartRoot();
  ContentFiles::Add("test", {{"Graphs/Check.json", R"({ "states": {
    "Check": { "actions": [{ "CheckGameManagerIsOffline": { "offlineEvent": "no" } }],
               "on": { "no": "Offline", "finished": "Online" } },
    "Offline": {}, "Online": {} } })"}});
  for (bool isOffline : {false, true}) {
    GameManager::Instance()->SetOffline(isOffline);
    Ref<Graph> graph = SceneObject::Make("sequence")->Add<Graph>();
    graph->SetFile(Asset<GraphData>("Check"));
    game.Step(2);
    EXPECT_EQ(graph->StateName(), isOffline ? "Offline" : "Online");
  }
}

}  // namespace
