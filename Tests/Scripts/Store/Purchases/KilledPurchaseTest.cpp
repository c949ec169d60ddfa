#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Engine/Input/Fingertip.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Tests/Scripts/App/TestGame.h"
#include "Tests/Scripts/Store/Purchases/TestBuyer.h"

namespace {

namespace fs = std::filesystem;

/// The player's folder as a killed program would leave it, at each step of a purchase.
class KilledPurchaseTest : public testing::Test {
 protected:
  struct Moment {
    std::string name;
    fs::path folder;
  };

  void Keep(const std::string& name) {
    if (!_isBuying) return;
    fs::path folder = _device / std::to_string(moments.size());
    for (const auto& entry : fs::recursive_directory_iterator(Files::Folder())) {
      fs::path copy = folder / fs::relative(entry.path(), Files::Folder());
      fs::create_directories(copy.parent_path());
      std::error_code isGone;  // a file that was still being written may have got its real name
      if (entry.is_regular_file(isGone)) fs::copy_file(entry.path(), copy, isGone);
    }
    moments.push_back({name, folder});
  }
  static int Coins() { return PlayerPersistenceManager::Instance()->HardCurrencyBalance(); }

  int BuyAndKeepEachMoment() {
    TestGame game;
    LocalBackend& backend = LocalBackend::OpenInPlayerFolder();
    EXPECT_TRUE(game.StartToMap());
    int before = Coins();

    backend.Functions().Called.Add([this](const FunctionCall& call) { Keep(call.Name + " sent"); });
    AnalyticsManager::SetRecorder([this](AnalyticsEventType type, const ValueMap&) {
      if (type == AnalyticsEventType::max_spend_update) Keep("granted, not saved");
    });
    TestBuyer buyer;
    buyer.Buy("coin_pack_199");
    game.StepSeconds(0.5);
    _isBuying = true;
    Fingertip(game).Tap("Choices/Buy");
    for (int frame = 0; frame < 4; ++frame) {
      Keep("frame " + std::to_string(frame));
      game.Step();
    }
    _isBuying = false;
    EXPECT_EQ(buyer.heard, "success ");
    EXPECT_EQ(Coins(), before + 1000);
    return before;
  }

  std::vector<Moment> moments;

 private:
  TemporaryFolder _folder;
  fs::path _device = Files::Folder();
  bool _isBuying = false;
};

TEST_F(KilledPurchaseTest, IsNeverLostAndPaidTwiceOnlyWhenItWasSavedButNotFinished) {
  int before = BuyAndKeepEachMoment();
  std::vector<std::string> paidTwice;
  for (const Moment& moment : moments) {
    SCOPED_TRACE(moment.name);
    TestGame game;
    fs::copy(moment.folder, Files::Folder(),
             fs::copy_options::recursive | fs::copy_options::overwrite_existing);
    LocalBackend::OpenInPlayerFolder();
    ASSERT_TRUE(game.StartToMap());
    game.StepSeconds(1);
    int paid = Coins() - before;
    if (paid == 2000)
      paidTwice.push_back(moment.name);
    else
      EXPECT_EQ(paid, 1000);
    EXPECT_EQ(LocalBackend::Instance().Store().UnfinishedCount(), 0u);
  }
  EXPECT_THAT(paidTwice, testing::ElementsAre("dataSync sent"));
}

}  // namespace
