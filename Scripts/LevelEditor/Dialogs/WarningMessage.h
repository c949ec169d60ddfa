#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Text.h"

/// Lists what is wrong with a level, or why something could not be done.
class WarningMessage : public Component {
  FIELDS(Component, _text)

 public:
  void Init(const std::vector<std::string>& messages);

 private:
  Ref<Text> _text;
};
