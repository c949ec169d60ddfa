#pragma once

#include "Engine/Data/Fields.h"

// Short forms of `Naming`. The content check then finds mistyped names:
// RECORD(LevelProgress, ABundle(Reward))

template <class T>
constexpr NamedField<T> ABundle(T& member) {
  return Naming(member, "bundle");
}
/// An item of the inventory.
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
