#pragma once

#include <string>

/// How smoothly the game runs, and how long its set-ups take, in seconds.
namespace AnalyticsManager {

void RecordSessionFrameRate(double framerate);
void RecordMapFrameRate(double framerate, double lowest);
void RecordBoardFrameRate(double framerate, double lowest);
void RecordPopupFrameRate(const std::string& key, double framerate, double duration);
void RecordPoolingManagerInitTime(double time);
void RecordGameBoardInitTime(double time);
void RecordPopupInitTime(const std::string& key, double time, double framerate,
                         int instantiationCount);

}  // namespace AnalyticsManager
