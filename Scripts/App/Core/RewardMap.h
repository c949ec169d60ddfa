#pragma once

#include <algorithm>
#include <initializer_list>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// A value for each item, in the order in which they are added and shown. Works like the standard
/// maps, and can be a field of a record.
template <class T>
class ItemMap {
 public:
  using key_type = std::string;
  using mapped_type = T;
  using value_type = std::pair<std::string, T>;

  ItemMap() = default;
  ItemMap(std::initializer_list<value_type> entries) {
    for (const auto& [itemId, value] : entries) (*this)[itemId] = value;
  }
  ItemMap(const std::map<std::string, T>& sorted) : _entries(sorted.begin(), sorted.end()) {}
  /// For code that does not need the order.
  operator std::map<std::string, T>() const { return {begin(), end()}; }

  auto begin() const { return _entries.begin(); }
  auto end() const { return _entries.end(); }
  std::size_t size() const { return _entries.size(); }
  bool empty() const { return _entries.empty(); }
  auto find(std::string_view itemId) const {
    return std::ranges::find(_entries, itemId, &value_type::first);
  }
  bool contains(std::string_view itemId) const { return find(itemId) != end(); }
  const T& at(std::string_view itemId) const { return _entries.at(IndexOf(itemId)).second; }

  /// A new item comes last.
  T& operator[](std::string_view itemId) {
    if (!contains(itemId)) _entries.emplace_back(itemId, T());
    return _entries[IndexOf(itemId)].second;
  }
  void clear() { _entries.clear(); }

  bool operator==(const ItemMap&) const = default;

 private:
  std::size_t IndexOf(std::string_view itemId) const { return find(itemId) - begin(); }

  std::vector<value_type> _entries;
};

/// Amounts by item; those of unlimited items are milliseconds.
using RewardMap = ItemMap<int>;

template <class T>
class TypeFor;
template <class Map>
class MapType;
template <class T>
class TypeFor<ItemMap<T>> : public MapType<ItemMap<T>> {};
