#include "Scripts/LevelEditor/Grid/CellTexts.h"

#include <map>

#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/PieceUtils.h"

namespace {

/// By kind: {0} is the layer, {1} M or IM, {2} the colour, {3} the second colour, {4} the
/// direction, {5} its letter, {6} the piece inside.
const char* FormOf(const BoardPieceInfo& piece) {
  using enum BoardPieceType;
  static const std::map<BoardPieceType, const char*> forms = {
      {MultiLayeredBlocker, "{0}{1}"},
      {ColorWheel, "{0}CW"},
      {ColorChangingBlocker, "CC({2})"},
      {ObjectCreator, "OC({6})"},
      {BaseBlocker, "BB"},
      {TwoByTwoImmovable, "2X2"},
      {DualColorMovable, "{2}|{3}"},
      {LighthouseBlocker, "LB"},
      {PlusMovesBlocker, "+{0}Moves"},
      {InfiniteBlocker, "InfB"},
      {ChocolateFountain, "CF"},
      {MultiHit, "{0}Hit{1}"},
      {Retracting, "{0}LRet{5}"},
      {TwoSlotColorImprintMovable, "1X2_CI_M"},
      {OnOffImmovable, "On/Off"},
      {TwoByTwoObjectCreator, "2x2_OC"},
      {TwoByTwoFragmentBlocker, "2x2_FB"},
      {TwoByTwoCollectibleCreator, "2x2_CC\n({0})"},
      {ObjectiveSeekerCreator, "BI"},
      {ColorImprintMovable, "CI_M"},
      {MovableCreator, "MC"},
      {GemCollector, "{4} Gem\nCollector"},
      {ChainBlocker, "Chain\n{0}"},
      {MovableColorConverter, "MCC"},
      {TwoByTwoColorWheel, "2x2_CW"},
      {TwoSlotGemCreator, "Gem\nCreator"},
      {QuadBlocker, "Quad"},
      {ColorChangingImmovable, "CC\nImmovable"},
      {ImmovableMovable, "Immovable\nMovable"},
      {BonusMovable, "Bonus\nMovable"},
      {FrostImmovable, "Frost {0}\n({6})"},
      {TwoByTwoReverseBlocker, "2x2\nReverse\n({0})"},
      {ReverseBlockerKey, "Reverse\nKey\n({0})"},
  };
  if (piece.Type == ColorMatchable) return piece.IsMovable ? "CM({2})" : "CI({2})";
  if (piece.Type == Collectible && piece.Layer == 2) return "Climbing\n{7}";
  if (piece.Type == Collectible && piece.Layer == 3) return "Colossal\n{7}";
  if (piece.Type == TwoSlotImmovable) {
    bool isUpright = BoardPieceUtilities::OffsetRow(piece.PieceDirection) != 0;
    return isUpright ? "1X2_{0}L{1}" : "2X1_{0}L{1}";
  }
  auto form = forms.find(piece.Type);
  return form == forms.end() ? "{7}" : form->second;
}

/// "Red Gem", with the number of layers if there are two or more.
std::string Spawned(const BoardPieceInfo& piece) {
  std::string text = Format("{0} {1}", piece.Color, piece.Type);
  return piece.Layer < 2 ? text : text + " " + ToText(piece.Layer);
}

}  // namespace

std::string CellTexts::LabelOf(const BoardPieceInfo& piece) {
  std::string direction = ToText(piece.PieceDirection);
  return Format(FormOf(piece), piece.Layer, piece.IsMovable ? "M" : "IM", piece.Color,
                piece.SecondaryColor, direction, direction.substr(0, 1),
                piece.PieceToCreate ? piece.PieceToCreate->Name() : "Null", piece.Type);
}

std::string CellTexts::AboutCustomSpawner(const SpawnerInfo& spawner) {
  std::string text = "Custom Spawner Info \n\n Piece Spawn Percentage: \n";
  for (const PresetSpawn& preset : spawner.PresetPieceSpawnPercentage)
    text += Format("{0}: {1}%\n", Spawned(preset.Key), preset.Value);
  text += "\nColor Weights: ";
  for (int i = 0; i < std::ssize(spawner.ColorWeights); ++i)
    text += Format(" {0} {1} ", BoardPieceUtilities::ColorAtIndex(i), spawner.ColorWeights[i]);
  return text;
}

std::string CellTexts::AboutSpawnerBlocker(const SpawnerInfo& spawner) {
  std::string text = "Spawner Blocker Info \n\n Piece Spawnrate: \n";
  if (spawner.PresetPieceSpawnPercentage.empty()) return text;
  return text + Format("{0}: 1/{1}\n", Spawned(spawner.PresetPieceSpawnPercentage[0].Key),
                       spawner.SpawnerBlockerRate);
}
