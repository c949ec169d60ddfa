#pragma once

#include <cstdint>
#include <string>

#include "Engine/Scene/Component.h"

class Text;

/// Keeps a text true that says how long ago something was.
class TimeLapsedText : public Component {
  FIELDS(Component)

 public:
  /// `instant` is in milliseconds since 1970. `before` precedes the text.
  static void Show(const Ref<Text>& text, std::int64_t instant, std::string before = "");

 protected:
  void Tick() override;

 private:
  void Write();

  std::int64_t _instant = 0, _minutesAgo = 0;
  std::string _before;
};
