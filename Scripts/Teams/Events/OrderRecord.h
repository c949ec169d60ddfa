#pragma once

#include "Scripts/Analytics/Social/TeamEventAnalytics.h"

struct TeamEventConfig;
struct TeamEventTask;

/// Describes an order for the analytics. Without an event, it has no points.
TeamTaskEvent DescribeOrder(TeamTaskEvent::EventType type, const TeamEventTask& order,
                            const TeamEventConfig* event);
