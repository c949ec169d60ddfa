#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// Numbers by objective id ("RED_PIECE"), in the level's order.
class ObjectiveCounts {
 public:
  using Entry = std::pair<std::string, int>;

  ObjectiveCounts() = default;
  ObjectiveCounts(std::initializer_list<Entry> entries) : _entries(entries) {}

  /// Null if the id is not an objective.
  const int* Find(std::string_view id) const;
  int* Find(std::string_view id) { return const_cast<int*>(std::as_const(*this).Find(id)); }
  bool Contains(std::string_view id) const { return Find(id) != nullptr; }
  /// 0 if the id is not an objective.
  int CountOf(std::string_view id) const;
  /// Adds the id with 0 if it is new.
  int& operator[](std::string_view id);
  void Remove(std::string_view id);
  int Total() const;

  int Size() const { return static_cast<int>(_entries.size()); }
  bool IsEmpty() const { return _entries.empty(); }
  auto begin() const { return _entries.begin(); }
  auto end() const { return _entries.end(); }

  friend bool operator==(const ObjectiveCounts&, const ObjectiveCounts&) = default;

 private:
  std::vector<Entry> _entries;
};
