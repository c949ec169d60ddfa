#pragma once

#include <algorithm>
#include <exception>
#include <vector>

#include "Engine/Core/Format.h"
#include "Engine/Core/Signal.h"
#include "Scripts/App/DebugLog.h"

/// A value that tells its listeners when it really changes.
template <class T>
class Notify {
 public:
  Notify() = default;
  explicit Notify(T value) : _value(std::move(value)) {}

  const T& Value() const { return _value; }
  void SetValue(T value) {
    if (value == _value) return;
    T old = std::exchange(_value, std::move(value));
    try {
      _changed(old, _value);
    } catch (const std::exception& error) {
      DebugLog::LogError(Format("Notify<{0}> encountered an exception. \n {1}",
                                ReadableName(typeid(T).name()), error.what()));
    }
  }
  /// Tells the current value again, for listeners that came late.
  void NotifyChanged() const { _changed(_value, _value); }

  /// Hears the old and the new value.
  Signal<const T&, const T&>& Changed() { return _changed; }

 private:
  T _value{};
  Signal<const T&, const T&> _changed;
};

/// A list that tells of every item that comes, goes or changes.
template <class T>
class NotifyList {
 public:
  const std::vector<T>& Items() const { return _list; }
  int Count() const { return static_cast<int>(_list.size()); }
  const T& operator[](int index) const { return _list.at(static_cast<std::size_t>(index)); }
  int IndexOf(const T& item) const {
    auto found = std::find(_list.begin(), _list.end(), item);
    return found == _list.end() ? -1 : static_cast<int>(found - _list.begin());
  }
  bool Contains(const T& item) const { return IndexOf(item) >= 0; }
  auto begin() const { return _list.begin(); }
  auto end() const { return _list.end(); }

  void Add(T item) { Insert(Count(), std::move(item)); }
  void Insert(int index, T item) {
    _list.insert(_list.begin() + index, item);
    _itemAdded(item, index);
  }
  void Set(int index, T item) {
    T old = std::exchange(_list.at(static_cast<std::size_t>(index)), item);
    _itemChanged(old, item, index);
  }
  void RemoveAt(int index) {
    T item = (*this)[index];
    _itemRemoving(item, index);
    _list.erase(_list.begin() + index);
    _itemRemoved(item);
  }
  bool Remove(const T& item) {
    int index = IndexOf(item);
    if (index < 0) return false;
    RemoveAt(index);
    return true;
  }
  /// Removes one after another, so that each is told of.
  void Clear() {
    for (const T& item : std::vector<T>(_list)) Remove(item);
  }

  Signal<const T&, int>& ItemAdded() { return _itemAdded; }
  Signal<const T&, int>& ItemRemoving() { return _itemRemoving; }
  Signal<const T&>& ItemRemoved() { return _itemRemoved; }
  /// Hears the old and the new item, also when they are equal.
  Signal<const T&, const T&, int>& ItemChanged() { return _itemChanged; }

 private:
  std::vector<T> _list;
  Signal<const T&, int> _itemAdded, _itemRemoving;
  Signal<const T&> _itemRemoved;
  Signal<const T&, const T&, int> _itemChanged;
};
