#include "Scripts/Board/Model/SpawnerBlocker.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Content/ContentSprite.h"

REGISTER(SpawnerBlocker)

namespace {

using namespace BoardPieceUtilities;

/// Empty for a kind that has no icon.
std::string IconOf(const BoardPieceInfo& piece) {
  using enum BoardPieceType;
  switch (piece.Type) {
    case Gem:
      return GetRegularPieceID(piece.Color);
    case HMatchFour:
    case VMatchFour:
      return SPAWN_ICON_MATCH_FOUR_ID;
    case MatchL:
      return SPAWN_ICON_MATCH_L_ID;
    case MatchFive:
      if (piece.SecondaryColor == BoardPieceColor::RandomColor) return SPAWN_ICON_MATCH_5_ID;
      return GetRainbowPieceID(MatchFive, piece.SecondaryColor);
    case MultiLayeredBlocker:
      return piece.Layer == 1 ? SPAWN_ICON_ONE_LAYERED_ID : SPAWN_ICON_TWO_LAYERED_ID;
    case Collectible:
      return SPAWN_ICON_COLLECTIBLE_ID;
    case ColorMatchable:
      return Format("{0}_{1}", SPAWN_ICON_COLOR_MOVABLE_ID, GetColorID(piece.Color));
    case ColorChangingBlocker:
      return SPAWN_ICON_COLOR_CHANGING_ID;
    case DualColorMovable:
      return SPAWN_ICON_DUAL_COLOR_ID;
    case PlusMovesBlocker:
      return Format("{0}_{1}", SPAWN_ICON_PLUS_MOVES_ID, piece.Layer);
    case MultiHit:
      return SPAWN_ICON_SOUFFLE_ID;
    case ColorImprintMovable:
      return SPAWN_ICON_COLOR_IMPRINT_ID;
    case MovableColorConverter:
      return SPAWN_ICON_COLOR_CONVERTER_ID;
    case BonusMovable:
      return SPAWN_ICON_BONUS_MOVABLE_ID;
    default:
      return "";
  }
}

}  // namespace

void SpawnerBlocker::Init(const Ref<Board>& board, const SpawnerInfo& info) {
  Info = info;
  board->SetSpawnerBlocker(info.Row, info.Column, this);
  UpdateIconSprite();
}

void SpawnerBlocker::Activate() {
  AudioManager::TryPlaySound(AudioIdentifier::SPAWNER_BLOCKER_SPAWN);
  if (_animator) _animator->SetTrigger("Activate");
}

void SpawnerBlocker::UpdateIconSprite() {
  const BoardPieceInfo* piece = Info.GetSpawnerBlockerPieceInfo();
  if (_iconRenderer) _iconRenderer->SetSprite(ContentSprite(piece ? IconOf(*piece) : ""));
}
