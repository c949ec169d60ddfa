#pragma once

#include "Scripts/UI/Framework/OnItsSide.h"

/// Like `OnItsSide`, but only while a list has a single row:
///   "WithSingleRow": { "rows": "Cards", "rect": { "left": 500 } }
/// Without `rows`, the element is that row.
class WithSingleRow : public OnItsSide {
  FIELDS(OnItsSide, _rows)

 protected:
  bool IsItsTime() const override;
  void LateTick() override { Turn(); }

 private:
  Ref<SceneObject> _rows;
};
