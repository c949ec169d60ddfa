#include "Tools/look/Life/Diary.h"

#include <algorithm>
#include <filesystem>
#include <utility>

#include "Engine/Core/Format.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tools/look/Life/Moment.h"

Diary::Diary(const std::string& folder) : _folder(folder) {
  std::filesystem::create_directories(folder);
  _file.open(folder + "/Diary.txt");
}

void Diary::BeginSitting() {
  _file << Moment::Today() << std::endl;
  _figures.BeginSitting();
}

void Diary::EndSitting() {
  PlayerPersistenceManager& player = *PlayerPersistenceManager::Instance();
  int levels = player.HighestCompletedLevelId();
  _file << Format("  levels {0}, +{1}; coins {2}, stars {3}, lives {4}", levels,
                  levels - std::exchange(_levelsBefore, levels), player.HardCurrencyBalance(),
                  player.EnergyBalance(), player.CurrentLives())
        << std::endl;
  ReadRecords();
  _figures.Write(_folder + "/Figures.txt");
}

void Diary::ReadRecords() {
  for (const GameRecords::Record& record : _records.TakeNew()) _figures.Hear(record);
}

void Diary::NotePress(const std::string& control) {
  NoteStep(control);
  _figures.NotePress(control);
}

void Diary::NoteStep(const std::string& step) { _file << "    " << step << std::endl; }

void Diary::LookAt(bool isAtHome) {
  if (!UIManager::Exists()) return;
  ReadRecords();
  _figures.LookAt(isAtHome);
  if (isAtHome && !_wasAtHome) {
    _file << "  home";
    for (const std::string& popup : _unasked) _file << ' ' << popup;
    _file << std::endl;
    _unasked.clear();
  }
  _wasAtHome = isAtHome;
  for (const auto& popup : UIManager::Instance()->ActivePopups()) {
    std::string name(popup.Controller->GetClass().Name());
    if (std::ranges::find(_unasked, name) == _unasked.end()) _unasked.push_back(name);
  }
}
