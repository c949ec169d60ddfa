#pragma once

#include <string>

#include "Engine/Data/Value.h"
#include "Engine/Tasks/Completion.h"

/// Receives the records of what happens in the game.
class AnalyticsService {
 public:
  virtual ~AnalyticsService() = default;

  virtual void SetCollectionEnabled(bool enabled) = 0;
  /// Parameters are 64-bit whole numbers, reals or texts.
  virtual void LogEvent(const std::string& name, const ValueMap& parameters) = 0;
  virtual void SetUserId(const std::string& userId) = 0;
  virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;
  virtual void SetCurrentScreen(const std::string& screenName) = 0;
  /// The id of this installation.
  virtual void GetInstanceId(Completion<std::string> done) = 0;
};
