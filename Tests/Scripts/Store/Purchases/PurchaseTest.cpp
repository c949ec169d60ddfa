#include "Engine/Storage/Files.h"
#include "Engine/Text/Money.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Store/Purchases/StoreListener.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Store/Purchases/BuyElsewhere.h"
#include "Tests/Scripts/Store/Purchases/TestBuyer.h"

namespace {

using ValidationError = ValidateTransactionResult::Error;

class PurchaseTest : public PlayerTest {
 protected:
  static LocalStore& Store() { return Backend().Store(); }
  /// Presses this button on the store's sheet.
  void Choose(const std::string& choice) {
    game.StepSeconds(0.5);
    finger.Tap("Choices/" + choice);
    game.StepSeconds(0.5);
  }
  /// Returns the open message, and closes it.
  std::string ReadMessage() {
    if (!IsOpen<MessagePopupController>()) return "";
    std::string message = Fingertip::Read("MessagePopupController/Message");
    UIManager::Instance()->CloseAllPopups();
    return message;
  }
  std::string HearAll() { return std::exchange(buyer.heard, ""); }
  static int Coins() { return ThePlayer().HardCurrencyBalance(); }
  void PlayAs(const std::string& user) {
    Backend().Auth().SignInAs(user);
    ASSERT_TRUE(Load(user));
    TurboStartData::Refresh();
    game.StepSeconds(3);
  }

  /// Plays on another device, whose record then replaces this one's.
  static void ComeFurtherElsewhere(PlayerData record) {
    record.maxLevelId = 9;
    record.Ledger.Device = "elsewhere";
    Backend().Cloud().AnswerAs(UserId(), Clock::Utc(),
                               {"dataSync", {{"PLAYER_DATA", WriteJson(ToValue(record))}}});
  }

  /// The back end does not hear of the purchase, because the sync under way began before it.
  void BuyBeforeTheOtherRecordComes() {
    Backend().SetDelay(5);
    ThePlayer().DataSync();
    Backend().SetDelay(0);
    Backend().Functions().Refuse("dataSync", StatusCode::Unavailable);
    buyer.Buy("coin_pack_199");
    Choose("Buy");
    EXPECT_EQ(HearAll(), "success ");
  }
  void CountSold() {
    AnalyticsManager::SetRecorder([this](AnalyticsEventType type, const ValueMap& parameters) {
      const Value* kind = parameters.Find("transaction_type");
      sold += type == AnalyticsEventType::transaction && kind && *kind == "iap_purchase";
    });
  }
  ~PurchaseTest() override { AnalyticsManager::SetRecorder({}); }

