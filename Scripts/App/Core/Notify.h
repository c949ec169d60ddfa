#pragma once

#include <algorithm>
#include <exception>
#include <functional>
#include <stdexcept>
#include <utility>
#include <vector>

#include "Engine/Core/Format.h"
#include "Engine/Core/Ref.h"
#include "Scripts/App/Core/DebugLog.h"

/// The listeners to a change, in the order in which they were added. An error that escapes one
/// reaches the code that made the change, and later ones are not called.
template <class... Args>
class ChangeListeners {
 public:
  /// Returns the number for `Remove`.
  int Add(std::function<void(Args...)> listener) {
    _listeners.push_back({++_last, std::move(listener)});
    return _last;
  }
  /// Takes effect at the next change.
  void Remove(int number) {
    std::erase_if(_listeners, [&](const Entry& entry) { return entry.number == number; });
  }
  void Tell(Args... args) const {
    for (const Entry& entry : std::vector(_listeners)) entry.call(args...);
  }

 private:
  struct Entry {
    int number;
    std::function<void(Args...)> call;
  };
  std::vector<Entry> _listeners;
  int _last = 0;
};

/// A value that tells its listeners when it really changes.
template <class T>
class Notify {
 public:
  Notify() = default;
  explicit Notify(T value) : _value(std::move(value)) {}

  const T& Value() const { return _value; }
  void SetValue(T value) {
    if (value == _value) return;
    T old = std::exchange(_value, value);
    try {
      _changed.Tell(old, value);
    } catch (const std::exception& error) {
      DebugLog::LogError(Format("Notify<{0}> encountered an exception. \n {1}",
                                ReadableName(typeid(T).name()), error.what()));
    }
  }
  /// Reports the current value again, for listeners that were added late.
  void NotifyChanged() const {
    T value = _value;
    _changed.Tell(value, value);
  }

  /// Listeners get the old and the new value.
  ChangeListeners<const T&, const T&>& Changed() { return _changed; }

 private:
  T _value{};
  ChangeListeners<const T&, const T&> _changed;
};

/// A list that tells its listeners of every item that is added, removed or changed.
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
    if (index < 0 || index > Count()) throw std::out_of_range("NotifyList::Insert");
    _list.insert(_list.begin() + index, item);
    _itemAdded.Tell(item, index);
  }
  void Set(int index, T item) {
    T old = std::exchange(_list.at(static_cast<std::size_t>(index)), item);
    _itemChanged.Tell(old, item, index);
  }
  void RemoveAt(int index) {
    T item = (*this)[index];
    _itemRemoving.Tell(item, index);
    _list.erase(_list.begin() + index);
    _itemRemoved.Tell(item);
  }
  bool Remove(const T& item) {
    int index = IndexOf(item);
    if (index < 0) return false;
    RemoveAt(index);
    return true;
  }
  /// One by one, so that listeners are told of each.
  void Clear() {
    for (const T& item : std::vector<T>(_list)) Remove(item);
  }

  ChangeListeners<const T&, int>& ItemAdded() { return _itemAdded; }
  ChangeListeners<const T&, int>& ItemRemoving() { return _itemRemoving; }
  ChangeListeners<const T&>& ItemRemoved() { return _itemRemoved; }
  /// Listeners get the old and the new item, also if they are equal.
  ChangeListeners<const T&, const T&, int>& ItemChanged() { return _itemChanged; }

 private:
  std::vector<T> _list;
  ChangeListeners<const T&, int> _itemAdded, _itemRemoving;
  ChangeListeners<const T&> _itemRemoved;
  ChangeListeners<const T&, const T&, int> _itemChanged;
};
