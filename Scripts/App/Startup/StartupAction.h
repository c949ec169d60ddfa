#pragma once

#include <string>
#include <string_view>

#include "Engine/Graphs/Graph.h"
#include "Scripts/App/Startup/StartupEvents.h"

struct DiskFullError;
struct TransactionErrorEvent;

/// Base of the steps that start the game, which the graph "Startup" runs one after another. A step
/// calls `Finish` when it is done, or shows an error message, after which the game restarts.
class StartupAction : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) override;
  void OnExit() override;

 protected:
  virtual void Finish(bool reportAnalytics);
  /// Records the step, under its own name or another one.
  void RecordAnalytics(std::string_view customType = "");
  void ShowNetworkErrorPopup();
  void ShowOnlineRequiredPopup();

  /// Whether the device's own data or assets are used, because hosted ones cannot be loaded.
  bool UseLocalData() const { return GetGraph()->Get("UseLocalData").ToBool(); }
  void SetUseLocalData(bool use) { GetGraph()->Set("UseLocalData", use); }
  bool UseLocalAsset() const { return GetGraph()->Get("UseLocalAsset").ToBool(); }
  void SetUseLocalAsset(bool use) { GetGraph()->Set("UseLocalAsset", use); }

 private:
  void Abort();
  void OnTransactionErrorEvent(const TransactionErrorEvent& event);
  void OnDiskFullError(const DiskFullError& event);

  Finisher _finish;
  double _startTime = 0;
};
