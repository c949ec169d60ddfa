#include "Engine/Data/Json.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "Engine/Core/Format.h"
#include "Engine/Data/Nesting.h"
#include "Engine/Data/Proofreader.h"

namespace {

bool IsDigit(char c) { return c >= '0' && c <= '9'; }

void AppendUtf8(std::string& text, unsigned code) {
  auto add = [&](unsigned byte) { text += static_cast<char>(byte); };
  if (code < 0x80) return add(code);
  if (code < 0x800) {
    add(0xC0 | code >> 6);
  } else {
    if (code < 0x10000) {
      add(0xE0 | code >> 12);
    } else {
      add(0xF0 | code >> 18);
      add(0x80 | (code >> 12 & 63));
    }
    add(0x80 | (code >> 6 & 63));
  }
  add(0x80 | (code & 63));
}

class JsonReader {
 public:
  JsonReader(std::string_view text, JsonWitness* witness)
      : _start(text.data()), _at(_start), _end(_start + text.size()), _witness(witness) {
    if (text.starts_with("\xEF\xBB\xBF")) _at += 3;
  }

  bool Read(Value& value) {
    if (!ReadValue(value, 0) || !SkipSpace()) return false;
    if (_witness) value.WrittenAt(_witness->OnValue(1, 0));
    return _at == _end || Fail("nothing more was expected");
  }

  JsonError Error() const {
    JsonError error{1, 1, {}};
    for (const char* c = _start; c < _at; ++c) {
      if (*c == '\n') {
        ++error.line;
        error.column = 1;
      } else if ((*c & 0xC0) != 0x80) {
        ++error.column;
      }
    }
    error.text = Format("line {0}, column {1}: {2}", error.line, error.column, _problem);
    return error;
  }

 private:
  bool Fail(const char* problem) {
    _problem = problem;
    return false;
  }

  bool Take(char c) {
    if (_at == _end || *_at != c) return false;
    ++_at;
    return true;
  }

  bool Take(std::string_view word) {
    if (!Rest().starts_with(word)) return false;
    _at += word.size();
    return true;
  }

  std::string_view Rest() const { return {_at, static_cast<std::size_t>(_end - _at)}; }

  /// Skips white space and comments. False for a comment without an end.
  bool SkipSpace() {
    while (_at < _end) {
      if (*_at == ' ' || *_at == '\n' || *_at == '\r' || *_at == '\t') {
        ++_at;
      } else if (Rest().starts_with("//")) {
        _at = std::find(_at, _end, '\n');
      } else if (Rest().starts_with("/*")) {
        std::size_t stop = Rest().find("*/", 2);
        if (stop == std::string_view::npos) return Fail("this comment has no end");
        _at += stop + 2;
      } else {
        break;
      }
    }
    return true;
  }

  bool ReadValue(Value& value, int depth) {
    if (!SkipSpace()) return false;
    if (_at == _end) return Fail("a value is missing");
    if (depth > DeepestNesting) return Fail("lists and maps are nested too deeply");
    switch (*_at) {
      case '{':
        return ReadMap(value.Entries(), depth);
      case '[':
        return ReadList(value.Items(), depth);
      case '"': {
        std::string text;
        if (!ReadText(text)) return false;
        value = std::move(text);
        return true;
      }
      default:
        break;
    }
    if (IsDigit(*_at) || *_at == '-') return ReadNumber(value);
    if (Take("true"))
      value = true;
    else if (Take("false"))
      value = false;
    else if (!Take("null"))
      return Fail("a value was expected");
    return true;
  }

  bool ReadMap(ValueMap& map, int depth) {
    ++_at;
    if (!SkipSpace()) return false;
    if (Take('}')) return true;
    std::string key;
    do {
      if (!SkipSpace()) return false;
      if (_at == _end || *_at != '"') return Fail("a key in quotes was expected");
      key.clear();
      const std::uint32_t origin = Origin();
      if (!ReadText(key) || !SkipSpace()) return false;
      if (!Take(':')) return Fail("a colon was expected");
      if (_witness && map.Find(key)) _witness->OnRepeatedKey(key, origin);
      Value value;
      if (!ReadValue(value, depth + 1) || !SkipSpace()) return false;
      map[key] = std::move(value.WrittenAt(origin));
    } while (Take(','));
    return Take('}') || Fail("a comma or a closing brace was expected");
  }

  bool ReadList(Value::List& list, int depth) {
    ++_at;
    if (!SkipSpace()) return false;
    if (Take(']')) return true;
    do {
      if (!SkipSpace()) return false;
      const std::uint32_t origin = Origin();
      if (!ReadValue(list.emplace_back(), depth + 1) || !SkipSpace()) return false;
      list.back().WrittenAt(origin);
    } while (Take(','));
    return Take(']') || Fail("a comma or a closing bracket was expected");
  }

  bool ReadText(std::string& text) {
    ++_at;
    while (true) {
      const char* plain = _at;
      while (_at < _end && *_at != '"' && *_at != '\\' && static_cast<unsigned char>(*_at) >= 32) {
        ++_at;
      }
      text.append(plain, _at);
      if (Take('"')) return true;
      if (!Take('\\')) return Fail("this text has no end, or a raw control character");
      if (!ReadEscape(text)) return false;
    }
  }

