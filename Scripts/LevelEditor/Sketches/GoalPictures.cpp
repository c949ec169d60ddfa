/*
 * Checks that goals have pictures, with a rule kept as a constant that is built without any call.
 * Two goals are looked up by fixed names; the rest are spelled out from the table of placed kinds,
 * one name per layer number.
 */
#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"

namespace {

constexpr int MostNumbered = 10;  // for kinds whose number is an id

/// Each piece that can be a goal needs a picture.
const ContentRule goalPictures("GoalPictures", [](ContentCheck& check) {
  auto aliases = Assets::Get<Value>("SpriteAliases");
  // Complaints are attached to this asset, so without it the rule ends silently.
  if (!aliases) return;
  for (const char* goal : {"JELLY_BLOCKER", "CAGE_BLOCKER"}) {
    if (!check.Knows("picture", goal))
      check.Complain(*aliases, Format("a level may ask for {0}, which has no picture", goal));
  }
  for (const PlacedKind& kind : PieceTokens::Kinds()) {
    if (kind.Has(PlacedKind::CountsNever)) continue;
    // Layers 1 to 3 give three lookups; a range up to 50 stops at 10.
    for (int layer = kind.layers.least; layer <= std::min(kind.layers.most, MostNumbered);
         ++layer) {
      BoardPieceInfo piece{.Layer = layer, .Type = kind.type, .Color = BoardPieceColor::Red};
      // The layer replaces `{0}` and the colour's id `{1}`, where the kind's name has them. Red is
      // the one colour tried.
      const std::string goal =
          Format(kind.contentId, layer, BoardPieceUtilities::GetColorID(piece.Color));
      if (check.Knows("picture", goal)) continue;
      check.Complain(*aliases, Format("a level may ask for {0}, which has no picture{1}", goal,
                                      check.Hint("picture", goal)));
    }
  }
});

}  // namespace
