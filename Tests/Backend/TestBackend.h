#pragma once

#include <string>
#include <vector>

#include <gtest/gtest.h>

#include "Backend/LocalBackend.h"
#include "Engine/Core/Log.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Tests/Scripts/App/TestGame.h"

/// A game with its back end. Notes calls and log lines.
class BackendTest : public testing::Test {
 protected:
  BackendTest() {
    backend.Functions().Called.Add([this](const FunctionCall& call) { calls.push_back(call); });
  }
  ~BackendTest() override { Log::StopListening(_listener); }

  /// Starts only the root, the remote values and the sign-in.
  void StartServices() {
    game.StartRoot();
    ExperimentManager::Instance().Init();
    ExperimentManager::Instance().RefreshRemoteConfig();
    AuthManager::Instance().Init();
    game.Step(2);
  }
  std::vector<FunctionCall> CallsOf(const std::string& name) const {
    std::vector<FunctionCall> named = calls;
    std::erase_if(named, [&](const FunctionCall& call) { return call.Name != name; });
    return named;
  }
  std::vector<LocalAnalytics::Event> EventsOf(const std::string& name) const {
    std::vector<LocalAnalytics::Event> named = backend.Analytics().Events();
    std::erase_if(named, [&](const LocalAnalytics::Event& event) { return event.Name != name; });
    return named;
  }

  std::vector<FunctionCall> calls;  // declared before the game, which still calls when it ends
  std::string log;
  TestGame game;
  LocalBackend& backend = LocalBackend::Instance();

 private:
  int _listener = Log::Listen([this](const Log::Entry& entry) { log += entry.text + "\n"; });
};
