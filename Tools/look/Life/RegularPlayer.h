#pragma once

#include <map>
#include <random>
#include <set>
#include <string>
#include <vector>

#include "Tools/look/Life/Bookmark.h"
#include "Tools/look/Life/Checks/AccountChecks.h"
#include "Tools/look/Life/Conduct/Behaviour.h"
#include "Tools/look/Life/Diary.h"
#include "Tools/look/Life/Misfortunes.h"

class Visit;

/// Plays the game like somebody who knows it only from the screen: follows what is explained, plays
/// levels with care, takes what is offered and closes the rest, in a few sittings a day. A seed
/// always gives the same life.
class RegularPlayer {
 public:
  struct Lot {
    bool isUnlucky = false;      ///< all sorts of things go wrong
    bool hasTime = false;        ///< plays less often
    bool hasTwoDevices = false;  ///< they take turns
  };
  RegularPlayer(Visit& visit, int seed, Lot lot);

  /// Begins and ends at the title.
  void Live(double days);

 private:
  void BeginSitting();
  /// Plays for this time, and then until the player is at home.
  void Sit(double seconds);
  void LookAgain();
  void VaryLine();
  bool Wait(double seconds);
  void JudgeCountdowns();
  void JudgeNotices();
  void Rest(double seconds);
  void BeginAnew();
  void ReadRecords();
  void Suffer();
  void Strike(const Misfortune& misfortune);
  void Suffer(const std::string& script);
  void Judge(const std::vector<std::string>& problems);

  Visit& _visit;
  const int _seed;
  const Lot _lot;
  const double _longestAnswer;              // of back end and site, in seconds
  const Misfortune* _misfortune = nullptr;  // the next one
  std::string _end;                         // ends the last misfortune, if it still lasts
  bool _isCutOff = false;                   // at any time since the game's last start
  bool _isElsewhere = false;                // at another back end
  bool _hasNews = false;                    // which the open game may not know
  std::string _news;                        // script of the news, repeated after a new start
  std::mt19937 _chance;
  Diary _diary;
  Bookmark _bookmark;
  AccountChecks _accounts;
  Behaviour _behaviour;
  std::set<std::string> _troubles;                // each is reported once
  std::map<const Misfortune::Slip*, int> _slips;  // how often each has come
};
