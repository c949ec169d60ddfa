#pragma once

#include <string>
#include <vector>

#include "Scripts/Social/Mail/InGameMessage.h"

/// Mail of the signed-in user that the player has asked for, from then until the back end's answer.
/// When that is lost, or the game ends before it comes, the next list of mail tells what has become
/// of it: what is no longer there was given to the player, and is still to be paid.
class ClaimsUnderWay {
 public:
  using Ids = std::vector<std::string>;

  void Begin(const std::vector<InGameMessage>& mails);
  /// The back end has answered. Those that it gave to this claim have been paid.
  void End(const Ids& mailIds, const Ids& paid);
  /// No answer came.
  void Lose(const Ids& mailIds);

  /// Those without an answer that are not `listed` any more. Those that are, wait in the inbox
  /// again.
  std::vector<InGameMessage> TakeUnpaid(const Ids& listed);

 private:
  Ids _asked;  // whose answer may still come, once for each claim
  Ids _lost;   // which an earlier claim may have taken
};
