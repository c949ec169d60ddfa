#include "Scripts/Board/Model/Levels/LevelDataParser.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <limits>

#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Scripts/Board/Model/Levels/Level.h"

namespace {

constexpr int LongestSide = 64;
constexpr int MostMoves = 100'000;

void Require(bool holds, const char* problem) {
  if (!holds) throw LevelFormatError(problem);
}

/// Calls `visit(name in the file, member, always written)` for each field of a record.
template <class T, class Visit>
void ForEachField(T& record, Visit visit) {
  auto visitor = [&](std::string_view name, auto&& field) {
    if constexpr (requires { field.shortName; })
      visit(field.shortName.empty() ? field.NameIn(name) : field.shortName, field.member,
            field.always);
    else if constexpr (!std::is_same_v<std::decay_t<decltype(field)>, UnsavedField>)
      visit(name, field, false);
  };
  record.VisitFields(visitor);
}

/// Prefers an exact name to one that differs in case.
const Value* FindMember(const ValueMap& members, std::string_view name) {
  if (const Value* exact = members.Find(name)) return exact;
  auto lower = [](unsigned char letter) { return std::tolower(letter); };
  for (const auto& [key, value] : members) {
    if (std::ranges::equal(key, name, {}, lower, lower)) return &value;
  }
  return nullptr;
}

/// Called after a record is read.
void Complete(const auto&) {}

void Complete(BoardProfile& board) {
  auto [shortest, longest] = std::minmax(board.RowCount, board.ColumnCount);
  Require(shortest >= 1 && longest <= LongestSide, "no board can have this size");
  board.FixDataAfterDeserialization();
}

void Complete(SingleLevelProfile& level) {
  for (int moves : {level.Moves, level.AppliedMoveDelta, level.LevelMoveAdjustment})
    Require(moves >= -MostMoves && moves <= MostMoves, "no level can have so many moves");
}

void Complete(LevelProfile& level) {
  level.LevelVariants.erase(LevelVariant::BASE);
  for (LevelVariant variant : level.VariantTypes())
    Require(!level[variant].LevelBoards.empty(), "there is no board");
}

/// Fills records from JSON. Reads null as an empty list, map or grid.
struct Reader {
  static const Value::List& Items(const Value& from) {
    Require(from.IsList() || from.IsNone(), "expected a list");
    return from.Items();
  }
  static const ValueMap& Entries(const Value& from) {
    Require(from.IsMap() || from.IsNone(), "expected named members");
    return from.Entries();
  }
  template <class T>
  static T As(const Value& from) {
    T value{};
    Read(from, value);
    return value;
  }

  static void Read(const Value& from, bool& into) {
    Require(from.GetKind() == Value::Kind::Bool, "expected true or false");
    into = from.ToBool();
  }
  static void Read(const Value& from, int& into) {
    double number = from.ToReal();
    Require(from.IsNumber() && number == std::trunc(number) &&
                std::abs(number) <= std::numeric_limits<int>::max(),
            "expected a whole number");
    into = static_cast<int>(number);
  }
  static void Read(const Value& from, float& into) {
    Require(from.IsNumber() && std::abs(from.ToReal()) <= std::numeric_limits<float>::max(),
            "expected a number");
    into = from.ToFloat();
  }
  template <NamedEnum E>
  static void Read(const Value& from, E& into) {
    into = static_cast<E>(As<int>(from));
  }

  template <class T>
  static void Read(const Value& from, std::optional<T>& into) {
    if (!from.IsNone()) into = As<T>(from);
  }
  static void Read(const Value& from, BoardPieceInfo::Inner& into) {
    if (!from.IsNone()) into = std::make_shared<BoardPieceInfo>(As<BoardPieceInfo>(from));
  }

  template <class T>
  static void Read(const Value& from, std::vector<T>& into) {
    into.clear();
    for (const Value& item : Items(from)) {
      bool isGapInQueue = std::is_same_v<T, BoardPieceInfo> && item.IsNone();
      if (!isGapInQueue) into.push_back(As<T>(item));
    }
  }
  template <class T>
  static void Read(const Value& from, std::map<std::string, T>& into) {
    for (const auto& [key, item] : Entries(from)) Read(item, into[key]);
  }
  static void Read(const Value& from, ObjectiveCounts& into) {
    for (const auto& [id, count] : Entries(from)) Read(count, into[id]);
  }
  static void Read(const Value& from, std::map<LevelVariant, SingleLevelProfile>& into) {
    for (const auto& [name, item] : Entries(from)) {
      auto variant = ParseEnum<LevelVariant>(name);
      Require(variant.has_value(), "no such variant");
      Read(item, into[*variant]);
    }
  }

