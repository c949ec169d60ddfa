#pragma once

#include "Engine/Core/Format.h"
#include "Engine/Interface/Text.h"

/// A number of moves, on something that flies.
class MovesCounter : public Component {
  FIELDS(Component, _movesCount)

 public:
  void Init(int moves) { _movesCount->SetText(ToText(moves)); }

 private:
  Ref<Text> _movesCount;
};
