#pragma once

#include <string>

/// Who can be given what the player types; see `Input::StartTyping`.
class TextTarget {
 public:
  virtual ~TextTarget() = default;
  virtual void OnText(const std::string& text) = 0;
  /// An input method is still composing this; empty when that is over.
  virtual void OnComposition(const std::string& text) = 0;
  /// A letter's key comes as "Ctrl+A" while that one is held.
  virtual void OnTypingKey(const std::string& key) = 0;
  virtual void OnTypingEnd() = 0;
};