  template <class Info>
  static void Read(const Value& from, RecordGrid<Info>& into) {
    const Value::List& rows = Items(from);
    std::size_t columns = rows.empty() ? 0 : Items(rows[0]).size();
    Require(std::max(rows.size(), columns) <= LongestSide, "no board can have this size");
    into = RecordGrid<Info>(static_cast<int>(rows.size()), static_cast<int>(columns));
    for (int row = 0; row < into.RowCount(); ++row) {
      const Value::List& cells = Items(rows[row]);
      Require(cells.size() == columns, "the rows differ in length");
      for (int column = 0; column < into.ColumnCount(); ++column) {
        if (!cells[column].IsNone()) into.Set(row, column, As<Info>(cells[column]));
      }
    }
  }

  template <class Record>
  static void Read(const Value& from, Record& into) {
    bool isWithoutObjectives = std::is_same_v<Record, LevelObjective> && from.IsNone();
    Require(from.IsMap() || isWithoutObjectives, "expected named members");
    ForEachField(into, [&](std::string_view name, auto& member, bool) {
      try {
        if (const Value* value = FindMember(from.Entries(), name)) Read(*value, member);
      } catch (const LevelFormatError& error) {
        throw LevelFormatError(std::string(name) + ": " + error.what());
      }
    });
    Complete(into);
  }
};

/// Turns records into JSON. Writes an empty list or grid as null.
struct Writer {
  static Value Write(bool from) { return from; }
  static Value Write(int from) { return from; }
  static Value Write(float from) { return from; }
  template <NamedEnum E>
  static Value Write(const E& from) {
    return static_cast<int>(from);
  }

  template <class T>
  static Value Write(const std::optional<T>& from) {
    return from ? Members(*from) : Value();
  }
  static Value Write(const BoardPieceInfo::Inner& from) { return from ? Members(*from) : Value(); }
  static Value Write(const LevelObjective& from) {
    return from == LevelObjective() ? Value() : Members(from);
  }

  template <class T>
  static Value Write(const std::vector<T>& from) {
    Value items;
    for (const T& item : from) items.Items().push_back(Write(item));
    return items;
  }
  template <class Info>
  static Value Write(const RecordGrid<Info>& from) {
    if (from.IsEmpty()) return {};
    Value::List rows(from.RowCount(), Value::List(from.ColumnCount()));
    for (const Info& record : from.All()) rows[record.Row].Items()[record.Column] = Write(record);
    return rows;
  }
  template <class T>
  static Value Write(const T& from) {
    return Members(from);
  }

  /// The entries of a map, or the fields of a record.
  template <class T>
  static Value Members(const T& from) {
    ValueMap members;
    if constexpr (std::ranges::range<T>) {
      for (const auto& [key, item] : from) members[Format("{0}", key)] = Write(item);
    } else {
      static const ValueMap defaults = AllFields(T());
      ForEachField(const_cast<T&>(from),
                   [&](std::string_view name, const auto& member, bool always) {
                     Value value = Write(member);
                     if (always || value != *defaults.Find(name)) members[name] = std::move(value);
                   });
    }
    return members;
  }
  template <class Record>
  static ValueMap AllFields(Record record) {
    ValueMap members;
    ForEachField(record, [&](std::string_view name, const auto& member, bool) {
      members[name] = Write(member);
    });
    return members;
  }
};

}  // namespace

LevelProfile LevelDataParser::ParseLevelString(std::string_view json) {
  JsonError error;
  Value file = ParseJson(json, &error);
  if (error) throw LevelFormatError(error.text);
  return Reader::As<LevelProfile>(file);
}

std::string LevelDataParser::GetLevelString(const LevelProfile& profile) {
  Value file = Writer::Write(profile);
  file["VariantTypes"] = Writer::Write(profile.VariantTypes());
  return WriteJson(file);
}
