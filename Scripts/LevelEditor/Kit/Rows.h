#pragma once

#include "Engine/Content/Template.h"

// The rows of a small list, which is rebuilt whenever it is drawn.

inline void ClearRows(const Ref<SceneObject>& list) {
  for (const Ref<SceneObject>& row : list->Children()) row->Destroy();
}

/// Makes a row from the template that is named after its class.
template <class Row>
Ref<Row> AddRow(const Ref<SceneObject>& list) {
  return Templates::Make<Row>(Class::Of<Row>().Name(), list);
}
