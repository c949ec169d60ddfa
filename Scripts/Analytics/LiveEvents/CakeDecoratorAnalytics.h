#pragma once

#include "Engine/Data/Enum.h"

namespace AnalyticsManager {

ENUM(CakeDecoratorEventType, Start, Decorate, Complete, Convert)

void RecordCakeDecoratorDessertStart();
void RecordCakeDecoratorDessertDecorate(int cost, int choiceIndex);
void RecordCakeDecoratorDessertComplete();
void RecordCakeDecoratorDessertConvert(int balance);

// The cake decorator's sugar.
void RecordAltCurrencyReceived(int value);
void RecordAltCurrencySpent(int value);

}  // namespace AnalyticsManager
