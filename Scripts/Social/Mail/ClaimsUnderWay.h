#pragma once

#include <string>
#include <vector>

/// Messages of the signed-in user that the player has asked for, from then until the back end's
/// answer. When that is lost, or the game ends before it comes, the next list of messages tells
/// what has become of them: what is no longer there was given to the player, and is still to be
/// paid.
template <class Message>
class ClaimsUnderWay {
 public:
  using Ids = std::vector<std::string>;

  /// They are stored under the name, each user's by themselves.
  explicit ClaimsUnderWay(std::string name) : _name(std::move(name)) {}

  /// They are on the disk when it returns: now the back end may give them away.
  void Begin(const std::vector<Message>& messages);
  /// The back end has answered. Those that it gave to this claim have been paid.
  void End(const Ids& ids, const Ids& paid);
  /// No answer came.
  void Lose(const Ids& ids);

  /// Those without an answer that are not `listed` any more: `End` them when they have been paid.
  /// Those that are, wait in the inbox again.
  std::vector<Message> Unanswered(const Ids& listed);

 private:
  std::string StorageKey() const;
  std::vector<Message> Stored() const;
  void Store(const std::vector<Message>& messages) const;

  std::string _name;
  Ids _asked;  // whose answer may still come, once for each claim
  Ids _lost;   // which an earlier claim may have taken
};