  TestBuyer buyer;
  int sold = 0;
};

TEST_F(PurchaseTest, GrantsWhatIsBoughtAndNotesTheHighestPrice) {
  Heard<InAppPurchaseCompleteEvent> completed;
  for (const char* bundle : {"coin_pack_799", "coin_pack_199"}) {
    buyer.Buy(bundle);
    Choose("Buy");
    EXPECT_EQ(HearAll(), "success ");
  }
  EXPECT_EQ(Coins(), 6000);
  EXPECT_EQ(PlayerRecord().maxSpend, 799);
  EXPECT_EQ(completed.Count(), 2u);
  EXPECT_EQ(Store().UnfinishedCount(), 0u);
  EXPECT_EQ(ReadMessage(), "");
}

TEST_F(PurchaseTest, SellsAllOfTheCataloguesBundlesInTheDevicesCurrency) {
  Device::SetLanguage("de-DE");
  Economy().SetEconomyOverride(R"([{"id": "FREE", "tags": ["IAPBUNDLE"]}])");
  GameManager::Instance()->SetOffline(true);
  GameManager::Instance()->SetOffline(false);  // asks for the products that are missing
  game.Step(3);
  for (const StoreItem& bundle : Economy().GetBundles(ItemTag::IAPBUNDLE)) {
    const StoreProduct* product =
        InAppPurchaseManager::Instance().GetStoreProduct(bundle.GetProductId());
    ASSERT_EQ(product != nullptr, bundle.Id != "FREE") << bundle.Id;
    if (!product) continue;
    EXPECT_NE(product->Title, bundle.Id) << "has no name";
    EXPECT_EQ(product->CurrencyCode, "EUR");
    EXPECT_EQ(Money::Write(product->PriceDecimal), product->Price);
  }
  EXPECT_EQ(InAppPurchaseManager::Instance()
                .GetStoreProduct("com.quorvanegames.Brindlewick.COIN_PACK_199")
                ->Price,
            "1,99\u00a0€");
  const std::string pass = Economy().GetBundleInfo("SEASON_PASS_499")->GetProductId();
  EXPECT_EQ(InAppPurchaseManager::Instance().GetStoreProduct(pass)->Title, "Golden Pass");
}

TEST_F(PurchaseTest, EachFailureTellsTheHandlerOnceAndThePlayerWhy) {
  for (const EnumNames::Entry& entry : NamesOf(PurchaseFailureReason()).All()) {
    SCOPED_TRACE(entry.name);
    auto reason = static_cast<PurchaseFailureReason>(entry.value);
    if (reason == PurchaseFailureReason::DuplicateTransaction) continue;
    Store().FailNext(reason);
    buyer.Buy("coin_pack_199");
    game.Step(3);
    EXPECT_EQ(HearAll(), reason == PurchaseFailureReason::UserCancelled ? "cancelled " : "failed ");
    std::string key = "UI_Purchase_Failure_" + std::string(entry.name);
    EXPECT_TRUE(Terms::Has(key));
    EXPECT_EQ(ReadMessage(), Localize(key));
  }
  EXPECT_EQ(Coins(), 0);
}

TEST_F(PurchaseTest, APurchaseThatIsPaidLaterComesWhenItIsAskedForAgain) {
  buyer.Buy("coin_pack_199");
  Choose("PayLater");
  EXPECT_EQ(HearAll(), "failed ");
  EXPECT_EQ(ReadMessage(), Localize("UI_Purchase_Failure_ExistingPurchasePending"));
  EXPECT_EQ(Store().UnfinishedCount(), 1u);
  buyer.Buy("coin_pack_199");
  game.Step(5);
  EXPECT_EQ(HearAll(), "success ");
  EXPECT_EQ(ReadMessage(), "");
  EXPECT_EQ(Coins(), 1000);
  EXPECT_EQ(Store().UnfinishedCount(), 0u);
}

TEST_F(PurchaseTest, APurchaseThatIsPaidLaterAlsoComesWithTheConnectionAndIsToldToTheOffers) {
  Heard<LatePurchaseEvent> late;
  buyer.offerId = "Sale_2027";
  buyer.Buy("coin_pack_199");
  Choose("PayLater");
  GameManager::Instance()->SetOffline(true);
  GameManager::Instance()->SetOffline(false);
  game.Step(5);
  EXPECT_EQ(Coins(), 1000);
  ASSERT_EQ(late.Count(), 1u);
  EXPECT_EQ(late.events[0].BundleId, "COIN_PACK_199");
  EXPECT_EQ(late.events[0].OfferId, "Sale_2027");
  EXPECT_TRUE(PlayerRecord().Ledger.Offers.empty());
  EXPECT_EQ(HearAll(), "failed ");
}

TEST_F(PurchaseTest, APurchaseThatIsPaidLaterStaysInItsOfferWhenAnotherSellsTheSame) {
  Heard<LatePurchaseEvent> late;
  buyer.offerId = "Sale_2027";
  buyer.Buy("coin_pack_199");
  Choose("PayLater");
  ReadMessage();

  TestBuyer next;
  next.offerId = "Sale_2028";
  Store().FailNext(PurchaseFailureReason::Unknown);
  next.Buy("coin_pack_199");
  game.Step(3);
  ReadMessage();
  next.Buy("coin_pack_199");
  game.Step(5);
  EXPECT_EQ(next.heard, "failed cancelled ");
  EXPECT_EQ(Coins(), 1000);
  ASSERT_EQ(late.Count(), 1u);
  EXPECT_EQ(late.events[0].OfferId, "Sale_2027");

  next.Buy("coin_pack_199");
  Choose("Buy");
  EXPECT_EQ(next.heard, "failed cancelled success ");
  EXPECT_EQ(Coins(), 2000);
  EXPECT_EQ(late.Count(), 1u);
}

TEST_F(PurchaseTest, AFailureThatIsToldLateEndsNoOtherPurchase) {
  Store().SetSilent(true);
  Store().SetClosed(true);
  buyer.Buy("coin_pack_799");
  Choose("Buy");
  game.StepSeconds(13);
  EXPECT_EQ(HearAll(), "");
  game.StepSeconds(2);
  EXPECT_EQ(HearAll(), "failed ");
  EXPECT_EQ(ReadMessage(), Localize("UI_Purchase_Validation_Network_Error"));

  TestBuyer other;
  other.Buy("coin_pack_199");
  game.StepSeconds(0.5);
  const PurchaseKit::Product late{
      .definition = {"COIN_PACK_799", GameManager::GetAppBundleId() + ".coin_pack_799"}};
  for (auto reason : {PurchaseFailureReason::UserCancelled, PurchaseFailureReason::Unknown}) {
    dynamic_cast<StoreListener&>(InAppPurchaseManager::Instance()).OnPurchaseFailed(&late, reason);
    EXPECT_EQ(other.heard, "");
  }
  Store().SetSilent(false);
  Store().SetClosed(false);
  InAppPurchaseManager::Instance().RequestStoreProducts();  // the first was paid after all
  Choose("Buy");
  EXPECT_EQ(other.heard, "success ");
  EXPECT_EQ(Coins(), 6000);
  EXPECT_EQ(HearAll(), "");
}

TEST_F(PurchaseTest, TheSecondsOfSilenceCountFromThePlayersReturn) {
  Store().SetSilent(true);
  Store().SetClosed(true);
  buyer.Buy("coin_pack_199");
  Choose("Buy");
  game.StepSeconds(12);
  World::AppPause(true);  // no frame runs under the phone's own sheet
  World::AppPause(false);
  game.StepSeconds(12);
  EXPECT_EQ(HearAll(), "");
  game.StepSeconds(4);
  EXPECT_EQ(HearAll(), "failed ");
}

TEST_F(PurchaseTest, OnlyADecisionOfTheBackEndFinishesAPaidPurchase) {
  struct Case {
    const char* name;
    std::function<void()> spoil;  // while the player looks at the sheet
    const char *heard, *message;
    bool isFinished;
  };
  auto answer = [](const Value& reply) {
    return [=] {
      Backend().Functions().Replace(
          "validateReceipt", [=](const ValueMap&) { return FunctionReply{StatusCode::Ok, reply}; });
    };
  };
  auto refuse = [] { Backend().Functions().Refuse("validateReceipt", StatusCode::Unavailable, 1); };
  auto dropFromCatalogue = [] {
    Economy().SetEconomyOverride(R"([{"id": "COIN_PACK_199", "tags": []}])");
  };
  const Case cases[] = {
      {"unreachable", refuse, "NetworkError ", "Validation_Network_Error", false},
      {"corrupt", answer(ValueMap{{"error", "CorruptReceipt"}}), "CorruptReceipt ",
       "Validation_Corrupt_Receipt", false},
      {"internal", answer(ValueMap{{"error", "InternalServerError"}}), "InternalServerError ",
       "Validation_Internal_Server_Error", false},
      {"external", answer(ValueMap{{"error", "ExternalServerError"}}), "ExternalServerError ",
       "Validation_External_Server_Error", false},
      {"undecided", answer(ValueMap{{"validTransactions", Value::List()}}), "NetworkError ",
       "Validation_Network_Error", false},
      {"offline", [this] { GoOffline(); }, "NetworkError ", "Validation_Network_Error", false},
      {"forged", [] { Store().SetForging(true); }, "invalid ", "Duplicate_Receipt", true},
      {"not sold", dropFromCatalogue, "NetworkError ", "Validation_Network_Error", false},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.name);
    buyer.Buy("coin_pack_199");
    game.StepSeconds(0.3);
    each.spoil();
    Choose("Buy");
    EXPECT_EQ(HearAll(), each.heard);
    std::string key = std::string("UI_Purchase_") + each.message;
    EXPECT_TRUE(Terms::Has(key));
    EXPECT_EQ(ReadMessage(), Localize(key));
    EXPECT_EQ(Store().UnfinishedCount(), each.isFinished ? 0u : 1u);
    EXPECT_EQ(Coins(), 0);

    Store().SetForging(false);
    Backend().Functions().Replace("validateReceipt", {});
    for (const PurchaseKit::Product& product : std::vector(Store().Products()))
      Store().ConfirmPendingPurchase(product);  // otherwise, going online would grant it
    Backend().SetOffline(false);
    GameManager::Instance()->SetOffline(false);
    game.Step(5);
  }
}

