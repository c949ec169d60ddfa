#pragma once

#include <map>
#include <string>
#include <vector>

#include "Tools/look/Life/Checks/Checks.h"
#include "Tools/look/Life/Figures/GameRecords.h"

struct DataSyncCompleteEvent;
struct RecordTakenOverEvent;

/// The checks of each account that he plays, on each of his devices. A device goes on from what was
/// last synchronised on another, unless he had come further on it while it was cut off.
class AccountChecks {
 public:
  /// After each start: a new game knows of no listeners.
  void Listen();
  /// Of the account that he plays now.
  Checks& Current();
  /// He goes there, or comes back.
  void NoteOtherBackend();
  /// What the game has recorded since the last call.
  std::vector<GameRecords::Record> TakeRecords();
  /// What is gone since then.
  Checks::Problems TakeLosses();
  /// The game has been closed, and is about to run on the device of the current folder. Whoever was
  /// not cut off has left nothing behind.
  void GoOn(bool wasCutOff);

 private:
  void Read();
  void OnSync(const DataSyncCompleteEvent& event);
  void OnTakenOver(const RecordTakenOverEvent& event);
  Checks& Find();
  /// What he has of it on this device from now on.
  Checks TakeOver();

  std::map<std::pair<std::string, std::string>, Checks> _checks;  // by device and user
  std::map<std::string, Checks> _synced;                          // by user
  std::string _device, _user;
  bool _isBehind = false;  // another device has gone on from the record that this one has
  GameRecords _log;
  std::vector<GameRecords::Record> _records;
  Checks::Problems _losses;
};
