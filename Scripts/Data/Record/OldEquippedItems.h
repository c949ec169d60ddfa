#pragma once

#include "Engine/Data/Value.h"
#include "Scripts/Data/Record/PlayerData.h"

/// Old records list what is equipped as pairs of "itemId" and "itemIndex".
inline void ReadOldEquippedItems(const Value& stored, PlayerData& record) {
  for (const Value& item : stored["equippedItems"].Items()) {
    const Value &id = item["itemId"], &index = item["itemIndex"];
    bool isWhole = index.GetKind() == Value::Kind::Int || index.GetKind() == Value::Kind::Long;
    if (isWhole && id.IsText() && !id.ToText().empty())
      record.equippedItems[id.ToText()] = index.ToInt();
  }
}