TEST_F(PurchaseTest, TheAnswerToAnEarlierSyncFinishesNothing) {
  Backend().SetDelay(5);
  ThePlayer().DataSync();
  Backend().SetDelay(0);
  Backend().Functions().Called.Add(
      [](const FunctionCall& call) { Backend().SetDelay(call.Name == "dataSync" ? 20 : 0); });
  buyer.Buy("coin_pack_199");
  Choose("Buy");
  EXPECT_EQ(Coins(), 1000);
  game.StepSeconds(6);
  EXPECT_EQ(Store().UnfinishedCount(), 1u);
  game.StepSeconds(20);
  EXPECT_EQ(Store().UnfinishedCount(), 0u);

  Backend().Functions().Refuse("dataSync", StatusCode::Unavailable, 1);
  buyer.Buy("coin_pack_199");
  Choose("Buy");
  game.StepSeconds(25);
  EXPECT_EQ(Store().UnfinishedCount(), 1u) << "the back end has no record of it";
}

TEST_F(PurchaseTest, TheAnswerToAnEarlierSyncFinishesNothingEvenIfTheLatestHasFailed) {
  Backend().SetDelay(5);
  ThePlayer().DataSync();
  Backend().SetDelay(0);
  Backend().Functions().Refuse("dataSync", StatusCode::Unavailable);
  buyer.Buy("coin_pack_199");
  Choose("Buy");
  game.StepSeconds(8);
  EXPECT_EQ(Store().UnfinishedCount(), 1u);
  Backend().Functions().Refuse("dataSync", StatusCode::Unavailable, 0);
  ASSERT_TRUE(Sync());
  EXPECT_EQ(Store().UnfinishedCount(), 0u);
}

