#pragma once

#include <string>
#include <vector>

#include "Tools/look/Life/Checks/Hearts.h"
#include "Tools/look/Life/Checks/Ledger.h"
#include "Tools/look/Life/Checks/MailCheck.h"
#include "Tools/look/Life/Checks/Prizes.h"
#include "Tools/look/Life/Checks/Progress.h"
#include "Tools/look/Life/Checks/PurchaseCheck.h"
#include "Tools/look/Life/Figures/GameRecords.h"

/// What must hold all through a life. Returns sentences about what does not.
class Checks {
 public:
  using Problems = std::vector<std::string>;

  void Hear(const GameRecords::Record& record);
  /// Call it when the player is at home.
  Problems AtHome();
  /// Call it when nothing has happened at home for a while.
  Problems AtRest(bool isSynced);
  /// Something was paid without a record.
  void NoteGap();
  /// The game was killed: what it had not saved is lost, even if recorded.
  void NoteKill();
  /// Another back end may not list the current events, and the record then forgets them.
  void NoteOtherBackend() { _prizes = {}; }
  /// Everything since the player was last at home may be lost.
  void GoOnFromAnyMoment();
  const Progress& LastProgress() const { return _progress; }

 private:
  void HearOfAdvertisement(const GameRecords::Record& record);

  Ledger _ledger;
  Hearts _hearts;
  Prizes _prizes;
  MailCheck _mail;
  PurchaseCheck _purchases;
  Progress _progress;
  int _stepsLost = 0;
};
