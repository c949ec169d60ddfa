#pragma once

#include <string>

/// Interface of objects that take what the player types; see `Input::StartTyping`.
class TextTarget {
 public:
  virtual ~TextTarget() = default;
  virtual void OnText(const std::string& text) = 0;
  /// `text` is being composed by an input method; empty when that is over.
  virtual void OnComposition(const std::string& text) = 0;
  /// While Ctrl is held, a letter's key comes as "Ctrl+A".
  virtual void OnTypingKey(const std::string& key) = 0;
  virtual void OnTypingEnd() = 0;
};
