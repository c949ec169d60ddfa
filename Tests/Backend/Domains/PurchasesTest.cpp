#include "Backend/Domains/Purchases.h"

#include "Backend/Phone/LocalPhone.h"
#include "Tests/Backend/TestServer.h"

namespace {

class PurchasesTest : public ServerTest {
 protected:
  static std::string Ours(const char* product) {
    return LocalPhone::Instance().Package() + "." + product;
  }
  std::string Receipt(const char* transaction, const std::string& product = Ours("coins")) {
    return Purchases::SignReceipt(backend->Tables(), transaction, product);
  }
  std::string Validate(const std::string& user, const std::string& receipt) {
    return WriteJson(CallAs(user, "validateReceipt", {{"receipt", receipt}}).Data);
  }

  static constexpr const char *Valid = R"({"validTransactions":["t1"]})",
                              *Invalid = R"({"invalidTransactions":["t1"]})";
  std::string ada = backend->Users().Create(), bob = backend->Users().Create();
};

TEST_F(PurchasesTest, AReceiptIsValidForItsFirstSenderUntilTheStoreHasFinishedThePurchase) {
  std::string receipt = Receipt("t1");
  EXPECT_EQ(Validate(ada, receipt), Valid);
  EXPECT_EQ(Validate(bob, receipt), Invalid);
  Reopen();
  EXPECT_EQ(Validate(ada, receipt), Valid);
  EXPECT_EQ(Receipt("t1"), receipt);
  Purchases::Finish(backend->Tables(), "t1");
  EXPECT_EQ(Validate(ada, receipt), Invalid);
}

TEST_F(PurchasesTest, WhatIsPaidAndOnItsWayOutlivesTheDamageOfEitherFile) {
  Files::Write("Purchases.json", R"([{"id":"t1","storeId":"coins","isForged":false}])");
  for (std::string damaged : {"nothing", "Purchases.json", "Purchases.spare.json"}) {
    if (auto text = Files::Read(damaged)) Files::Write(damaged, "?" + text->substr(1));
    Reopen();
    EXPECT_EQ(backend->Store().UnfinishedCount(), 1u) << damaged;
  }
}

TEST_F(PurchasesTest, OnlyTheStoreGivesOutReceiptsAndOnlyForThisGame) {
  std::string forged = Receipt("t1"), cheap = forged;
  forged.replace(forged.size() - 4, 2, "zz");
  cheap.replace(cheap.find("coins"), 5, "house");
  for (const std::string& receipt :
       {forged, cheap, Receipt("t1", "com.others.game.coins"),
        std::string(R"({"purchase":"{\"transactionId\":\"t1\",\"productId\":\"p\"}"})")})
    EXPECT_EQ(Validate(ada, receipt), Invalid) << receipt;
  for (const char* torn : {"", "torn", "{}", R"({"transactionId":"t1","productId":"coins"})"})
    EXPECT_EQ(Validate(ada, torn), R"({"error":"CorruptReceipt"})") << torn;
  EXPECT_EQ(Validate(ada, Receipt("t1")), Valid);  // the receipt is still unused
}

}  // namespace
