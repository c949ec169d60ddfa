#include "Scripts/App/Core/Notify.h"

#include <gtest/gtest.h>

#include "Engine/Core/Log.h"
#include "Tests/Engine/TestEngine.h"

namespace {

TEST(NotifyTest, TellsOnlyOfRealChangesAndOnRequest) {
  Notify<int> value(3);
  std::vector<std::pair<int, int>> heard;
  value.Changed().Add([&](int old, int now) {
    heard.emplace_back(old, now);
    if (now == 4) value.SetValue(5);
  });
  value.Changed().Add([&](int old, int now) { heard.emplace_back(old, now); });
  value.SetValue(3);
  EXPECT_TRUE(heard.empty());
  value.SetValue(4);
  using Pairs = std::vector<std::pair<int, int>>;
  EXPECT_EQ(heard, (Pairs{{3, 4}, {4, 5}, {4, 5}, {3, 4}}));
  heard.clear();
  value.NotifyChanged();
  EXPECT_EQ(heard, (Pairs{{5, 5}, {5, 5}}));
}

TEST(NotifyTest, AFailingListenerEndsTheReportButNotTheChange) {
  TestEngine engine;
  std::string logged;
  Log::Listen([&](const Log::Entry& entry) { logged += entry.text; });
  Notify<bool> value;
  bool isLaterTold = false;
  value.Changed().Add([](bool, bool) { throw std::runtime_error("out of order"); });
  value.Changed().Add([&](bool, bool) { isLaterTold = true; });
  value.SetValue(true);
  EXPECT_TRUE(value.Value());
  EXPECT_FALSE(isLaterTold);
  EXPECT_TRUE(logged.starts_with("Notify<bool> encountered an exception. \n out of order"));
}

TEST(NotifyTest, WhoIsTakenOffDuringAReportStillHearsIt) {
  Notify<int> value;
  int later = 0, heard = 0;
  value.Changed().Add([&](int, int) { value.Changed().Remove(later); });
  later = value.Changed().Add([&](int, int) { ++heard; });
  value.SetValue(1);
  value.SetValue(2);
  EXPECT_EQ(heard, 1);
}

TEST(NotifyListTest, TellsOfEveryItem) {
  NotifyList<std::string> list;
  std::string heard;
  list.ItemAdded().Add([&](auto& item, int at) { heard += "+" + item + ToText(at) + " "; });
  list.ItemRemoving().Add([&](auto& item, int at) { heard += "<" + item + ToText(at) + " "; });
  list.ItemRemoved().Add([&](auto& item) { heard += "-" + item + " "; });
  list.ItemChanged().Add(
      [&](auto& old, auto& now, int at) { heard += old + ">" + now + ToText(at) + " "; });
  list.Add("a");
  list.Insert(0, "b");
  list.Set(1, "a");
  EXPECT_FALSE(list.Remove("c"));
  list.Clear();
  EXPECT_EQ(heard, "+a0 +b0 a>a1 <b0 -b <a0 -a ");
  EXPECT_THROW(list.RemoveAt(0), std::out_of_range);
  EXPECT_THROW(list.Insert(1, "d"), std::out_of_range);
}

}  // namespace
