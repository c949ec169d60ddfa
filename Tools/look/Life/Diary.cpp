#include "Tools/look/Life/Diary.h"

#include <algorithm>
#include <filesystem>
#include <utility>

#include "Engine/Core/Format.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tools/look/Life/Figures/Moment.h"

Diary::Diary(const std::string& folder) : _folder(folder) {
  std::filesystem::create_directories(folder);
  _file.open(folder + "/Diary.txt");
}

void Diary::BeginSitting() {
  _file << Moment::Today() << std::endl;
  _figures.BeginSitting();
}

std::vector<std::string> Diary::EndSitting() {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return {};
  int levels = ThePlayer().HighestCompletedLevelId();
  _file << Format("  levels {0}, +{1}; coins {2}, stars {3}, lives {4}", levels,
                  levels - std::exchange(_levelsBefore, levels), ThePlayer().HardCurrencyBalance(),
                  ThePlayer().EnergyBalance(), ThePlayer().CurrentLives())
        << std::endl;
  std::vector<std::string> problems = _figures.Measure();
  _figures.Write(_folder + "/Figures.txt");
  _figures.WriteLevels(_folder + "/Levels.csv");
  return problems;
}

void Diary::Hear(const GameRecords::Record& record) {
  _figures.Hear(record);
  for (const GameRecords::ItemChange& change : record.Items()) {
    if (change.item == Constants::HardCurrencyId)
      NoteStep(Format("coins {0}: {1}", change.amount, change.cause));
  }
}

void Diary::NotePress(const std::string& control) {
  NoteStep(control);
  _figures.NotePress(control);
}

void Diary::NoteStep(const std::string& step) { _file << "    " << step << std::endl; }

void Diary::LookAt(bool isAtHome) {
  if (!UIManager::Exists()) return;
  _figures.LookAt(isAtHome);
  if (isAtHome && !_wasAtHome) _file << "  home" << std::endl;
  _wasAtHome = isAtHome;
  NotePopups();
}

void Diary::NotePopups() {
  std::vector<std::string> shown;
  for (const auto& popup : UIManager::Instance()->ActivePopups()) {
    shown.emplace_back(popup.Controller->GetClass().Name());
    if (std::ranges::count(_shown, shown.back()) == 0) NoteStep("+ " + shown.back());
  }
  _shown = std::move(shown);
}
