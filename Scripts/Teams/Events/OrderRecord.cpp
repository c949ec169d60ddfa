#include "Scripts/Teams/Events/OrderRecord.h"

#include "Scripts/Teams/Events/TeamEventConfigExtensions.h"
#include "Scripts/Teams/Events/TeamEventData.h"

TeamTaskEvent DescribeOrder(TeamTaskEvent::EventType type, const TeamEventTask& order,
                            const TeamEventConfig* event) {
  return {.Type = type,
          .TaskName = order.Name,
          .Points = event ? TeamEventConfigExtensions::GetTaskObjectivePoints(*event, order) : 0,
          .TimeLimitSeconds = order.TimeLimitSeconds,
          .ExtraHardCurrencyCost = event ? event->ExtraTaskCost : 0,
          .Objectives = order.Objectives};
}
