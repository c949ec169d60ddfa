#include "Scripts/Board/Session/BoardBuilder.h"

#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/MatchSolver.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/Collector.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Portal.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Model/Spawner.h"
#include "Scripts/Board/Model/SpawnerBlocker.h"
#include "Scripts/Board/Pieces/CageBlocker.h"
#include "Scripts/Board/Pieces/Movers/FanBlocker.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/BoardShuffle.h"
#include "Scripts/Board/Session/Pools/BoardPieceContentManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"

namespace {

using namespace BoardPieceUtilities;

constexpr int PlainCollectible = 1, ColossalCollectible = 3;
constexpr const char *BlackSlot = "EmptySlotB", *WhiteSlot = "EmptySlotW";

template <class T>
Ref<T> Take(const std::string& name) {
  return BoardPoolingManager::Instance()->GetObjectFromPool<T>(name);
}

/// A level works without a special piece, but not without cells or plain pieces.
bool CanMakeEssentials() {
  std::string plainPiece = BoardPieceContentManager::Instance()->GetTemplateName(BoardPieceInfo());
  Ref<BoardPoolingManager> pools = BoardPoolingManager::Instance();
  return pools->CanSupply(BlackSlot) && pools->CanSupply(WhiteSlot) && pools->CanSupply(plainPiece);
}

bool Continues(const PortalInfo& before, const PortalInfo& next) {
  return next.InletRow == before.InletRow && next.OutletRow == before.OutletRow &&
         next.InletColumn == before.InletColumn + 1 && next.OutletColumn == before.OutletColumn + 1;
}

}  // namespace

BoardBuilder::BoardBuilder(BoardManager& manager, const BoardProfile& profile)
    : _manager(manager), _board(manager.CurrentBoard()), _profile(profile) {}

bool BoardBuilder::Build() {
  if (!CanMakeEssentials()) return false;
  _board->SetBoardSpawnParameters(_profile);
  for (int row = 0; row < _profile.RowCount; ++row) {
    for (int column = 0; column < _profile.ColumnCount; ++column) CreateCell(row, column);
  }
  CreatePortals();
  for (const FanInfo& fan : _profile.Fans) CreateFan(fan);
  for (const BoardPieceInfo& piece : _delayedPieces) CreateLargePiece(piece);
  if (_manager.CurrentSession()->Mode() == GameMode::Collection) RandomizeCollectibles();
  _board->CalcAllSlotsReachabilities();
  CreateCollectors();
  if (!EnsureFirstMove()) return false;
  _manager.LayoutCurrentBoard();
  return true;
}

void BoardBuilder::CreateCell(int row, int column) {
  const SlotInfo* slot = _profile.Slots.At(row, column);
  if (!slot || !CreateSlot(*slot) || slot->Invisible) return;
  if (auto* piece = _profile.BoardPieces.At(row, column)) CreatePiece(*piece);
  if (auto* behind = _profile.BehindBoardPieces.At(row, column)) CreateBehindBoardPiece(*behind);
  if (auto* above = _profile.AboveBoardPieces.At(row, column)) CreateAboveBoardPiece(*above);
  if (auto* spawner = _profile.Spawners.At(row, column)) CreateSpawner(*spawner);
}

bool BoardBuilder::CreateSlot(const SlotInfo& info) {
  bool isBlack = (info.Row + info.Column) % 2 == 0;
  const char* visible = isBlack ? BlackSlot : WhiteSlot;
  Ref<Slot> slot = Take<Slot>(info.Invisible ? "InvisibleSlot" : visible);
  if (slot) slot->Init(_board, info);
  return static_cast<bool>(slot);
}

void BoardBuilder::CreatePiece(const BoardPieceInfo& info) {
  if (IsMultiSlotBlocker(info))
    _delayedPieces.push_back(info);
  else if (_manager.CreatePiece(info) && IsBonusPiece(info.Type))
    _eventsAfterStart.push_back(LevelEvent::OfPlacedBonus(info.Type));
}

void BoardBuilder::CreateLargePiece(const BoardPieceInfo& info) {
  if (!_manager.CanPlace(info)) return;
  _board->ClearCellsFor(info);
  _manager.CreatePiece(info);
}

void BoardBuilder::CreateBehindBoardPiece(const BehindBoardPieceInfo& info) {
  if (auto piece = Take<BehindBoardBaseObject>(info.Name())) piece->Init(_board, info);
}

void BoardBuilder::CreateAboveBoardPiece(const AboveBoardPieceInfo& info) {
  auto piece = Take<AboveBoardBaseObject>(
      BoardPieceContentManager::Instance()->GetTemplateName(info.Type, BoardPieceSubType::None));
  if (!piece) return;
  piece->Init(_board, info);
  if (Ref<CageBlocker> cage = piece->Get<CageBlocker>()) cage->CagePiece();
}