  bool ReadEscape(std::string& text) {
    constexpr std::string_view Letters = "\"\\/bfnrt", Meanings = "\"\\/\b\f\n\r\t";
    if (Take('u')) {
      unsigned code = 0;
      if (!ReadHex(code)) return false;
      if (code >= 0xD800 && code < 0xDC00 && Take("\\u")) {
        unsigned low = 0;
        if (!ReadHex(low)) return false;
        bool pair = low >= 0xDC00 && low < 0xE000;
        code = pair ? 0x10000 + ((code - 0xD800) << 10) + (low - 0xDC00) : 0xFFFD;
      }
      AppendUtf8(text, code >= 0xD800 && code < 0xE000 ? 0xFFFD : code);  // half a pair
      return true;
    }
    std::size_t letter = _at < _end ? Letters.find(*_at) : std::string_view::npos;
    if (letter == std::string_view::npos) return Fail("an unknown character after a backslash");
    text += Meanings[letter];
    ++_at;
    return true;
  }

  bool ReadHex(unsigned& code) {
    auto [stop, problem] = std::from_chars(_at, std::min(_at + 4, _end), code, 16);
    if (problem != std::errc() || stop != _at + 4) return Fail("four hexadecimal digits expected");
    _at += 4;
    return true;
  }

  bool ReadNumber(Value& value) {
    const char* start = _at;
    Take('-');
    const char* digits = _at;
    if (!SkipDigits() || (*digits == '0' && _at > digits + 1)) return Fail("a broken number");
    bool whole = true;
    if (Take('.')) {
      whole = false;
      if (!SkipDigits()) return Fail("a broken number");
    }
    if (Take('e') || Take('E')) {
      whole = false;
      if (!Take('-')) Take('+');
      if (!SkipDigits()) return Fail("a broken number");
    }
    std::string_view text(start, static_cast<std::size_t>(_at - start));
    int narrow = 0;
    long long wide = 0;
    double real = 0;
    if (whole && ParseNumber(text, narrow))
      value = narrow;
    else if (whole && ParseNumber(text, wide))
      value = wide;
    else if (ParseNumber(text, real))
      value = real;
    else
      return Fail("a number out of range");
    return true;
  }

  /// The origin of the key or value that begins here; 0 without a witness.
  std::uint32_t Origin() {
    if (!_witness) return 0;
    _line += static_cast<int>(std::count(_counted, _at, '\n'));
    _counted = _at;
    return _witness->OnValue(_line, static_cast<std::size_t>(_at - _start));
  }

  bool SkipDigits() {
    const char* start = _at;
    while (_at < _end && IsDigit(*_at)) ++_at;
    return _at > start;
  }

  const char* _start;
  const char* _at;
  const char* _end;
  const char* _problem = "";
  JsonWitness* _witness;
  const char* _counted = _start;  // up to here, lines are counted for the witness
  int _line = 1;
};

class JsonWriter {
 public:
  explicit JsonWriter(bool indented) : _indented(indented) {}

  void Write(const Value& value) {
    switch (value.GetKind()) {
      case Value::Kind::None:
        _text += "null";
        break;
      case Value::Kind::Real:
        WriteReal(value.ToReal());
        break;
      case Value::Kind::Text:
        WriteText(value.ToText());
        break;
      case Value::Kind::List:
        WriteAll('[', value.Items(), ']', [&](const Value& item) { Write(item); });
        break;
      case Value::Kind::Map:
        WriteAll('{', value.Entries(), '}', [&](const ValueMap::Entry& entry) {
          WriteText(entry.first);
          _text += _indented ? ": " : ":";
          Write(entry.second);
        });
        break;
      default:
        _text += value.ToText();
    }
  }

  std::string Take() { return std::move(_text); }

 private:
  template <class Items, class WriteOne>
  void WriteAll(char open, const Items& items, char close, WriteOne writeOne) {
    _text += open;
    ++_depth;
    bool first = true;
    for (const auto& item : items) {
      if (!first) _text += ',';
      first = false;
      StartLine();
      writeOne(item);
    }
    --_depth;
    if (!first) StartLine();
    _text += close;
  }

  void StartLine() {
    if (_indented) _text.append(1, '\n').append(2 * _depth, ' ');
  }

  /// Always writes a point or an exponent, so that the number is read as a real one again.
  void WriteReal(double value) {
    if (!std::isfinite(value)) {
      _text += "null";
      return;
    }
    std::string text = ToText(value);
    _text += text;
    if (text.find_first_of(".e") == std::string::npos) _text += ".0";
  }

  void WriteText(std::string_view text) {
    _text += '"';
    for (char c : text) {
      if (c == '"' || c == '\\') {
        _text += '\\';
        _text += c;
      } else if (c == '\n') {
        _text += "\\n";
      } else if (static_cast<unsigned char>(c) < 32) {
        _text += Format("\\u{0:x4}", static_cast<int>(c));
      } else {
        _text += c;
      }
    }
    _text += '"';
  }

  bool _indented;
  std::size_t _depth = 0;
  std::string _text;
};

}  // namespace

Value ParseJson(std::string_view text, JsonError* error, JsonWitness* witness) {
  if (Proofreader* proofreader = witness ? nullptr : Proofreader::Present()) {
    if (const Value* known = proofreader->Recall(text)) {
      if (error) *error = {};
      return *known;
    }
  }
  JsonReader reader(text, witness);
  Value value;
  bool good = reader.Read(value);
  if (error) *error = good ? JsonError() : reader.Error();
  if (!good) return {};
  return value;
}

std::string WriteJson(const Value& value, bool indented) {
  JsonWriter writer(indented);
  writer.Write(value);
  return writer.Take();
}
