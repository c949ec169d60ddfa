#pragma once

#include <string>
#include <vector>

#include "Tools/look/Life/Checks/Hearts.h"
#include "Tools/look/Life/Checks/Ledger.h"
#include "Tools/look/Life/Checks/MailCheck.h"
#include "Tools/look/Life/Checks/Prizes.h"
#include "Tools/look/Life/Checks/Progress.h"
#include "Tools/look/Life/Figures/GameRecords.h"

/// What must hold all through a life. Says what does not.
class Checks {
 public:
  using Problems = std::vector<std::string>;

  void Hear(const GameRecords::Record& record);
  /// The player is at home.
  Problems AtHome();
  /// He has been there for a while, and nothing happens any more.
  Problems AtRest(bool isSynced);
  /// Something has been paid unseen.
  void NoteGap();
  /// The game was cut off: what it had not saved is lost, though recorded.
  void NoteKill();
  /// Another back end may not list the events that are on: then the record forgets them there.
  void NoteOtherBackend() { _prizes = {}; }
  /// What has happened since he was last at home may be gone.
  void GoOnFromAnyMoment();
  const Progress& LastProgress() const { return _progress; }

 private:
  Ledger _ledger;
  Hearts _hearts;
  Prizes _prizes;
  MailCheck _mail;
  Progress _progress;
  int _stepsLost = 0;
};
