#include "Scripts/LevelEditor/PlayReport.h"

#include "Engine/Data/Register.h"
#include "Scripts/LevelEditor/LevelTestManager.h"

REGISTER(PlayReport)

std::string ReportOf(const LevelTestManager& tests) {
  const TestRunStatistics& run = tests.Run();
  if (run.NumPlayed == 0 || !tests.LastPlayStats()) return {};
  const PlayStatistics& last = *tests.LastPlayStats();
  std::string report = Format("CURRENT STATS ({0} tries)\nRemaining Objectives:\n", run.NumPlayed);
  for (const auto& [id, count] : last.RemainingObjectives) {
    auto average = run.AverageObjectivesRemaining.find(id);
    bool wasLeft = average != run.AverageObjectivesRemaining.end();
    report += Format(" - {0} = {1}  (avg {2} after loss)\n", id, count,
                     wasLeft ? Format("{0:0.##}", average->second) : "N/A");
  }
  report += Format("Won? {0}  (win rate {1:0.##}%)\n", last.Won ? "True" : "False",
                   100.f * static_cast<float>(run.NumWins) / static_cast<float>(run.NumPlayed));
  report += Format("Moves Remaining = {0} (avg after win {1:0.##})\n", last.RemainingMoves,
                   run.AvgMovesRemainingAfterWin);
  report += Format("Avg Broken Per Turn = {0:0.##} (avg {1:0.##})\n", last.BrokenPerTurn(),
                   run.AvgBrokenPerTurn);
  report += Format("Avg Objectives Per Turn = {0:0.##} (avg {1:0.##})\n", last.ObjectivesPerTurn(),
                   run.AvgObjectivePerTurn);
  report +=
      Format("Play time = {0:0.##} (avg {1:0.##} sec)\n", last.TotalPlayTime(), run.AvgPlaytime);
  return report + Format("Num Bonus Created = {0:0.##} (avg {1:0.##})", last.NumBonusCreated,
                         run.AvgBonusCreated);
}

void PlayReport::LateTick() {
  bool isWanted = LevelTestManager::Exists() && LevelTestManager::Instance()->ShowStats;
  std::string report = isWanted ? ReportOf(*LevelTestManager::Instance()) : "";
  _plate->SetActive(!report.empty());
  _text->SetText(report);
}