TEST_F(PurchaseTest, TheNextOfAProductWaitsUntilTheLastIsSaved) {
  buyer.Buy("coin_pack_199");
  game.StepSeconds(0.5);
  Backend().Functions().Refuse("dataSync", StatusCode::Unavailable);
  Choose("Buy");
  EXPECT_EQ(HearAll(), "success ");
  buyer.Buy("coin_pack_199");
  game.StepSeconds(5);
  EXPECT_EQ(HearAll(), "failed ");
  EXPECT_EQ(ReadMessage(), Localize("UI_Purchase_Failure_PurchasingUnavailable"));

  Backend().Functions().Refuse("dataSync", StatusCode::Unavailable, 0);
  Backend().SetDelay(3);
  buyer.Buy("coin_pack_199");
  game.StepSeconds(1);
  EXPECT_EQ(HearAll() + ReadMessage(), "");
  game.StepSeconds(5);
  Backend().SetDelay(0);
  Choose("Buy");
  EXPECT_EQ(HearAll(), "success ");
  EXPECT_EQ(Coins(), 2000);
}

TEST_F(PurchaseTest, TheNextOfAProductWaitsForRoomToSaveTheLast) {
  const std::string save = Constants::PlayerDataPath + UserId();
  Files::Remove(save);
  Files::Write(save + "/in the way", "");
  buyer.Buy("coin_pack_199");
  Choose("Buy");
  ReadMessage();
  buyer.Buy("coin_pack_199");
  game.StepSeconds(1);
  EXPECT_EQ(HearAll(), "success failed ");
  ReadMessage();
  EXPECT_EQ(Store().UnfinishedCount(), 1u);

  Files::Remove(save);
  buyer.Buy("coin_pack_199");
  Choose("Buy");
  EXPECT_EQ(HearAll(), "success ");
  EXPECT_EQ(Coins(), 2000);
}

TEST_F(PurchaseTest, WhatIsUnfinishedHoldsUpItsBuyerAloneWhoThenGetsTheNext) {
  const std::string ada = UserId(), bob = Backend().Users().Create();
  Backend().Functions().Refuse("dataSync", StatusCode::Unavailable);
  buyer.Buy("coin_pack_199");
  Choose("Buy");
  buyer.offerId = "Sale_2026";
  buyer.Buy("coin_pack_199");
  game.StepSeconds(1);
  EXPECT_EQ(HearAll(), "success failed ");
  ReadMessage();

  PlayAs(bob);
  buyer.Buy("coin_pack_199");
  Choose("Buy");
  EXPECT_EQ(HearAll(), "success ");
  Backend().Functions().Refuse("dataSync", StatusCode::Unavailable, 0);
  ASSERT_TRUE(Sync());

  Backend().Auth().SignInAs(ada);
  ASSERT_TRUE(Load(ada));
  ASSERT_EQ(Store().UnfinishedCount(), 1u);
  buyer.offerId = "Sale_2027";
  buyer.Buy("coin_pack_199");  // before the platform reports the unfinished one
  Choose("Buy");
  EXPECT_EQ(HearAll() + ReadMessage(), "success ");
  EXPECT_EQ(Coins(), 2000);
  EXPECT_THAT(PlayerRecord().Ledger.GrantedOffers,
              testing::Contains(testing::Pair(testing::_, "Sale_2027")));
}

