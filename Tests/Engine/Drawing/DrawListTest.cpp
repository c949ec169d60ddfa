#include "Engine/Drawing/DrawList.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

TEST(DrawListTest, JoinsRunsThatLookTheSame) {
  DrawList list;
  DrawState plain, clipped{.clip = {0, 0, 5, 5}}, grey{.effect = DrawEffect::Grey, .amount = 1};
  list.AddQuads(clipped, 7);
  list.Clear();

  list.AddQuads(plain, 2);
  std::uint16_t triangle[] = {2, 1, 0};
  list.AddMesh({.amount = 0.5f}, 3, triangle)->x = 42;  // without an effect, amount is ignored
  list.AddQuads(clipped, 1);
  list.AddQuads(grey, 1);
  grey.amount = 0.5f;
  list.AddQuads(grey, 1);

  std::vector<std::pair<int, int>> runs;
  for (const DrawList::Batch& batch : list.Batches()) runs.emplace_back(batch.first, batch.count);
  EXPECT_THAT(runs,
              ElementsAre(std::pair(0, 15), std::pair(15, 6), std::pair(21, 6), std::pair(27, 6)));
  EXPECT_THAT(list.Indices().subspan(6, 15),
              ElementsAre(4, 5, 6, 4, 6, 7, 10, 9, 8, 11, 12, 13, 11, 13, 14));
  EXPECT_EQ(list.Vertices().size(), 23u);
  EXPECT_EQ(list.Vertices()[8].x, 42);
}

}  // namespace
