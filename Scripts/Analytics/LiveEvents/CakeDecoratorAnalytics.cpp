#include "Scripts/Analytics/LiveEvents/CakeDecoratorAnalytics.h"

#include "Engine/Core/Format.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Episodes/CakeDecoratorEventConfig.h"

namespace AnalyticsManager {
namespace {

constexpr int MillisecondsPerHour = 3'600'000;

void RecordCakeDecoratorEvent(CakeDecoratorEventType eventType, int cost, int choiceIndex) {
  const auto& cakes = CakeDecoratorEventManager::Instance();
  const DessertReference cake = cakes.LastValidDessert();
  const auto* episode = cakes.Config() ? cakes.Config()->Find(cake.EpisodeIndex) : nullptr;
  if (!episode) return;
  int layer = cakes.LastValidLayerIndex();
  EventParams params{{"episode_id", episode->EpisodeId},
                     {"event_type", ToText(eventType)},
                     {"event_duration", episode->EpisodeDurationMs / MillisecondsPerHour},
                     {"dessert_index", cake.DessertIndex},
                     {"dessert_layer_index", layer}};
  if (eventType == CakeDecoratorEventType::Decorate) {
    params["dessert_name"] = CakeDecoratorEventManager::GetDessertShortName(cake, true);
    params["decoration_name"] = CakeDecoratorEventManager::GetDecorationName(
        cake.IndexForAssets(cakes.Config()), layer, choiceIndex, true);
  }
  if (eventType == CakeDecoratorEventType::Decorate || eventType == CakeDecoratorEventType::Convert)
    params["alt_currency_spent"] = cost;
  RecordEvent(decorator_event, std::move(params), false, false);
}

void RecordAltCurrencyChange(AnalyticsEventType eventType, int value) {
  if (value >= 1) return RecordEvent(eventType, {{"ALT_CURRENCY", value}});
  DebugLog::LogError(
      Format("Can not record alt currency {0}, wrong value = {1}", eventType, value));
}

}  // namespace

void RecordCakeDecoratorDessertStart() {
  RecordCakeDecoratorEvent(CakeDecoratorEventType::Start, 0, 0);
}
void RecordCakeDecoratorDessertDecorate(int cost, int choiceIndex) {
  RecordCakeDecoratorEvent(CakeDecoratorEventType::Decorate, cost, choiceIndex);
}
void RecordCakeDecoratorDessertComplete() {
  RecordCakeDecoratorEvent(CakeDecoratorEventType::Complete, 0, 0);
}
void RecordCakeDecoratorDessertConvert(int balance) {
  RecordCakeDecoratorEvent(CakeDecoratorEventType::Convert, balance, 0);
}

void RecordAltCurrencyReceived(int value) { RecordAltCurrencyChange(item_received, value); }
void RecordAltCurrencySpent(int value) { RecordAltCurrencyChange(item_spent, value); }

}  // namespace AnalyticsManager
