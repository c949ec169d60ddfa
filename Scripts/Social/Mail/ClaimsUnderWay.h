#pragma once

#include <string>
#include <vector>

/// Stores the messages that the player claims until a reply tells what became of them. A claim
/// without a reply can still reach the back end much later.
template <class Message>
class ClaimsUnderWay {
 public:
  using Ids = std::vector<std::string>;

  /// Each user's messages are stored apart.
  explicit ClaimsUnderWay(std::string name) : _name(std::move(name)) {}

  /// The messages are on the disk when this returns. Only then ask the back end.
  void Begin(const std::vector<Message>& messages);
  /// Call this when the back end has replied, and what it gave to this claim is `paid`.
  void End(const Ids& ids, const Ids& paid);
  /// Call this if no reply came.
  void Lose(const Ids& ids);

  /// The messages without a reply that are no longer `listed`. This device may have got them, or
  /// another one: claim them again, and the reply tells.
  std::vector<Message> Unanswered(const Ids& listed) const;

 private:
  std::string StorageKey() const;
  std::vector<Message> Stored() const;
  void Store(const std::vector<Message>& messages) const;

  std::string _name;
  Ids _asked;  // whose reply may still come, once for each claim
};
