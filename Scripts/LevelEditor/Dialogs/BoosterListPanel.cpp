#include "Scripts/LevelEditor/Dialogs/BoosterListPanel.h"

#include <algorithm>

#include "Scripts/LevelEditor/Kit/Rows.h"
#include "Scripts/LevelEditor/Kit/TableEntry.h"

void BoosterListPanel::OnCreated() {
  std::vector<std::string> options;
  for (const EnumNames::Entry& kind : NamesOf(BoosterType()).All()) {
    if (_fits(static_cast<BoosterType>(kind.value))) options.emplace_back(kind.name);
  }
  _boosterDropdown->SetOptions(std::move(options));
}

BoosterListPanel::Boosters BoosterListPanel::List() const {
  const auto& level = LevelManager::Instance().AllLevelInfos();
  return level ? (*level).*_list : Boosters();
}

/// Applies `change` to the level's list and the named booster, and shows the list.
template <class Change>
void BoosterListPanel::Edit(const std::string& name, Change change) {
  const auto& level = LevelManager::Instance().AllLevelInfos();
  auto booster = ParseEnum<BoosterType>(name);
  if (!level || !booster) return;
  change((*level).*_list, *booster);
  DrawAllBoosters();
}

void BoosterListPanel::AddBoosters() {
  Edit(_boosterDropdown->Caption(), [this](Boosters& boosters, BoosterType booster) {
    bool isIn = std::ranges::find(boosters, booster) != boosters.end();
    if (!isIn && boosters.size() < _most) boosters.push_back(booster);
  });
}

void BoosterListPanel::DeleteBoosters(const std::string& name) {
  Edit(name, [](Boosters& boosters, BoosterType booster) { std::erase(boosters, booster); });
}

void BoosterListPanel::DrawAllBoosters() {
  ClearRows(_table);
  for (BoosterType booster : List()) {
    AddRow<TableEntry>(_table)->Init(
        ToText(booster), Bind([this](const std::string& name) { DeleteBoosters(name); }));
  }
}
