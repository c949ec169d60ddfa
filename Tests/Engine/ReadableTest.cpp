/*
 * Checks that failed expectations print values, enums and plain structs in readable form. The
 * types here have no printing code of their own, and the last test nests them in one struct to
 * cover text, an optional, an enum and a container together.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Log.h"
#include "Engine/Data/Enum.h"
#include "Engine/Data/Value.h"
#include "Engine/Math/Rect.h"

ENUM(Flavour, Mint, Rose = 40)

/// Its entries are private, as in `ObjectiveCounts`.
class Shelf {
 public:
  // Printing reaches the private entries through these two.
  auto begin() const { return _cakes.begin(); }
  auto end() const { return _cakes.end(); }

 private:
  std::vector<std::pair<std::string, Flavour>> _cakes{{"tart", Flavour::Rose}};
};

struct Order {
  std::string from = "Mia";
  std::optional<Vector2> place = Vector2{1, 2.5f};
  Log::Kind kind = Log::Kind::Warning;
  Shelf shelf;
};

namespace {

using testing::PrintToString;

TEST(ReadableTest, FailuresShowWhatOurValuesHold) {
  EXPECT_EQ(PrintToString(Value(ValueMap{{"lives", 5}, {"of", Value::MakeList({"Mia", 1.5})}})),
            R"({"lives":5,"of":["Mia",1.5]})");
  // No entry has the number 3, so the bare number is printed.
  EXPECT_EQ(PrintToString(std::vector{Flavour::Mint, Flavour::Rose, Flavour(3)}),
            "{ Mint, Rose, 3 }");
  EXPECT_EQ(PrintToString(Order()), R"({from: "Mia", place: ({x: 1, y: 2.5}), kind: Warning, )"
                                    R"(shelf: { ("tart", Rose) }})");
}

}  // namespace
