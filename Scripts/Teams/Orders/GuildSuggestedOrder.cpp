#include "Scripts/Teams/Orders/GuildSuggestedOrder.h"

#include <algorithm>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Motion.h"
#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Teams/Events/OrderEvents.h"
#include "Scripts/Teams/Events/OrderRecord.h"
#include "Scripts/Teams/Events/TeamEventConfigExtensions.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Events/TeamEventRequests.h"
#include "Scripts/Teams/Orders/OrderPicture.h"
#include "Scripts/Teams/Orders/TeamEventRecord.h"
#include "Scripts/Teams/Popup/GuildThemeManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Items/BundleItemsAddon.h"

REGISTER(GuildSuggestedOrder)

namespace {

int PointsOf(const TeamEventTask& order) {
  return TeamEventConfigExtensions::GetTaskObjectivePoints(*TeamEventRecord(), order);
}

/// Leaves out the objectives, which are reported when the order is claimed.
void Report(TeamTaskEvent::EventType type, const TeamEventTask& order) {
  TeamTaskEvent record = DescribeOrder(type, order, TeamEventRecord().get());
  record.Objectives.clear();
  AnalyticsManager::RecordTeamTaskEvent(record);
}

}  // namespace

void GuildSuggestedOrder::OnActivated() {
  Events::AddListenerWhileActive(this, &GuildSuggestedOrder::OnSuggest);
  Events::AddListenerWhileActive(this, &GuildSuggestedOrder::OnComplete);
  Events::AddListenerWhileActive(this, &GuildSuggestedOrder::OnEventUpdate);
  Input::FingerLeft().Add(BindActive([this](const Finger& finger) { OnUserFingerUp(finger); }));
  _spinner->SetActive(false);
}

/// A suggestion ends with its card.
void GuildSuggestedOrder::OnDeactivated() {
  if (_order) Dismiss();
}

// Suggesting an order.

void GuildSuggestedOrder::SuggestOrder() {
  _order = ChooseOrder();
  if (!_order) return Dismiss();
  _spinner->SetActive(false);
  _title->SetText(Localize(_order->Name));
  _scoreText->SetText(Format("{0}", PointsOf(*_order)));
  ContentManager::Instance()->LoadTeamThemeElements(GuildThemeManager::GetEventTheme(),
                                                    Bind([this] {
                                                      if (_order)
                                                        ShowOrderPicture(_orderIcon, *_order);
                                                    }));
  _startButton->SetInteractable(true);
  _animator->ResetTrigger("dismiss");
  _animator->SetTrigger("suggest");
  Report(TeamTaskEvent::EventType::one_tap_order_shown, *_order);
}

/// Of the free orders that the list does not show, a random one of the ten with the fewest points.
/// Never one that the player has already filled.
std::optional<TeamEventTask> GuildSuggestedOrder::ChooseOrder() const {
  constexpr std::size_t MostCandidates = 10;
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  if (!orders || !orders->CanSuggestOrder()) return std::nullopt;
  std::vector<TeamEventTask> candidates = TeamEventRecord()->InvisibleTasks();
  for (const TeamEventCompletedTask& each : TeamEventRecord()->CompletedTasks) {
    if (each.IsClaimedByPlayer() && each.TaskIndex >= 0 &&
        each.TaskIndex < std::ssize(TeamEventRecord()->Tasks))
      std::erase(candidates, TeamEventRecord()->Tasks[static_cast<std::size_t>(each.TaskIndex)]);
  }
  if (candidates.empty()) return std::nullopt;
  std::ranges::stable_sort(candidates, {}, PointsOf);
  int count = static_cast<int>(std::min(candidates.size(), MostCandidates));
  return candidates[static_cast<std::size_t>(Chance::Range(0, count))];
}

// Ending the suggestion.

void GuildSuggestedOrder::Dismiss() { Events::Raise(CompleteSuggestionEvent()); }

void GuildSuggestedOrder::OnComplete(const CompleteSuggestionEvent&) {
  if (std::exchange(_order, std::nullopt)) _animator->SetTrigger("dismiss");
}

void GuildSuggestedOrder::OnEventUpdate(const TeamEventDataUpdate& event) {
  if (_order && (!event.TeamEventData || event.TeamEventData->IsExpired())) Dismiss();
}

void GuildSuggestedOrder::OnUserFingerUp(const Finger& finger) {
  if (!_order || _spinner->IsOn()) return;
  if (_startedCard->IsOn()) return Dismiss();
  bool isOnCard =
      _suggestCard->Area().Contains(Elements::FromScreen(*_suggestCard->Object(), finger.point));
  if (isOnCard || !_startButton->IsInteractable() || !_animator->IsIn("SuggestLoop")) return;
  PlayerPersistenceManager::SetSuggestionDismissed(PlayerPersistenceManager::SuggestionDismissed() +
                                                   1);
  Dismiss();
}

// Taking the order.

void GuildSuggestedOrder::OnStartTaskButton() {
  if (!_order || _spinner->IsOn()) return;
  if (GameManager::IsGameOffline() || !TeamEventRecord() || TeamEventRecord()->IsExpired())
    return Dismiss();
  ClaimTaskRequest request;
  request.taskIndex = TeamEventRecord()->IndexOf(_order->Name);
  if (!request.taskIndex) {
    DebugLog::LogError("Cannot start task: " + _order->Name);
    return Dismiss();
  }
  SetWaiting(true);
  TeamManager::Instance().ClaimTask(
      request, Bind([this](const TeamAnswer& answer) { OnAnswered(answer.Success); }));
}

/// Hides the notices only if the answer takes a while, or they would blink.
void GuildSuggestedOrder::SetWaiting(bool isWaiting) {
  constexpr float Patience = 0.3f;
  _spinner->SetActive(isWaiting);
  Ref<MapHUD> display = UIManager::Instance()->MapHUD();
  if (!display) return;
  display->EnableInteractables(!isWaiting);
  if (!isWaiting) return display->ShowNoticesUI(true);
  Motions::After(Object(), Patience, [this, display] {
    if (display && _spinner->IsOn()) display->ShowNoticesUI(false);
  });
}

void GuildSuggestedOrder::OnAnswered(bool isClaimed) {
  SetWaiting(false);
  _startButton->SetHeld(true);
  if (!_order) return;
  if (!isClaimed) {
    DebugLog::LogError("Claim one-tap task: " + _order->Name + " unsuccessful");
    _animator->SetTrigger("fail");
    StartRoutine(&GuildSuggestedOrder::SuggestAnother);
    return;
  }
  ItemMap<std::string> items;
  for (const auto& [objective, required] : _order->Objectives)
    items[objective] = Format("0/{0}", required);
  _bundleItems->Init(items);
  _animator->SetTrigger("started");
  Report(TeamTaskEvent::EventType::claimed_one_tap, *_order);
}

Task<> GuildSuggestedOrder::SuggestAnother() {
  co_await Seconds(2);
  if (_order) SuggestOrder();
}
