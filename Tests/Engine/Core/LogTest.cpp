/*
 * Checks who hears a log entry, when, and with what details. Listeners are called at once for
 * entries of the main thread, while those of other threads wait until Deliver is called there. The
 * fixture collects the listeners' numbers so that none outlives its test.
 */
#include "Engine/Core/Log.h"

#include <stdexcept>
#include <thread>

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::StartsWith;

class LogTest : public testing::Test {
 protected:
  void TearDown() override {
    for (int number : _numbers) Log::StopListening(number);
  }

  void Listen(Log::Listener listener) { _numbers.push_back(Log::Listen(std::move(listener))); }

  std::thread::id _mainThread = std::this_thread::get_id();
  std::vector<std::string> _heard;
  std::vector<int> _numbers;
};

TEST_F(LogTest, OtherThreadsAreHeardOnTheMainThread) {
  Listen([&](const Log::Entry& entry) {
    EXPECT_EQ(std::this_thread::get_id(), _mainThread);
    _heard.push_back(entry.text);
  });
  // Joined before the next message, so "from afar" is surely logged first and is still heard last.
  std::thread([] { Log::Message("from afar"); }).join();
  Log::Message("near");
  EXPECT_THAT(_heard, ElementsAre("near"));
  Log::Deliver();
  EXPECT_THAT(_heard, ElementsAre("near", "from afar"));
}

TEST_F(LogTest, ListenersThatLogOrThrowComeToAnEnd) {
  // Logs from within a listener. That warning must not be handed round again, or this would never
  // end; the second listener hears only its own text.
  Listen([&](const Log::Entry& entry) { Log::Warning("first heard " + entry.text); });
  Listen([&](const Log::Entry& entry) {
    _heard.push_back(entry.text);
    throw std::runtime_error("too much");
  });
  Log::Message("a");
  EXPECT_THAT(_heard, ElementsAre("first heard a", "a"));
}

TEST_F(LogTest, AListenerThatIsTakenOffHearsNothingMore) {
  int second = 0;
  // Takes off the next listener while an entry is being handed round. It reads the number by
  // reference, as it is known only after the next line.
  Listen([&](const Log::Entry&) { Log::StopListening(second); });
  second = Log::Listen([&](const Log::Entry& entry) { _heard.push_back(entry.text); });
  Log::Message("a");
  EXPECT_THAT(_heard, ElementsAre());
}

// Must stay a function of its own, since the test looks for its name at the top of the stack.
[[gnu::noinline]] static void FailInTheDeep() { Log::Error("broken"); }

TEST_F(LogTest, ErrorsComeWithTheirPlaceAndStack) {
  std::vector<Log::Entry> entries;
  Listen([&](const Log::Entry& entry) { entries.push_back(entry); });
  FailInTheDeep();
  try {
    throw std::runtime_error("no board");
  } catch (...) {
    Log::CurrentException("Board.Tick");
  }
  try {
    // This is no std::exception and has no message, so the entry names the thrown type, int.
    throw 5;
  } catch (...) {
    Log::CurrentException("Board.Tick");
  }
  ASSERT_EQ(entries.size(), 3u);
  EXPECT_THAT(entries[0].stack, StartsWith("FailInTheDeep()\nLogTest_"));
  EXPECT_EQ(entries[1].text, "Board.Tick: no board");
  EXPECT_EQ(entries[1].kind, Log::Kind::Exception);
  EXPECT_EQ(entries[2].text, "Board.Tick: int");
}
