#pragma once

#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Backend/Site/LocalSite.h"
#include "Engine/Content/Asset.h"
#include "Engine/Content/Checksum.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Storage/Files.h"
#include "Tests/Engine/Scene/Probe.h"
#include "Tests/Scripts/App/TestGame.h"

/// A game at its title, with a site on which each test puts its own files.
class VersionsTest : public testing::Test {
 protected:
  /// Makes the packaged versions current, so that nothing of the real site is fetched.
  void SetUp() override {
    Value record = *Assets::Get<Value>("TurboStart");
    record["levelHashes"] = ContentFiles::Read("Levels", "LevelHashes")->bytes;
    record["gameDataVersions"] = ContentFiles::Read("GameData", "gameDataVersions")->bytes;
    LocalBackend::Instance().Cloud().SetStartupRecord(record);
    ASSERT_TRUE(game.StartToTitle());
  }

  static LocalSite& Site() { return LocalSite::Instance(); }
  /// What has been fetched from a folder of the site since the last call.
  std::vector<std::string> Fetched(const std::string& folder) {
    std::vector<std::string> names;
    for (; _seen < Site().Asked().size(); ++_seen) {
      const std::string& path = Site().Asked()[_seen];
      if (path.starts_with(folder)) names.push_back(path.substr(folder.size()));
    }
    return names;
  }
  static void SetOffline(bool isOffline) {
    LocalBackend::Instance().SetOffline(isOffline);
    GameManager::Instance()->SetOffline(isOffline);
  }
  /// The version that the content build gives this file.
  static std::string VersionOf(const std::string& file) { return ChecksumOf(file).substr(0, 12); }
  /// A folder in its place makes every write of the file fail.
  static void MakeUnwritable(const std::string& file) { Files::Write(file + "/in the way", ""); }

  TestGame game;

 private:
  std::size_t _seen = 0;
};
