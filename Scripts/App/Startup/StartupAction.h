#pragma once

#include <string>
#include <string_view>

#include "Engine/Graphs/Graph.h"
#include "Scripts/App/Startup/StartupEvents.h"

struct DiskFullError;
struct TransactionErrorEvent;

/// Base of the steps that start the game. The graph "Startup" runs them one after another; a step
/// calls `Finish` when it is done, or shows an error, whose answer starts the game over.
class StartupAction : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) override;
  void OnExit() override;

 protected:
  virtual void Finish(bool reportAnalytics);
  /// The step's own record, or one of another name.
  void RecordAnalytics(std::string_view customType = "");
  void ShowNetworkErrorPopup();
  void ShowOnlineRequiredPopup();

  /// What the device has is used, because hosted data, or hosted assets, cannot be had.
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
