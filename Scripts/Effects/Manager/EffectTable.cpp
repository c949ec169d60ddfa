#include "Scripts/Effects/Manager/EffectTable.h"

#include <map>

#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Reset.h"
#include "Engine/Data/Records.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Session/Pools/PooledItem.h"

namespace {

constexpr const char* File = "BoardEffects";
constexpr std::string_view ColorMark = "$COLOR$";

std::map<std::string, EffectRow> rows;
const Reset resetEffectTable([] { rows.clear(); });

std::string Filled(std::string name, std::string_view mark, const std::string& word) {
  if (auto at = name.find(mark); at != std::string::npos) name.replace(at, mark.size(), word);
  return name;
}

void AddInAllColors(const EffectRow& pattern) {
  for (int index = 0; index < Constants::TotalColor; ++index) {
    EffectRow row = pattern;
    row.color = BoardPieceUtilities::ColorAtIndex(index);
    row.name = WithColor(row.name, row.color);
    rows[row.name] = row;
  }
}

const ContentRule boardEffects("BoardEffects", [](ContentCheck& check) {
  if (auto file = Assets::Get<Value>(File)) {
    for (const Value& line : file->Items()) ToRecord<EffectRow>(line, File);
  }
});

const std::map<std::string, EffectRow>& Rows() {
  if (!rows.empty()) return rows;
  if (auto file = Assets::Get<Value>(File)) {
    for (const Value& line : file->Items()) {
      auto row = ToRecord<EffectRow>(line, File);
      if (row.name.find(ColorMark) != std::string::npos)
        AddInAllColors(row);
      else
        rows[row.name] = row;
    }
  }
  return rows;
}

}  // namespace

const EffectRow* EffectTable::Find(const std::string& name) {
  auto found = Rows().find(name);
  return found != rows.end() ? &found->second : nullptr;
}

std::vector<AddressableObject> EffectTable::PoolSettings() {
  std::vector<AddressableObject> settings;
  for (const auto& [name, row] : Rows()) {
    settings.push_back({.Key = name,
                        .Look = row.look,
                        .PreAllocate = row.ready,
                        .AutoCleanup = row.lifetime > 0,
                        .LifeTime = row.lifetime});
  }
  return settings;
}

std::string WithColor(std::string name, BoardPieceColor color) {
  return Filled(std::move(name), ColorMark, ToText(color));
}

std::string WithSide(std::string name, const std::string& side) {
  return Filled(std::move(name), "$SIDE$", side);
}
