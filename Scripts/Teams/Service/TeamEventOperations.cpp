// The team service's operations on the team event.

#include <charconv>

#include "Engine/Core/Chance.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Analytics/Social/TeamEventAnalytics.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/OwedPresent.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Teams/Events/OrderRecord.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Events/TeamEventDataExtensions.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Events/TeamEventRequests.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

using Reply = Completion<TransactionResult>;
namespace Backend = PlayerTransactionManager;

constexpr const char* Quests = TeamEventManager::OBJECTIVE_QUESTS_COMPLETED;

Ref<TeamEventManager> Orders() { return PlayerEventManager::Get<TeamEventManager>(); }

std::map<std::string, int>& SavedProgress(const TeamEventConfig& event) {
  return PlayerEventData::GetEventData(event.Id).progress;
}

/// Whether the game has fewer quests left than the order asks for.
bool LacksQuests(const TeamEventTask& order) {
  auto required = order.Objectives.find(Quests);
  const std::string& setting = ExperimentManager::Instance().MaxAvailableQuest();
  int lastQuest = 0;
  auto [end, error] = std::from_chars(setting.data(), setting.data() + setting.size(), lastQuest);
  if (required == order.Objectives.end() || error != std::errc() ||
      end != setting.data() + setting.size())
    return false;
  return lastQuest - required->second + 1 < std::ssize(PlayerRecord().completedQuests);
}

/// The order that the player is buying. Its coins are paid when the back end has confirmed it, even
/// if the game ended meanwhile.
OwedPresent unpaidOrder("UnpaidOrder");

void Pay(int coins) {
  ThePlayer().ModifyItemBalance(Constants::HardCurrencyId, -coins);
  Events::Raise(PlayerInventoryUpdatedEvent());
  AnalyticsManager::RecordConsumeItem(Constants::HardCurrencyId, coins);
}

}  // namespace

void TeamManager::GetTeamEventData() {
  Run({.label = "GetTeamEventData",
       .isOfEvent = true,
       .send = [](Reply reply) { Backend::TeamEventGetData(reply); },
       .onReply =
           [this, askedAt = Clock::SinceStart()](const ValueMap& reply) {
             return TeamAnswer::Of(ParseTeamEventData(reply, askedAt));
           }},
      {});
}

// Claiming an order.

std::string TeamManager::RefusalOf(const ClaimTaskRequest& request) const {
  if (!_teamEventData || _teamEventData->Tasks.empty())
    return "[TeamManager] ClaimTask Team event is not active";
  if (TeamEventDataExtensions::HasTask(_teamEventData.get()))
    return "[TeamManager] ClaimTask Player already has a task";
  std::string refusal = RefusalOf(request, "ClaimTeamEventTask");
  if (!refusal.empty()) return refusal;
  if (*request.taskIndex < 0 || *request.taskIndex >= std::ssize(_teamEventData->Tasks))
    return Format("[TeamManager] ClaimTask There is no task {0}", *request.taskIndex);
  if (request.extraCostPaid.value_or(false) &&
      !TeamEventDataExtensions::IsTaskAffordable(_teamEventData.get()))
    return "[TeamManager] ClaimTask Player cannot pay the task";
  return "";
}

void TeamManager::ClaimTask(const ClaimTaskRequest& request, Callback callback) {
  std::string refusal = RefusalOf(request);
  bool lacksQuests =
      refusal.empty() &&
      LacksQuests(_teamEventData->Tasks[static_cast<std::size_t>(*request.taskIndex)]);
  if (lacksQuests)
    refusal =
        "[TeamManager] ClaimTeamEventTask Cannot claim quest based task with no quests remaining.";
  bool isBought = request.extraCostPaid.value_or(false);
  int price = isBought ? TeamEventDataExtensions::GetExtraTaskCost(_teamEventData.get()) : 0;
  Run({.label = "ClaimTeamEventTask",
       .isOfEvent = true,
       .isChange = true,
       .refusal = refusal,
       .send =
           [=, this, event = _teamEventData](Reply reply) {
             if (price > 0) {
               const std::string& order =
                   event->Tasks[static_cast<std::size_t>(*request.taskIndex)].Name;
               unpaidOrder.Keep(ValueMap{{"event", event->Id}, {"order", order}, {"coins", price}});
               _isBuyingOrder = true;
             }
             SavedProgress(*event).clear();
             Backend::TeamEventClaimTask(event->Id, *request.taskIndex, request.extraCostPaid,
                                         reply);
           },
       .onReply =
           [=, this](const ValueMap& reply) {
             TeamErrorCode code = ParseTeamEventData(reply);
             if (code == TeamErrorCode::NoError) OnTaskClaimed(isBought);
             return TeamAnswer::Of(code);
           }},
      [=, this](const TeamAnswer& answer) {
        _isBuyingOrder = false;
        // If the reply was lost, a look can have told meanwhile that the player has the order.
        if (_teamEventData && _teamEventData->ActiveTask) PayForOrder();
        callback(answer);
      });
  if (lacksQuests) DisplaySystemError(TeamErrorCode::NoQuestsOrEnergyRemaining);
}

/// Waits for the claim's own reply, because others can come first.
void TeamManager::PayForOrder() {
  if (_isBuyingOrder || !_teamEventData || !PlayerPersistenceManager::IsPlayerLoaded()) return;
  const Value bought = unpaidOrder.Kept();
  const auto& held = _teamEventData->ActiveTask;
  bool isTheirs = held && held->Name == bought["order"].ToText() &&
                  _teamEventData->Id == bought["event"].ToText();
  unpaidOrder.Pay([&] {
    if (isTheirs) Pay(bought["coins"].ToInt());
  });
}

