#pragma once

#include "Scripts/Analytics/Social/TeamEventAnalytics.h"

struct TeamEventConfig;
struct TeamEventTask;

/// What analytics hears of an order; without an event it is worth nothing.
TeamTaskEvent DescribeOrder(TeamTaskEvent::EventType type, const TeamEventTask& order,
                            const TeamEventConfig* event);