TEST_F(PurchaseTest, APurchaseOnItsWayWaitsForItsBuyer) {
  const std::string ada = UserId(), bob = Backend().Users().Create();
  Backend().Functions().Replace("validateReceipt", [&](const ValueMap& data) {
    Backend().Cloud().Answer({"validateReceipt", data}, Backend().Auth().Token());
    return FunctionReply{StatusCode::Unavailable};  // the reply is lost
  });
  buyer.Buy("coin_pack_199");
  Choose("Buy");
  EXPECT_EQ(ReadMessage(), Localize("UI_Purchase_Validation_Network_Error"));
  Backend().Functions().Replace("validateReceipt", {});

  PlayAs(bob);
  EXPECT_EQ(Store().UnfinishedCount(), 1u);
  int coins = Coins();
  HearAll();
  buyer.Buy("coin_pack_199");
  Choose("Buy");
  EXPECT_EQ(HearAll(), "success ") << "what another has bought is not theirs";
  EXPECT_EQ(Coins(), coins + 1000);
  EXPECT_EQ(Store().UnfinishedCount(), 1u);

  PlayAs(ada);
  EXPECT_EQ(Coins(), 1000);
  EXPECT_EQ(Store().UnfinishedCount(), 0u);
}

TEST_F(PurchaseTest, WhatWentToAnotherDevicesRecordIsGrantedToTheFurtherOneOnce) {
  Heard<LatePurchaseEvent> late;
  ASSERT_TRUE(Sync());
  BuyElsewhere("coin_pack_199", "t1", "Sale_2026");
  ++PlayerRecord().maxLevelId;
  buyer.offerId = "Sale_2027";
  buyer.Buy("coin_pack_199");  // one more
  ASSERT_TRUE(Sync());
  EXPECT_EQ(Coins(), 1000);
  ASSERT_EQ(late.Count(), 1u);
  EXPECT_EQ(late.events[0].OfferId, "Sale_2026");
  EXPECT_EQ(HearAll(), "");
  Choose("Buy");
  EXPECT_EQ(HearAll(), "success ");
  EXPECT_EQ(PlayerRecord().Ledger.GrantedOffers.size(), 2u);  // this one can now be owed too
  ASSERT_TRUE(Sync());
  EXPECT_EQ(Coins(), 2000);
  EXPECT_TRUE(PlayerRecord().Ledger.Owed.empty());
}

TEST_F(PurchaseTest, WhatIsOwedComesWithTheOtherDevicesRecordAfterTheLevel) {
  ASSERT_TRUE(Sync());
  PlayerData other = PlayerRecord();
  buyer.Buy("coin_pack_199");
  Choose("Buy");
  ASSERT_EQ(Store().UnfinishedCount(), 0u);
  other.inventory["HARD_CURRENCY"] = 7;
  ComeFurtherElsewhere(other);
  MetaGameModeUtils::LoadBoardScene(1);
  game.StepSeconds(3);
  EXPECT_FALSE(Sync());
  EXPECT_EQ(Coins(), 1000);
  BoardManager::Instance()->QuitBoard(false);
  ASSERT_TRUE(game.StepUntil([] { return !ThePlayer().IsRecordToBeReplaced(); }));
  game.StepSeconds(1);
  EXPECT_EQ(Coins(), 1007);
}

TEST_F(PurchaseTest, WhatTheBackEndHasNotSeenIsGrantedAgainToTheOtherDevicesRecord) {
  ASSERT_TRUE(Sync());
  CountSold();
  ComeFurtherElsewhere(PlayerRecord());
  MetaGameModeUtils::LoadBoardScene(1);
  game.StepSeconds(3);
  BuyBeforeTheOtherRecordComes();
  ASSERT_TRUE(game.StepUntil([] { return ThePlayer().IsRecordToBeReplaced(); }));
  buyer.Buy("coin_pack_199");
  game.StepSeconds(1);
  EXPECT_EQ(HearAll(), "failed ");
  EXPECT_EQ(Store().UnfinishedCount(), 1u);
  ReadMessage();

  Backend().Functions().Refuse("dataSync", StatusCode::Unavailable, 0);
  BoardManager::Instance()->QuitBoard(false);
  ASSERT_TRUE(game.StepUntil([] { return !ThePlayer().IsRecordToBeReplaced(); }));
  game.StepSeconds(3);
  EXPECT_EQ(PlayerRecord().maxLevelId, 9);
  EXPECT_EQ(Coins(), 1000);
  EXPECT_EQ(sold, 1);
}

