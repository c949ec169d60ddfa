#include "Scripts/Effects/Pieces/PieceParticles.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(BoardParticleSpawner)
REGISTER(BoardEffectColorVariants)

void BoardParticleSpawner::SpawnParticle(int index) {
  if (index < 0 || index >= std::ssize(_particles) || _particles[index].EffectName.empty()) return;
  const ParticleOptions& options = _particles[index];
  bool hasOwn = !options.ObjectiveEffectName.empty() && IsObjective();
  VFXManager::Instance()->StartBoardPieceBreakingEffect(
      hasOwn ? options.ObjectiveEffectName : options.EffectName,
      Object()->Position() + options.LocalPosition, options.Delay,
      Quaternion::Euler(options.Rotation), options.DestroyDelay);
}

bool BoardParticleSpawner::IsObjective() const {
  Ref<BoardSessionManager> session = BoardManager::Instance()->CurrentSession();
  return _boardPiece && session && session->IsObjective(_boardPiece->GetObjectiveName());
}

void BoardEffectColorVariants::OnActivated() {
  StartRoutine(&BoardEffectColorVariants::TakeOwnersColor);
}

// A piece gets its new colour only after it has left its pool.
Task<> BoardEffectColorVariants::TakeOwnersColor() {
  co_await EndOfFrame();
  if (_owner) SetColor(_owner->Info.Color);
}

void BoardEffectColorVariants::SetColor(BoardPieceColor color) {
  auto entry = std::ranges::find(_colorEntries, color, &ColorEntry::Color);
  if (entry == _colorEntries.end()) return;
  for (const Ref<Particles>& system : _particles) {
    if (system)
      system->OwnData().startColors = Gradient({{0, entry->MinColor}, {1, entry->MaxColor}});
  }
}