void BoardBuilder::CreateSpawner(const SpawnerInfo& info) {
  Ref<Spawner> spawner = _board->AddSpawner(info);
  Ref<BoardBaseObject> piece = _board->GetPiece(info.Row, info.Column);
  if (piece && piece->Info.Type == BoardPieceType::Collectible &&
      !IsColossalCollectible(piece->Info))
    spawner->SetAsCollectibleSpawner(piece->Info.Layer);
  if (!info.IsPeriodic()) return;
  spawner->SpawnerBlocker = Take<SpawnerBlocker>("SpawnerBlocker");
  if (spawner->SpawnerBlocker) spawner->SpawnerBlocker->Init(_board, info);
}

std::vector<std::vector<PortalInfo>> BoardBuilder::GroupPortals(std::vector<PortalInfo> portals) {
  std::ranges::stable_sort(portals, {}, [](const PortalInfo& portal) {
    return std::pair(portal.InletRow, portal.InletColumn);
  });
  std::vector<std::vector<PortalInfo>> groups;
  for (auto first = portals.begin(); first != portals.end();) {
    auto endOfRun = first + 1;
    while (endOfRun != portals.end() && Continues(endOfRun[-1], *endOfRun)) ++endOfRun;
    std::ptrdiff_t left = endOfRun - first;
    std::ptrdiff_t size = left % 2 == 0 && left % 3 != 0 ? 2 : std::min<std::ptrdiff_t>(left, 3);
    groups.emplace_back(first, first + size);
    first += size;
  }
  return groups;
}

void BoardBuilder::CreatePortals() {
  std::vector<std::vector<PortalInfo>> groups = GroupPortals(_profile.Portals);
  int pairs = 0;
  for (int group = 0; group < std::ssize(groups); ++group) {
    for (const PortalInfo& portal : groups[group]) {
      if (CreatePortalPair(portal, groups.size() > 1 ? group : pairs, pairs)) ++pairs;
    }
  }
}

bool BoardBuilder::CreatePortalPair(const PortalInfo& info, int color, int shape) {
  Ref<Slot> inlet = _board->GetSlot(info.InletRow, info.InletColumn);
  Ref<Slot> outlet = _board->GetSlot(info.OutletRow, info.OutletColumn);
  if (!inlet || !outlet) {
    DebugLog::LogError("No slot available for portal");
    return false;
  }
  for (const auto& [name, slot] :
       {std::pair(PortalInfo::InletName, inlet), std::pair(PortalInfo::OutletName, outlet)}) {
    Ref<Portal> portal = Take<Portal>(name);
    if (!portal) continue;
    portal->SetColor(color);
    portal->SetShape(shape);
    slot->SetPortal(info, portal);
  }
  return true;
}

void BoardBuilder::CreateFan(const FanInfo& info) {
  if (!_board->GetSlot(info.Row, info.Column)) return;
  Ref<FanBlocker> fan = Take<FanBlocker>(info.Name());
  if (!fan) return;
  fan->Init(_board, info);
  _board->SetFanBlocker(info.Row, info.Column, fan);
}

/// A level marks the places where collectibles may start. Only some of them stay.
void BoardBuilder::RandomizeCollectibles() {
  Pieces collectibles;
  int count = _board->GetBoardCollectibleCount(&collectibles);
  for (; count > std::max(_profile.BoardObjectives.CollectibleInitalCount, 0); --count) {
    auto surplus = collectibles.begin() + RandomNumberManager::Instance().Range(0, count, true);
    BoardPieceInfo plain =
        PlacedAt(BoardPieceInfo(), (*surplus)->Info.Row, (*surplus)->Info.Column);
    _board->DestroyPiece(*surplus);
    collectibles.erase(surplus);
    _manager.CreatePiece(plain);
  }
}

void BoardBuilder::CreateCollectors() {
  bool isColossal = std::ranges::any_of(_profile.BoardPieces.All(), IsColossalCollectible);
  for (const CollectorInfo& info : _profile.Collectors.All()) {
    if (!_board->GetSlot(info.Row, info.Column)) continue;
    if (Ref<Collector> collector = Take<Collector>(info.Name()))
      collector->Init(_board, info, isColossal ? ColossalCollectible : PlainCollectible);
  }
}

bool BoardBuilder::EnsureFirstMove() {
  if (_board->GetAllPieces().empty() || MatchSolver::GetRandomMove(*_board)) return true;
  std::optional<Pieces> shuffled = ShuffleUntilPlayable(*_board);
  if (!shuffled) {
    DebugLog::LogError("Cannot correctly init board with moves, check level settings!");
    return false;
  }
  for (const Ref<BoardBaseObject>& piece : *shuffled)
    piece->UpdateSpriteSortingOrder(piece->Info.Row);
  return true;
}
