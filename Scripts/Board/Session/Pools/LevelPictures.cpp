#include "Scripts/Board/Session/Pools/LevelPictures.h"

#include "Engine/Drawing/Particles.h"
#include "Scripts/Board/Model/Levels/Level.h"
#include "Scripts/Board/Session/Pools/BoardPieceContentManager.h"

namespace {

using TemplateNames = std::set<std::string>;

void AddTemplatesOf(const BoardPieceInfo& piece, TemplateNames& names) {
  if (piece.Type == BoardPieceType::FrostBerry) return;  // a picture in its frost, not a piece
  names.insert(BoardPieceContentManager::Instance()->GetTemplateName(piece));
  if (piece.PieceToCreate) AddTemplatesOf(*piece.PieceToCreate, names);
  for (const BoardPieceInfo::Inner& stored : piece.StoredPieces) {
    if (stored) AddTemplatesOf(*stored, names);
  }
}

}  // namespace

TemplateNames LevelPictures::PiecesOf(const BoardProfile& board) {
  TemplateNames names;
  for (const BoardPieceInfo& piece : board.BoardPieces.All()) AddTemplatesOf(piece, names);
  for (const BoardPieceInfo& piece : board.SpawnQueue) AddTemplatesOf(piece, names);
  for (const PresetSpawn& preset : board.PresetPieceSpawnPercentage)
    AddTemplatesOf(preset.Key, names);
  for (const SpawnerInfo& spawner : board.Spawners.All()) {
    for (const PresetSpawn& preset : spawner.PresetPieceSpawnPercentage)
      AddTemplatesOf(preset.Key, names);
  }
  names.erase("");
  return names;
}

void LevelPictures::Load(const SceneObject& object) {
  for (const Ref<SpriteRenderer>& picture : object.GetAllBelow<SpriteRenderer>(true))
    picture->GetSprite().Get();
  for (const Ref<Particles>& particles : object.GetAllBelow<Particles>(true)) {
    if (const auto& effect = particles->Effect().Get()) {
      for (const Asset<Sprite>& sprite : effect->sprites) sprite.Get();
    }
  }
}
