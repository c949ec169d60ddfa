#pragma once

#include "Engine/Data/Fields.h"

// What the texts of a record's fields name, in its list: RECORD(LevelProgress, ABundle(Reward))
// A mistyped name is told to who has written it, before any player meets it.

template <class T>
constexpr NamedField<T> ABundle(T& member) {
  return Naming(member, "bundle");
}
/// Of the inventory.
template <class T>
constexpr NamedField<T> AnItem(T& member) {
  return Naming(member, "item");
}
/// The id of a picture, as `ContentSprite` takes it.
template <class T>
constexpr NamedField<T> APicture(T& member) {
  return Naming(member, "picture");
}
/// The key of a text.
template <class T>
constexpr NamedField<T> AText(T& member) {
  return Naming(member, "text");
}
