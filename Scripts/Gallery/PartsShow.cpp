/*
 * Feeds the widgets of a gallery page with sample data and answers its buttons. PartsShow gives
 * its widgets their first state in OnStarted; afterwards its methods change its own counters and
 * push the results into the widgets. TipShow opens a tooltip beside itself, and RowShow toggles a
 * list row through the states of its base class.
 */
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Scripts/UI/Kit/BadgeAddon.h"
#include "Scripts/UI/Kit/CustomTimer.h"
#include "Scripts/UI/Kit/GenericProgressBarComponent.h"
#include "Scripts/UI/Kit/ProgressBarAddon.h"
#include "Scripts/UI/Kit/TabAddon.h"
#include "Scripts/UI/Kit/TabComponent.h"
#include "Scripts/UI/Lists/ListItemComponent.h"
#include "Scripts/UI/Tooltips/TooltipController.h"

namespace {

/// Drives the parts of the style kit that need a popup's code.
class PartsShow : public Component {
  FIELDS(Component, _bar, _badge, _tabs, _strip, _timer, _coins, _counter, _collected)
  METHODS(Fill, AddMail, OpenMail, OpenTab, ThrowCoins)

 public:
  void Fill() {
    // Goes up in steps of four, stops at Total, then starts again from empty: 2, 6, 10, 12, 0, 4,
    // 8, 12.
    _filled = _filled < Total ? std::min(_filled + 4, Total) : 0;
    _bar->TweenTo(_filled);
  }
  void AddMail() { _badge->UpdateBadge(true, ++_mails); }
  // The assignment resets the count as well as passing 0 on, so the next AddMail shows 1.
  void OpenMail() { _badge->UpdateBadge(true, _mails = 0); }
  void OpenTab(int opened) {
    // Sets every tab, so the one that was open closes without having to be remembered.
    for (int i = 0; i < static_cast<int>(_tabs.size()); ++i) {
      _tabs[i]->ToggleTab(i == opened);
      // Depends on the place in the list, not on which tab is open.
      _tabs[i]->UpdateBadge(i == 1);
    }
  }
  void ThrowCoins() {
    for (int i = 0; i < 6; ++i) {
      auto coin = Templates::Make<Tween::TweenController>("FlyingCoin", _coins);
      coin->OverrideMoveTarget(nullptr, _counter->Object(), {});
      // Counts in the callback, not at the throw. The count is a member, so throws that overlap go
      // on from each other, up to 12 after two.
      auto land = Bind([this] { _counter->SetText(std::to_string(++_coinsThrown)); });
      // The last argument spreads the coins out, from 0 for the first to 0.45 for the sixth.
      coin->Play("Fly", true, {}, land, {}, 0.09f * static_cast<float>(i));
    }
  }

 protected:
  void OnStarted() override {
    _bar->Init(Total, _filled);
    _collected->Init(Asset<Sprite>("piece_red"), Asset<Sprite>("icon_gift"), 7, 12);
    OpenTab(0);
    _strip->Initialize();
    // A fixed moment in milliseconds, 90000 from now. Both lambdas below copy it, so the timer
    // stays right however seldom it asks.
    std::int64_t end = PlayerClockManager::CurrentEpoch() + TimeSpan::Seconds(90).milliseconds;
    _timer->Init({.isExpiredCheck = [end] { return PlayerClockManager::CurrentEpoch() >= end; },
                  .timeRemainingAction = [end] { return end; },
                  .expiredTextKey = "Gal_Over"});
    _timer->StartTimer();
  }

 private:
  static constexpr int Total = 12;

  Ref<ProgressBarAddon> _bar;
  Ref<BadgeAddon> _badge;
  std::vector<Ref<TabAddon>> _tabs;
  Ref<TabComponent> _strip;
  Ref<CustomTimer> _timer;
  Ref<SceneObject> _coins;  // where they start
  Ref<Text> _counter;
  Ref<GenericProgressBarComponent> _collected;
  int _filled = 2, _mails = 0, _coinsThrown = 0;
};

/// A button that explains itself.
class TipShow : public Component {
  FIELDS(Component, _side, _tooltip, _term)
  METHODS(Show)

 public:
  void Show() {
    // The callback receives the tooltip's own object, so one template can serve many buttons, each
    // with its own term.
    TooltipController::Instance()->ShowTooltipAtPlaceholderPosition(
        _side, _tooltip, Get<Rectangle>(),
        [this](const Ref<SceneObject>& tooltip) { tooltip->GetBelow<Text>()->SetTerm(_term); }, 36);
  }

 private:
  TooltipController::TooltipLocation _side{};
  Asset<Template> _tooltip{"Tooltip"};
  std::string _term;
};

/// A row that opens and closes when it is pressed.
class RowShow : public ListItemComponent {
  FIELDS(ListItemComponent)
  METHODS(Turn)

 public:
  // Asks the base class for the state instead of keeping a flag that could fall out of step. Any
  // state but Expanded leads to Expand.
  void Turn() { GetListComponentState() == ListComponentState::Expanded ? Collapse() : Expand(); }

 protected:
  void OnStarted() override { SetComponentState(ListComponentState::Collapsed); }
};

}  // namespace

REGISTER(PartsShow)
REGISTER(TipShow)
REGISTER(RowShow)
