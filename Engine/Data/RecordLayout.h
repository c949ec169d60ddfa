#pragma once

#include <cstddef>
#include <string_view>
#include <typeinfo>
#include <vector>

/// How a record lies in memory. A test uses this to find members that the record's list lacks: they
/// would silently not be stored.
struct RecordLayout {
  struct Member {
    std::string_view name;
    std::ptrdiff_t offset = 0;
    std::size_t size = 0;
  };

  const std::type_info* type = nullptr;
  std::size_t size = 0;
  std::vector<Member> listed;
  void (*make)(void* place) = nullptr;
  void (*destroy)(void* place) = nullptr;

  /// The layouts of all records that this program reads or writes.
  static std::vector<RecordLayout> All();
  static bool Register(RecordLayout (*look)());
};
