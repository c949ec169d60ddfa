#pragma once

#include <algorithm>
#include <bitset>
#include <vector>

#include "Engine/Core/Ref.h"

/// Objects in the order in which they were added, each once.
template <class T>
class UniqueList {
 public:
  UniqueList() = default;
  UniqueList(std::initializer_list<Ref<T>> items) {
    for (const Ref<T>& item : items) Add(item);
  }

  /// False if the item is none or already listed.
  bool Add(const Ref<T>& item) {
    if (!item || Contains(item)) return false;
    if (_items.empty()) _items.reserve(UsualSize);
    _marks.set(MarkOf(item));
    _items.push_back(item);
    return true;
  }
  void Remove(Ref<T> item) { std::erase(_items, item); }
  bool Contains(const Ref<T>& item) const {
    return _marks.test(MarkOf(item)) && std::find(rbegin(), rend(), item) != rend();
  }

  const std::vector<Ref<T>>& Items() const { return _items; }
  operator const std::vector<Ref<T>>&() const { return _items; }
  const Ref<T>& operator[](std::size_t index) const { return _items[index]; }
  auto begin() const { return _items.begin(); }
  auto end() const { return _items.end(); }
  std::size_t size() const { return _items.size(); }
  bool empty() const { return _items.empty(); }

 private:
  static constexpr std::size_t Marks = 1021, UsualSize = 16;
  static std::size_t MarkOf(const Ref<T>& item) { return item.Hash() % Marks; }
  auto rbegin() const { return _items.rbegin(); }
  auto rend() const { return _items.rend(); }

  std::vector<Ref<T>> _items;
  std::bitset<Marks> _marks;  // an object whose mark is clear needs no search
};

class BoardBaseObject;
class Slot;
using PieceList = UniqueList<BoardBaseObject>;
using SlotList = UniqueList<Slot>;
using Pieces = std::vector<Ref<BoardBaseObject>>;
using Slots = std::vector<Ref<Slot>>;
