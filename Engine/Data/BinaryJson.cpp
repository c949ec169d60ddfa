#include <algorithm>
#include <bit>
#include <cstring>

#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Nesting.h"

// The published BSON format: little-endian; a document is its own length, then elements of type,
// key and value, then a zero byte; a list is a document whose keys count up from "0".

static_assert(std::endian::native == std::endian::little);

namespace {

enum Tag : unsigned char {
  RealTag = 1,
  TextTag = 2,
  MapTag = 3,
  ListTag = 4,
  BytesTag = 5,
  BoolTag = 8,
  DateTag = 9,
  NoneTag = 10,
  IntTag = 16,
  LongTag = 18,
};

class Writer {
 public:
  /// False if the map is nested too deeply to be read again.
  bool WriteMap(const ValueMap& map, int depth) {
    return WriteDocument(depth, [&] {
      return std::ranges::all_of(map, [&](const ValueMap::Entry& entry) {
        return WriteElement(entry.first, entry.second, depth);
      });
    });
  }

  std::string Take() { return std::move(_bytes); }

 private:
  template <class T>
  void Add(T number) {
    _bytes.append(reinterpret_cast<const char*>(&number), sizeof number);
  }

  bool WriteList(const Value::List& list, int depth) {
    return WriteDocument(depth, [&] {
      std::size_t index = 0;
      return std::ranges::all_of(
          list, [&](const Value& item) { return WriteElement(ToText(index++), item, depth); });
    });
  }

  template <class WriteElements>
  bool WriteDocument(int depth, WriteElements writeElements) {
    if (depth > DeepestNesting) return false;
    std::size_t start = _bytes.size();
    Add(std::int32_t{0});
    if (!writeElements()) return false;
    _bytes += '\0';
    auto length = static_cast<std::int32_t>(_bytes.size() - start);
    std::memcpy(_bytes.data() + start, &length, sizeof length);
    return true;
  }

  bool WriteElement(const std::string& key, const Value& value, int depth) {
    std::size_t type = _bytes.size();
    _bytes += '\0';
    _bytes += key.c_str();  // a key cannot hold a zero byte
    _bytes += '\0';
    auto is = [&](Tag t) { _bytes[type] = static_cast<char>(t); };
    switch (value.GetKind()) {
      case Value::Kind::None:
        is(NoneTag);
        break;
      case Value::Kind::Bool:
        is(BoolTag), Add(value.ToBool());
        break;
      case Value::Kind::Int:
        is(IntTag), Add(value.ToInt());
        break;
      case Value::Kind::Long:
        is(LongTag), Add(value.ToLong());
        break;
      case Value::Kind::Real:
        is(RealTag), Add(value.ToReal());
        break;
      case Value::Kind::Text: {
        std::string text = value.ToText();
        is(TextTag), Add(static_cast<std::int32_t>(text.size() + 1));
        _bytes.append(text.c_str(), text.size() + 1);
        break;
      }
      case Value::Kind::List:
        is(ListTag);
        return WriteList(value.Items(), depth + 1);
      case Value::Kind::Map:
        is(MapTag);
        return WriteMap(value.Entries(), depth + 1);
    }
    return true;
  }

  std::string _bytes;
};

class Reader {
 public:
  explicit Reader(std::string_view bytes) : _rest(bytes) {}

  bool ReadMap(ValueMap& map, int depth) {
    return ReadDocument(depth, [&](std::string_view key) -> Value& { return map[key]; });
  }

 private:
  /// Reads one document. `add` gets the key of each element and returns where its value goes.
  template <class Add>
  bool ReadDocument(int depth, Add add) {
    std::int32_t length = 0;
    std::string_view all = _rest;
    if (depth > DeepestNesting || !Take(length) || length < 5) return false;
    if (static_cast<std::size_t>(length) > all.size() || all[length - 1] != '\0') return false;
    _rest = all.substr(4, length - 5);
    while (!_rest.empty()) {
      char type = _rest[0];
      std::size_t end = _rest.find('\0', 1);
      if (end == std::string_view::npos) return false;
      std::string_view key = _rest.substr(1, end - 1);
      _rest.remove_prefix(end + 1);
      if (!ReadValue(type, add(key), depth + 1)) return false;
    }
    _rest = all.substr(length);
    return true;
  }

  bool ReadList(Value::List& list, int depth) {
    return ReadDocument(depth, [&](std::string_view) -> Value& { return list.emplace_back(); });
  }

  template <class T>
  bool Take(T& number) {
    if (_rest.size() < sizeof number) return false;
    std::memcpy(&number, _rest.data(), sizeof number);
    _rest.remove_prefix(sizeof number);
    return true;
  }

  template <class T>
  bool TakeInto(Value& value) {
    T number{};
    if (!Take(number)) return false;
    value = number;
    return true;
  }

  bool TakeBytes(std::int32_t count, Value& value) {
    if (count < 0 || static_cast<std::size_t>(count) > _rest.size()) return false;
    value = _rest.substr(0, count);
    _rest.remove_prefix(count);
    return true;
  }

  bool ReadValue(char type, Value& value, int depth) {
    std::int32_t length = 0;
    char byte = 0;
    switch (type) {
      case NoneTag:
        value = nullptr;
        return true;
      case RealTag:
        return TakeInto<double>(value);
      case IntTag:
        return TakeInto<std::int32_t>(value);
      case LongTag:
      case DateTag:
        return TakeInto<std::int64_t>(value);
      case BoolTag:
        if (!Take(byte)) return false;
        value = byte != 0;
        return true;
      case TextTag:
        return Take(length) && length > 0 && TakeBytes(length - 1, value) && Take(byte) && !byte;
      case BytesTag:
        return Take(length) && Take(byte) && TakeBytes(length, value);
      case MapTag:
        return ReadMap(value.Entries(), depth);
      case ListTag:
        return ReadList(value.Items(), depth);
      default:
        return false;
    }
  }

  std::string_view _rest;
};

}  // namespace

std::string WriteBinaryJson(const Value& map) {
  Writer writer;
  if (writer.WriteMap(map.Entries(), 0)) return writer.Take();
  Log::Error("Data nested too deeply were not turned into binary JSON");
  return {};
}

Value ParseBinaryJson(std::string_view bytes) {
  ValueMap map;
  return Reader(bytes).ReadMap(map, 0) ? Value(std::move(map)) : Value();
}
