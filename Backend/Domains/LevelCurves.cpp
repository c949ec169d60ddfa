#include "Backend/Domains/LevelCurves.h"

#include <cmath>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"

namespace LevelCurves {
namespace {

constexpr int MostMovesOfCurve = 1000;

/// The open goals by moves left, from 0 on; none if the level was not measured.
Value MeasuredCurve(int levelId) {
  auto file = ContentFiles::Read("LevelFigures", "Level" + ToText(levelId));
  return file ? ParseJson(file->bytes)["careful"]["curve"] : Value();
}

/// The share of goals that are open when this share of the moves is left.
double OpenShare(const Value::List& curve, double movesLeft) {
  double place = movesLeft * static_cast<double>(curve.size() - 1);
  double before = curve[static_cast<std::size_t>(std::floor(place))].ToReal();
  double after = curve[static_cast<std::size_t>(std::ceil(place))].ToReal();
  return std::lerp(before, after, place - std::floor(place)) / curve.back().ToReal();
}

Value GetLevelCurve(const Request& request) {
  int moves = request.data["initialMoves"].ToInt(),
      goals = request.data["initialObjectives"].ToInt();
  if (moves < 1 || moves > MostMovesOfCurve || goals < 0)
    throw Refusal{StatusCode::InvalidArgument};
  const Value measured = MeasuredCurve(request.data["levelId"].ToInt());
  if (measured.Items().empty() || !request.data["variant"].ToText().empty()) return ValueMap();
  ValueMap curve;
  for (int left = moves; left >= 0; --left)
    curve[ToText(left)] = goals * OpenShare(measured.Items(), static_cast<double>(left) / moves);
  return ValueMap{{"objectivesLeftByMovesRemaining", std::move(curve)}};
}

}  // namespace

Domain Describe() {
  return {.name = "levelCurves", .functions = {{"getLevelCurve", GetLevelCurve}}};
}

}  // namespace LevelCurves
