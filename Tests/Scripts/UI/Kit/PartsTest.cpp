#include <gtest/gtest.h>

#include "Engine/Animation/Animator.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/UI/Kit/BadgeAddon.h"
#include "Scripts/UI/Kit/CustomTimer.h"
#include "Scripts/UI/Kit/ProgressBarAddon.h"
#include "Scripts/UI/Kit/TabComponent.h"
#include "Scripts/UI/Lists/ListDisplayer.h"
#include "Scripts/UI/Lists/ListItemComponent.h"
#include "Tests/Engine/Interface/TestInterface.h"
#include "Tests/Engine/TestEngine.h"

namespace {

REGISTER(ListDisplayer<int>)

/// The parts of the style kit that popups drive.
class PartsTest : public testing::Test {
 protected:
  PartsTest() {
    Scenes::Load("Stage");
    _engine.Step();
    _canvas = World::FindByName("Canvas");
  }

  template <class T>
  Ref<T> Make(const char* part) {
    Ref<T> made = Templates::Make<T>(part, _canvas);
    _engine.Step(2);
    return made;
  }

  TestEngine _engine;
  Ref<SceneObject> _canvas;
};

TEST_F(PartsTest, BarsCountUpAndMayEndEmpty) {
  auto bar = Make<ProgressBarAddon>("CountingBar");
  auto shown = [&] { return bar->Object()->Find("Label")->Get<Text>()->GetText(); };
  auto filled = [&] { return bar->Get<Slider>()->Value(); };
  bar->Init(10, 2);
  EXPECT_EQ(shown(), "2/10");
  int ends = 0;
  bar->TweenTo(6, false, [&] { ++ends; });
  _engine.StepSeconds(0.3);
  EXPECT_EQ(shown(), "4/10");
  _engine.StepSeconds(0.4);
  EXPECT_EQ(shown(), "6/10");
  EXPECT_FLOAT_EQ(filled(), 0.6f);

  bar->TweenTo(10, true, [&] { ++ends; });
  _engine.StepSeconds(0.7);
  EXPECT_EQ(shown(), "");
  EXPECT_EQ(filled(), 0);
  bar->TweenTo(3, false, [&] { ++ends; });  // the bar has no total now
  _engine.StepSeconds(0.7);
  EXPECT_EQ(filled(), 0);
  EXPECT_EQ(ends, 3);
}

TEST_F(PartsTest, ABadgeComesAgainWithTheSameNumber) {
  auto badge = Make<BadgeAddon>("CountBadge");
  auto isShownAfter = [&](bool enable, int count, double seconds) {
    badge->UpdateBadge(enable, count);
    _engine.StepSeconds(seconds);
    return badge->Get<CanvasGroup>()->Alpha() > 0.5f;
  };
  EXPECT_TRUE(isShownAfter(true, 3, 0.5));
  EXPECT_TRUE(isShownAfter(true, 4, 0.5));
  EXPECT_FALSE(isShownAfter(true, 0, 0.5));
  EXPECT_TRUE(isShownAfter(true, 4, 0.5));
  isShownAfter(false, 4, 0.05);
  EXPECT_TRUE(isShownAfter(true, 4, 0.5)) << "called back while it was leaving";
}

TEST_F(PartsTest, RowsOpenAndClose) {
  auto row = Make<ListItemComponent>("ShowRow");
  using State = ListItemComponent::ListComponentState;
  ASSERT_EQ(row->GetListComponentState(), State::Collapsed);
  int ends = 0;
  row->DelayExpand(2, [&] { ++ends; });
  _engine.StepSeconds(0.1);
  EXPECT_EQ(row->GetListComponentState(), State::Collapsed);
  _engine.StepSeconds(0.6);
  EXPECT_EQ(row->GetListComponentState(), State::Expanded);
  EXPECT_EQ(row->Object()->Find("More")->Get<CanvasGroup>()->Alpha(), 1);
  EXPECT_EQ(ends, 1);
  row->Object()->SetActive(false);
  row->Object()->SetActive(true);
  _engine.Step(3);
  EXPECT_EQ(row->Object()->Find("More")->Get<CanvasGroup>()->Alpha(), 1) << "as it was hidden";
  row->Collapse();
  _engine.StepSeconds(0.5);
  EXPECT_EQ(row->GetListComponentState(), State::Collapsed);
}

TEST_F(PartsTest, ARowThatIsAskedTwiceMovesOnce) {
  auto row = Make<ListItemComponent>("ShowRow");
  using State = ListItemComponent::ListComponentState;
  for (int presses : {2, 1, 1, 2, 1}) {
    bool wasOpen = row->GetListComponentState() == State::Expanded;
    for (int i = 0; i < presses; ++i) {
      wasOpen ? row->Collapse() : row->Expand();
      _engine.StepSeconds(0.1);
    }
    _engine.StepSeconds(1.5);
    ASSERT_EQ(row->GetListComponentState(), wasOpen ? State::Collapsed : State::Expanded);
  }
}

TEST_F(PartsTest, AStripShowsOneLookOfEachTab) {
  auto make = [&](const std::string& names) {
    auto strip =
        MakeElement("{ extends: 'TabStrip', TabComponent: { tabNames: " + names + " } }", _canvas)
            ->Get<TabComponent>();
    strip->Initialize();
    return strip;
  };
  auto shown = [](const Ref<TabComponent>& strip) {
    std::string tabs;
    for (const auto& look : strip->Object()->Children()) {
      if (look->IsOn()) tabs += look->Name() + (look->Get<Button>() ? " " : "* ");
    }
    return tabs;
  };
  EXPECT_EQ(shown(make("['Okay']")), "");
  EXPECT_EQ(shown(make("['Okay', 'Retry', 'Okay', 'Cancel']")), "Okay* Retry ");

  Ref<TabComponent> strip = make("['Okay', 'Cancel']");
  EXPECT_EQ(shown(strip), "Okay* Cancel ");
  Fingertip(_engine).Tap("Cancel");
  EXPECT_EQ(shown(strip), "Okay Cancel* ");
  EXPECT_EQ(strip->SelectedTab(), "Cancel");
  strip->DisableTabs();
  EXPECT_EQ(shown(strip), "");
}

TEST_F(PartsTest, TimersCountDownAndSayWhenItIsOver) {
  auto timer = Make<CustomTimer>("Countdown");
  std::int64_t end = PlayerClockManager::CurrentEpoch() + TimeSpan::Hours(4).milliseconds;
  int ends = 0;
  timer->Init({.isExpiredCheck = [&] { return PlayerClockManager::CurrentEpoch() >= end; },
               .timeRemainingAction = [&] { return end; },
               .onExpired = [&] { ++ends; },
               .expiredTextKey = "Ended",
               .timeFormattingFunc =
                   [](TimeSpan left) { return std::to_string(left.milliseconds / 1000); }});
  Ref<Text> text = timer->Object()->GetBelow<Text>();
  timer->StartTimer();
  EXPECT_EQ(text->GetText(), "14400");
  _engine.StepSeconds(30.6);
  EXPECT_EQ(text->GetText(), "14369");
  end = PlayerClockManager::CurrentEpoch() + 59'000;
  _engine.StepSeconds(60);
  EXPECT_EQ(ends, 1);
  timer->StartTimer();
  EXPECT_EQ(ends, 2) << "at once, for it is over";
}

TEST_F(PartsTest, ATimerLooksAgainHoweverTheTimeHasPassed) {
  auto timer = Make<CustomTimer>("Countdown");
  std::int64_t end = PlayerClockManager::CurrentEpoch() + TimeSpan::Days(4).milliseconds;
  timer->Init({.isExpiredCheck = [] { return false; }, .timeRemainingAction = [=] { return end; }});
  Ref<Text> text = timer->Object()->GetBelow<Text>();
  timer->StartTimer();
  EXPECT_EQ(text->GetText(), "4 days");
  Clock::Pass(TimeSpan::Hours(50).TotalSeconds());
  _engine.Step(2);
  EXPECT_EQ(text->GetText(), "45h 59m");
}

TEST_F(PartsTest, BarsComeInWithASequenceOfDialogues) {
  Ref<SceneObject> bars = Templates::Make("Letterbox", _canvas), above = bars->Find("Above");
  auto areSeen = [&] {
    _engine.StepSeconds(0.6);
    return above->Get<Rectangle>()->WorldCorners()[0].y <
           _canvas->Get<Rectangle>()->WorldCorners()[2].y - 1e-3f;
  };
  Events::Raise(DialogSequenceEvent{{}, DialogSequenceEvent::EventType::SequenceStart});
  EXPECT_TRUE(areSeen());
  bars->Get<Animator>()->SetBool("enable", true);
  Events::Raise(DialogSequenceEvent{{}, DialogSequenceEvent::EventType::SequenceComplete});
  EXPECT_TRUE(areSeen()) << "somebody speaks still";
  bars->Get<Animator>()->SetBool("enable", false);
  EXPECT_FALSE(areSeen());
}

TEST_F(PartsTest, AListKeepsAChildForEachItem) {
  auto displayer = SceneObject::Make("List", _canvas)->Add<ListDisplayer<int>>();
  NotifyList<int> numbers;
  displayer->Init(numbers, [](int number, const Ref<SceneObject>& parent, int index) {
    SceneObject::Make(std::to_string(number), parent)->SetIndex(index);
  });
  for (int number : {1, 2, 3}) numbers.Add(number);
  numbers.RemoveAt(0);
  numbers.Set(0, 7);
  std::string names;
  for (const auto& child : displayer->Object()->Children()) names += child->Name();
  EXPECT_EQ(names, "73");
}

}  // namespace
