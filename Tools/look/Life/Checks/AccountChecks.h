#pragma once

#include <map>
#include <string>
#include <vector>

#include "Tools/look/Life/Checks/Checks.h"
#include "Tools/look/Life/Figures/GameRecords.h"

struct AdsManagerUpdateEvent;
struct DataSyncCompleteEvent;
struct RecordStoredEvent;
struct RecordTakenOverEvent;

/// The checks of each account that the player uses, on each device. A device goes on from what was
/// last synchronised on another, unless the player came further on it while it was cut off.
class AccountChecks {
 public:
  ~AccountChecks();

  /// Call it after each start, which removes all listeners.
  void Listen();
  /// The checks of the current account.
  Checks& Current();
  /// The player has changed the back end.
  void NoteOtherBackend();
  /// What the game has recorded since the last call.
  std::vector<GameRecords::Record> TakeRecords();
  /// What the player has lost since the last call.
  Checks::Problems TakeLosses();
  /// The game was closed, and will run on the device of the current folder. If it was not cut off,
  /// everything is synchronised.
  void GoOn(bool wasCutOff);

 private:
  void Read();
  void Hear(const GameRecords::Record& record);
  void OnAdvertisement(const AdsManagerUpdateEvent& event);
  void OnStored(const RecordStoredEvent& event);
  void OnSync(const DataSyncCompleteEvent& event);
  void OnTakenOver(const RecordTakenOverEvent& event);
  Checks& Find();
  /// The checks for a synchronised record that this device takes over.
  Checks TakeOver();

  std::map<std::pair<std::string, std::string>, Checks> _checks;  // by device and user
  std::map<std::string, Checks> _synced;                          // by user
  Checks _stored;                                                 // by the last sync under way
  std::string _device, _user;
  bool _isBehind = false;  // another device has gone on from the record that this one has
  GameRecords _log;
  std::vector<GameRecords::Record> _records;
  Checks::Problems _losses;
};
