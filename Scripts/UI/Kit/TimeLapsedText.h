#pragma once

#include <cstdint>
#include <string>

#include "Engine/Scene/Component.h"

class Text;

/// Beside a text that says how long ago something was: keeps it true for as long as it is seen.
class TimeLapsedText : public Component {
  FIELDS(Component)

 public:
  /// Since an instant, in milliseconds since 1970-01-01. `before` stands in front of it.
  static void Show(const Ref<Text>& text, std::int64_t instant, std::string before = "");

 protected:
  void Tick() override;

 private:
  void Write();

  std::int64_t _instant = 0, _minutesAgo = 0;
  std::string _before;
};
