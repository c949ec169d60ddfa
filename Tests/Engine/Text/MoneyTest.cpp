#include "Engine/Text/Money.h"

#include <gtest/gtest.h>

#include "Engine/App/Device.h"
#include "Tests/Engine/TestEngine.h"

namespace {

Decimal Amount(const char* text) { return *Decimal::Parse(text); }

TEST(DecimalTest, CountsExactlyAndRoundsTheSeventhPlace) {
  struct Case {
    Decimal result;
    const char* text;
  };
  const Case cases[] = {
      {Amount("0.1") + Amount("0.2"), "0.3"},
      {Amount("1.99") / (Decimal(100 - 50) / 100), "3.98"},
      {(Amount("3.98") - Amount("1.99")) / 20, "0.0995"},
      {Amount("10") / 3, "3.333333"},
      {Amount("-5") / -3, "1.666667"},
      {Amount("-0.5") * Amount("0.000001"), "-0.000001"},
      {Amount("1599000.5") * 12, "19188006"},
      {Decimal::OfCents(499), "4.99"},
      {Amount("-2.5").Rounded(), "-3"},
  };
  for (const Case& each : cases) EXPECT_EQ(each.result.ToText(), each.text);
  for (const char* bad : {"", ".5", "1,5", "1.2.3", "1.0000001", "$1", "99999999999999"})
    EXPECT_FALSE(Decimal::Parse(bad)) << bad;
}

TEST(MoneyTest, IsWrittenAsInTheDevicesRegion) {
  TestEngine engine;
  struct Case {
    const char *region, *currency, *amount, *price, *dollars;
  };
  const Case cases[] = {
      {"en-US", "USD", "1234.5", "$1,234.50", "$1,234.50"},
      {"pt-BR", "BRL", "1234.5", "R$\u00a01.234,50", "US$\u00a01.234,50"},
      {"de-DE", "EUR", "1234.5", "1.234,50\u00a0€", "1.234,50\u00a0$"},
      {"ja-JP", "JPY", "1234", "￥1,234", "$1,234.00"},
      {"en-QQ", "USD", "1234.5", "$1,234.50", "$1,234.50"},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.region);
    Device::SetLanguage(each.region);
    EXPECT_EQ(Money::Currency(), each.currency);
    EXPECT_EQ(Money::Write(Amount(each.amount)), each.price);
    EXPECT_EQ(Money::Write(Amount(each.amount), "USD"), each.dollars);
  }
}

}  // namespace