/// On the map, that record does not wait.
TEST_F(PurchaseTest, WhatIsBoughtBeforeTheOtherDevicesRecordComesIsSoldOnce) {
  ASSERT_TRUE(Sync());
  CountSold();
  ComeFurtherElsewhere(PlayerRecord());
  BuyBeforeTheOtherRecordComes();
  Backend().Functions().Refuse("dataSync", StatusCode::Unavailable, 0);
  game.StepSeconds(8);
  EXPECT_EQ(PlayerRecord().maxLevelId, 9);
  EXPECT_EQ(Coins(), 1000);
  EXPECT_EQ(sold, 1);
  EXPECT_EQ(Store().UnfinishedCount(), 0u);
}

TEST_F(PurchaseTest, TheNextOfAProductWaitsForTheOtherDevicesRecord) {
  ASSERT_TRUE(Sync());
  CountSold();
  ComeFurtherElsewhere(PlayerRecord());
  MetaGameModeUtils::LoadBoardScene(1);
  game.StepSeconds(3);
  EXPECT_FALSE(Sync());
  buyer.Buy("coin_pack_199");
  Choose("Buy");
  EXPECT_EQ(HearAll(), "success ");
  buyer.Buy("coin_pack_199");
  game.StepSeconds(1);
  EXPECT_EQ(HearAll(), "failed ");
  EXPECT_EQ(ReadMessage(), Localize("UI_Purchase_Failure_PurchasingUnavailable"));

  BoardManager::Instance()->QuitBoard(false);
  ASSERT_TRUE(game.StepUntil([] { return !ThePlayer().IsRecordToBeReplaced(); }));
  game.StepSeconds(3);
  EXPECT_EQ(Coins(), 1000);
  buyer.Buy("coin_pack_199");
  Choose("Buy");
  EXPECT_EQ(HearAll(), "success ");
  EXPECT_EQ(Coins(), 2000);
  EXPECT_EQ(sold, 2) << "what came along with the record was sold before";
}

TEST_F(PurchaseTest, WhatIsPaidLaterStaysInItsOfferWhenAnotherDevicesRecordComes) {
  Heard<LatePurchaseEvent> late;
  ASSERT_TRUE(Sync());
  const PlayerData other = PlayerRecord();
  buyer.offerId = "Sale_2027";
  buyer.Buy("coin_pack_199");
  Choose("PayLater");
  ComeFurtherElsewhere(other);
  Sync();
  ASSERT_TRUE(game.StepUntil([&] { return late.Count() > 0; }));
  EXPECT_EQ(PlayerRecord().maxLevelId, 9);
  EXPECT_EQ(late.events[0].OfferId, "Sale_2027");
}

TEST_F(PurchaseTest, WhatIsOwedWaitsForItsBuyer) {
  const std::string ada = UserId(), bob = Backend().Users().Create();
  ASSERT_TRUE(Sync());
  BuyElsewhere("coin_pack_199", "t1");
  ++PlayerRecord().maxLevelId;
  ASSERT_TRUE(ThePlayer().SavePlayerData());
  Backend().SetDelay(1);
  ThePlayer().DataSync();
  Backend().SetDelay(0);
  PlayAs(bob);
  EXPECT_FALSE(ThePlayer().WasPaid(PlayerLedger::Purchases, "t1"));
  PlayAs(ada);
  EXPECT_EQ(Coins(), 1000);
}

TEST_F(PurchaseTest, AVerdictReachesOnlyTheHandlerOfItsProduct) {
  buyer.Buy("coin_pack_799");
  game.StepSeconds(0.5);
  Backend().SetDelay(2);
  finger.Tap("Choices/Buy");
  game.StepSeconds(2.5);
  Events::Raise(NewIntentCallback());  // while the back end still looks at the receipt
  EXPECT_EQ(HearAll(), "cancelled ");

  TestBuyer other;
  other.Buy("coin_pack_199");
  game.StepSeconds(3);
  EXPECT_EQ(Coins(), 5000);
  EXPECT_EQ(other.heard, "");
  Choose("Buy");
  game.StepSeconds(5);
  EXPECT_EQ(other.heard, "success ");
  EXPECT_EQ(Coins(), 6000);
  EXPECT_EQ(HearAll(), "");
}

}  // namespace