void TeamManager::OnTaskClaimed(bool isBought) {
  if (!_teamEventData || !_teamEventData->ActiveTask) return;
  const TeamEventTask& order = *_teamEventData->ActiveTask;
  SavedProgress(*_teamEventData) = order.CurrentProgress;
  if (Orders()) Orders()->StartTaskTimer();
  PlayerPersistenceManager::SetSuggestionDismissed(0);
  using enum TeamTaskEvent::EventType;
  TeamTaskEvent record =
      DescribeOrder(isBought ? claimed_bought : claimed, order, _teamEventData.get());
  record.ExtraHardCurrencyCost = TeamEventDataExtensions::GetExtraTaskCost(_teamEventData.get());
  AnalyticsManager::RecordTeamTaskEvent(record);
}

// Turning an order in, or giving it back.

void TeamManager::UpdateTaskProgress(const UpdateTaskProgressRequest& request, Callback callback) {
  std::string refusal;
  if (!request.IsValid())
    refusal = "[TeamManager] UpdateTaskProgress Request is invalid";
  else if (!Orders() || !Orders()->IsEventActive())
    refusal = "[TeamManager] UpdateTaskProgress Team event is not active";
  Run({.label = "UpdateTaskProgress",
       .isOfEvent = true,
       .isChange = true,
       .refusal = refusal,
       .send =
           [=](Reply reply) {
             Backend::TeamEventUpdateTaskProgress(Orders()->CurrentEvent()->Id,
                                                  WriteJson(ToValue(request.currentProgress)),
                                                  request.TaskIndex, reply);
           },
       .onReply =
           [this](const ValueMap& reply) { return TeamAnswer::Of(ParseTeamEventData(reply)); }},
      callback);
}

void TeamManager::QuitTask(Callback callback) {
  Run({.label = "QuitTask",
       .isOfEvent = true,
       .isChange = true,
       .refusal = _teamEventData ? "" : "[TeamManager] QuitTask Team event is not active",
       .send = [event = _teamEventData](
                   Reply reply) { Backend::TeamEventAbanadonTask(event->Id, reply); },
       .onReply =
           [this, event = _teamEventData](const ValueMap& reply) {
             if (Orders()) Orders()->ResetTaskTimer();
             PlayerPersistenceManager::SetSuggestionDismissed(0);
             std::map<std::string, int> progress = std::exchange(SavedProgress(*event), {});
             ParseTeamEventData(reply);
             if (event->ActiveTask) {
               TeamTaskEvent record = DescribeOrder(TeamTaskEvent::EventType::abandon,
                                                    *event->ActiveTask, event.get());
               record.CurrentProgress = std::move(progress);
               AnalyticsManager::RecordTeamTaskEvent(record);
             }
             return TeamAnswer{.Success = true};
           }},
      callback);
}

// The record.

TeamErrorCode TeamManager::ParseTeamEventData(const ValueMap& reply, double askedAt) {
  if (askedAt < _eventToldAt) return TeamErrorCode::NoError;
  _teamEventData = nullptr;
  TryParseNextTeamEvent(reply);
  TeamErrorCode code = ParseErrorCodes(reply);
  if (code == TeamErrorCode::NoError) _eventToldAt = askedAt;
  if (TryHandleTeamEventError(code)) return code;
  if (reply.Find("id")) _teamEventData = TeamEventData::Of(reply);
  PayForOrder();
  if (Orders()) Orders()->ApplyTeamEventConfig(_teamEventData);
  Events::Raise(TeamEventDataUpdate{.TeamEventData = _teamEventData});
  return code;
}

bool TeamManager::TryHandleTeamEventError(TeamErrorCode code) {
  using enum TeamErrorCode;
  if (code == TaskAlreadyClaimed || code == TaskIsExpired) GetTeamEventData();
  if (code == UserNoTeam) {
    ParseTeamData({}, true);
    if (UIManager::Exists() && UIManager::Instance()->GetActivePopup<GuildManagerPopupController>())
      GuildManagerPopupController::Open(GuildTabType::Search);
  }
  bool isShown =
      code == TaskAlreadyClaimed || code == TaskIsExpired || code == UserNoTeam || code == Invalid;
  if (isShown) DisplaySystemError(code);
  return isShown;
}

void TeamManager::TryParseNextTeamEvent(const ValueMap& reply) {
  auto numberOf = [&](const char* key) {
    const Value* number = reply.Find(key);
    return number && number->IsNumber() ? number->ToLong() : 0;
  };
  _nextEventStartTime = numberOf("nextEventStartTime");
  _nextEventEndTime = numberOf("nextEventEndTime");
  _nextEventUnlockLevelId = static_cast<int>(numberOf("nextEventUnlockLevelId"));
  if (_nextEventStartTime != 0) TryGetNextEventData();
}

/// Waits a random time after the start, so that not all games ask at once.
void TeamManager::TryGetNextEventData() {
  _nextEventFetch.Stop();
  std::int64_t fetchTime =
      _nextEventStartTime + Chance::Range(TeamRemoteConfig().MinFetchEventDelayMs,
                                          TeamRemoteConfig().MaxFetchEventDelayMs);
  if (fetchTime > PlayerClockManager::CurrentEpoch()) {
    _nextEventRetries = 0;
    if (PlayerEventManager::Exists())
      _nextEventFetch = PlayerEventManager::Instance()->StartRoutine(
          [this, fetchTime] { return FetchNextEvent(fetchTime); });
  } else if (_nextEventRetries < TeamRemoteConfig().MaxFetchEventRetry) {
    ++_nextEventRetries;
    GetTeamEventData();
  }
}

Task<> TeamManager::FetchNextEvent(std::int64_t fetchTime) {
  while (PlayerClockManager::CurrentEpoch() < fetchTime) co_await Seconds(1);
  GetTeamEventData();
}
