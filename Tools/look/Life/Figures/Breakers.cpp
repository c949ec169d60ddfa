#include "Tools/look/Life/Figures/Breakers.h"

#include "Engine/Core/Format.h"
#include "Scripts/Board/Pieces/Boosters/Breaker.h"

void Breakers::Hear(const GameRecords::Record& record) {
  for (const GameRecords::ItemChange& change : record.Items()) {
    auto kind = ParseEnum<BoosterType>(change.item);
    if (!kind || !Breaker::IsKind(*kind)) continue;
    if (change.amount > 0) {
      _all.got += change.amount;
      _gotByCause[change.cause] += change.amount;
    } else {
      _all.used -= change.amount;
      _usedByKind[change.item] -= change.amount;
    }
  }
}

void Breakers::NoteWin(int level) { _afterLevels.try_emplace(level, _all); }

void Breakers::WriteTo(std::ostream& text) const {
  constexpr int LevelsBetweenCounts = 20;
  text << Format("\nBreakers: {0} got, {1} used\n", _all.got, _all.used);
  for (const auto& [level, count] : _afterLevels) {
    if (level % LevelsBetweenCounts == 0)
      text << Format("  after level {0}: {1} got, {2} used\n", level, count.got, count.used);
  }
  text << "\nBreakers got:\n";
  for (const auto& [cause, count] : _gotByCause) text << Format("  {0}: {1}\n", count, cause);
  text << "\nBreakers used:\n";
  for (const auto& [kind, count] : _usedByKind) text << Format("  {0}: {1}\n", count, kind);
}
