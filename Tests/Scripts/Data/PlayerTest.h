#pragma once

#include <algorithm>

#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Engine/Input/Fingertip.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Scripts/App/TestGame.h"

/// A new player on the map, without any belongings.
class PlayerTest : public testing::Test {
 protected:
  using Items = std::map<std::string, int>;
  static constexpr std::int64_t Minute = 60'000, Hour = 60 * Minute;

  void SetUp() override {
    ASSERT_TRUE(game.StartToTitle());
    std::ranges::copy(KnownLessons(), std::back_inserter(PlayerRecord().completedFtues));
    ASSERT_TRUE(game.PressPlay());
    game.StepSeconds(1.5);
    PlayerRecord().inventory.clear();
    Log::Listen([log = _log](const Log::Entry& entry) { log->push_back(entry.text); });
  }

  /// The player has had these lessons. The first would begin on the map, and keep fingers away.
  virtual std::vector<std::string> KnownLessons() const { return {}; }

  static EconomyManager& Economy() { return EconomyManager::Instance(); }
  static LocalBackend& Backend() { return LocalBackend::Instance(); }
  static std::string UserId() { return AuthManager::Instance().UserId(); }
  static std::int64_t Now() { return PlayerClockManager::CurrentEpoch(); }

  /// Lets time pass with the game open.
  void Pass(std::int64_t milliseconds) {
    Clock::Pass(static_cast<double>(milliseconds) / 1000);
    game.StepSeconds(0.6);  // clocks are checked twice a second
  }
  /// Lets time pass with the game in the background.
  void StayAway(std::int64_t milliseconds) {
    game.Hide();
    game.ShowAfter(static_cast<double>(milliseconds) / 1000);
    game.Step(5);
  }
  void GoOffline() {
    Backend().SetOffline(true);
    GameManager::Instance()->SetOffline(true);
  }
  static void AnswerSyncWith(const Value& reply) {
    Backend().Functions().Replace(
        "dataSync", [reply](const ValueMap&) { return FunctionReply{StatusCode::Ok, reply}; });
  }
  void SetRemote(const std::string& key, const std::string& value) {
    Backend().RemoteConfig().Set(key, value);
    Pass(13 * Hour);  // remote values are cached for a while
    ExperimentManager::Instance().RefreshRemoteConfig();
    ASSERT_TRUE(game.StepUntilHeard<ExperimentEvent>());
  }
  /// Runs an operation until its callback is called.
  bool Await(const std::function<void(Completion<bool>)>& operation) {
    auto answer = std::make_shared<std::optional<bool>>();
    operation([answer](bool success) { *answer = success; });
    EXPECT_TRUE(game.StepUntil([&] { return answer->has_value(); }));
    return answer->value_or(false);
  }
  bool Load(const std::string& userId = UserId()) {
    return Await([&](auto done) { ThePlayer().Init(userId, done); });
  }
  bool Sync() {
    return Await([](auto done) { ThePlayer().DataSync(done); });
  }
  template <class T>
  void Show(std::function<void(T&)> init) {
    UIManager::Instance()->OpenPopup<T>([init](Ref<T> popup) { init(*popup); });
    game.StepSeconds(1);
  }
  template <class T>
  bool IsOpen() {
    game.StepSeconds(1);
    return UIManager::Instance()->IsPopupActive<T>();
  }
  int Logged(std::string_view text) const {
    return static_cast<int>(std::ranges::count_if(
        *_log, [&](const std::string& line) { return line.find(text) != line.npos; }));
  }

  TestGame game;
  Fingertip finger{game};

 private:
  std::shared_ptr<std::vector<std::string>> _log = std::make_shared<std::vector<std::string>>();
};
