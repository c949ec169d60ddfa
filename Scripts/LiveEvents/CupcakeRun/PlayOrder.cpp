#include "Scripts/LiveEvents/CupcakeRun/PlayOrder.h"

#include "Scripts/App/Core/Utilities/ListExtensions.h"

static int DivideIfPossible(int number, int divisor) { return divisor == 0 ? 0 : number / divisor; }

std::vector<int> PlayOrder::RoundAfter(int levelsWon) const {
  int regularCount = static_cast<int>(regularLevels.size());
  int extremeCount = DivideIfPossible(regularCount, extremeEvery - 1);
  int round = DivideIfPossible(levelsWon, regularCount + extremeCount);

  std::vector<int> order = regularLevels, extreme = extremeLevels;
  ListExtensions::Shuffle(order, round + seed);
  ListExtensions::Shuffle(extreme, round + seed);
  for (int i = 0; i < extremeCount && !extreme.empty(); ++i) {
    int position = (i + 1) * extremeEvery - 1;
    if (position > std::ssize(order)) break;
    order.insert(order.begin() + position, extreme[i % extreme.size()]);
  }
  return order;
}
