#pragma once

#include "Engine/Core/Format.h"
#include "Engine/Interface/Text.h"

/// The number of moves on a flying object.
class MovesCounter : public Component {
  FIELDS(Component, _movesCount)

 public:
  void Init(int moves) { _movesCount->SetText(ToText(moves)); }

 private:
  Ref<Text> _movesCount;
};
