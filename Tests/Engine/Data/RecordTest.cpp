#include <gmock/gmock.h>

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Engine/Math/Vector.h"
#include "Tests/Engine/Scene/Probe.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

ENUM(Shape, Round, Square = 4)

struct Prize {
  std::string item;
  int amount = 1;
  RECORD(item, amount)
};

struct Offer {
  std::string url = "none";
  int price = 5;
  Shape shape = Shape::Round;
  std::vector<Prize> prizes;
  std::map<Shape, Prize> byShape;
  std::optional<Prize> extra;
  Vector2 place;
  int seen = 0;
  int secret = 0;
  RECORD(Named(url, "storeUrl").Short("u").Old("address"), price, shape, prizes, byShape, extra,
         place, Named(seen, "seen").Always(), Named(secret, "secret").ReadOnly())
};

struct BigOffer : Offer {
  int size = 2;
  RECORD_OF(Offer, size)
};

Offer ReadOffer(const char* json) { return ToRecord<Offer>(ParseJson(json), "offer"); }

TEST(RecordTest, ReadsBackWhatItWrites) {
  const char* json =
      R"({"storeUrl":"x","price":7,"shape":"Square","prizes":[{"item":"gem","amount":2}],)"
      R"("byShape":{"Square":{"item":"cup","amount":1}},"extra":{"item":"hat","amount":1},)"
      R"("place":[1.0,2.5],"seen":1,"size":3})";
  EXPECT_EQ(WriteJson(ToValue(ToRecord<BigOffer>(ParseJson(json)))), json);
}

TEST(RecordTest, LeavesOutWhatHasNotChanged) {
  Writing onlyChanged{.shortNames = true, .onlyChanged = true};
  EXPECT_EQ(WriteJson(ToValue(Offer(), onlyChanged)), R"({"seen":0})");
  Offer offer = ReadOffer(R"({"url": 1, "address": "x", "prizes": [{"amount": 1}], "secret": 3})");
  EXPECT_EQ(offer.secret, 3);
  EXPECT_EQ(WriteJson(ToValue(offer, onlyChanged)), R"({"u":"x","prizes":[{}],"seen":0})");
}

TEST(RecordTest, FindsMembersByTheBestName) {
  EXPECT_EQ(ReadOffer(R"({"price": 1, "PRICE": 2})").price, 1);
  EXPECT_EQ(ReadOffer(R"({"PRICE": 2, "unknown": {}})").price, 2);
  EXPECT_EQ(ReadOffer(R"({"storeUrl": "new", "address": "old"})").url, "new");
  EXPECT_EQ(ReadOffer(R"({"shape": "square"})").shape, Shape::Square);
  EXPECT_EQ(ReadOffer(R"({"shape": 4})").shape, Shape::Square);
}

TEST(RecordTest, ReportsAndKeepsWhatItCannotRead) {
  TestEngine engine;
  LogLines log;
  Offer offer = ReadOffer(
      R"({"price": "much", "secret": 5000000000, "shape": "Oval", "prizes": 3, "seen": "8"})");
  EXPECT_EQ(offer.price, 5);
  EXPECT_EQ(offer.secret, 0);
  EXPECT_EQ(offer.shape, Shape::Round);
  EXPECT_EQ(offer.seen, 8);
  EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("offer: cannot read \"much\""),
                                      HasSubstr("no such value: Oval"), HasSubstr("a list"),
                                      HasSubstr("cannot read 5000000000")));
}

}  // namespace
