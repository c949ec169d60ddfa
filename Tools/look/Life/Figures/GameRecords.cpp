#include "Tools/look/Life/Figures/GameRecords.h"

#include <algorithm>
#include <fstream>

#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"

namespace {

/// In records, only the names of items are in capitals.
bool IsItem(const std::string& key) {
  return std::ranges::none_of(key, [](char letter) { return letter >= 'a' && letter <= 'z'; });
}

}  // namespace

std::vector<GameRecords::ItemChange> GameRecords::Record::Items() const {
  std::vector<ItemChange> changes;
  int sign = event == "item_received" ? 1 : event == "item_spent" ? -1 : 0;
  if (sign == 0) return changes;
  std::string cause = says["bundle_name"].ToText();
  if (const Value& item = says["item_name"]; item.IsText())
    changes.push_back({item.ToText(), cause, sign * says["item_value"].ToInt()});
  for (const auto& [key, value] : says.Entries()) {
    if (IsItem(key)) changes.push_back({key, cause, sign * value.ToInt()});
  }
  return changes;
}

std::vector<GameRecords::Record> GameRecords::TakeNew() {
  std::vector<Record> records;
  _read.try_emplace(Files::Folder() + "/Analytics.log");
  for (auto& [path, read] : _read) {
    auto size = static_cast<std::int64_t>(Files::Size(path));
    if (size < read) {  // the log was full, and was renamed
      ReadOn(path + ".old", read, records);
      read = 0;
    }
    if (size > read) ReadOn(path, read, records);
  }
  return records;
}

void GameRecords::ReadOn(const std::string& path, std::int64_t& read,
                         std::vector<Record>& records) {
  std::ifstream log(path);
  log.seekg(read);
  for (std::string line; std::getline(log, line);) {
    read += std::ssize(line) + 1;
    std::size_t name = line.find(' ') + 1, text = line.find(' ', name) + 1;
    records.push_back(
        {line.substr(name, text - name - 1), ParseJson(std::string_view(line).substr(text))});
  }
}
