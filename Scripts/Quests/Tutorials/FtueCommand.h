#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Commands/TimedCommand.h"

struct FTUETriggerData;
struct FTUETriggerFailedEvent;
struct FtueCommandCompleteEvent;
struct RegionSectorsLoadedEvent;

/// Starts the tutorial of one moment when the player is free, and lasts until it ends. Counts only
/// if there was one.
class FtueCommand : public TimedCommand {
 public:
  FtueCommand() { SetExecutedCommandValue(0); }

  CommandType Type() const override { return CommandType::FTUE; }
  bool CanExecute() const override { return true; }
  void Execute() override;
  void Complete() override;

 protected:
  virtual void TriggerFTUE() = 0;
  void Trigger(const FTUETriggerData& moment);

 private:
  void OnTriggerFailed(const FTUETriggerFailedEvent& event);
  void OnTutorialComplete(const FtueCommandCompleteEvent& event);

  std::string _tutorial;  // the one that it started
};

class MapLoadFtueCommand : public FtueCommand {
 protected:
  void TriggerFTUE() override;
};

/// Expires as soon as the player has lives again.
class OutOfLivesFtueCommand : public FtueCommand {
 public:
  bool IsExpired() const override;

 protected:
  void TriggerFTUE() override;
};

/// For a region that has just appeared on the map.
class ZoneLoadFtueCommand : public FtueCommand {
 public:
  ZoneLoadFtueCommand(int regionId, std::vector<std::string> inProgressQuests)
      : _regionId(regionId), _inProgressQuests(std::move(inProgressQuests)) {}
  bool CanExecute() const override { return IsOnMapScene() && NoPopupsOpen(); }
  void Complete() override;

 protected:
  /// Waits until the whole map is loaded.
  void TriggerFTUE() override;

 private:
  void OnSectorsLoaded(const RegionSectorsLoadedEvent& event);

  int _regionId;
  std::vector<std::string> _inProgressQuests;
};

class LevelSuccessFtueCommand : public FtueCommand {
 public:
  explicit LevelSuccessFtueCommand(int levelId) : _levelId(levelId) {}
  bool CanExecute() const override;

 protected:
  void TriggerFTUE() override;

 private:
  int _levelId;
};

/// Shows how to change the tailor's outfit.
class HamsterFashionShopFtueCommand : public FtueCommand {
 public:
  HamsterFashionShopFtueCommand() { SetOverridingSubPriority(-2); }
  bool CanExecute() const override;

 protected:
  void TriggerFTUE() override;
};
