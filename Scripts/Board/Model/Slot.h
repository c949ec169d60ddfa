#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/Levels/CellRecords.h"
#include "Scripts/Board/Model/UniqueList.h"

class Board;
class Portal;
class SpriteRenderer;

/// A slot's end of a pair of portals.
struct SlotTunnelInfo {
  bool IsOutlet = false;
  int TunneledRow = 0, TunneledColumn = 0;  ///< the other end
  Ref<::Portal> Portal;
};

/// One cell of the board, with its background and its state for gravity.
class Slot : public Component {
  FIELDS(Component, _contentID, _renderer)

 public:
  void Init(Ref<Board> board, const SlotInfo& info);
  void SetPortal(const PortalInfo& info, Ref<Portal> portal);
  /// An empty id stands for the slot's own picture.
  void UpdateSprite(const std::string& contentId);
  bool ContainsPoint(const Vector3& point) const;

  /// For `lockDuration` seconds, nothing falls into or out of the slot. A longer lock stays.
  void LockSlot(float lockDuration);
  /// Gravity and spawners wait for a locked slot.
  bool IsLocked() const;
  float LockDuration() const;

  /// Lets the slot's piece fall or slide one cell. Also true if it waits for a locked cell.
  bool GravityOrFill();
  /// The cell into which a piece slides if it cannot fall. Prefers the left one.
  Ref<Slot> NextSlotToFill(const Ref<Slot>& left, const Ref<Slot>& right) const;
  /// Whether a piece above, or beyond a portal, will fall into this slot.
  bool HasPieceInbound() const;

  SlotInfo Info;
  std::optional<SlotTunnelInfo> Tunnel;
  bool PathToSpawner = false;  ///< a spawner reaches it by straight fall
  bool IsBlocked = false;      ///< by something that does not move
  bool PassThrough = false;
  bool PieceDestroyedThisTurn = false;  ///< until the board next waits for a tap
  Pieces ShownPieces;                   ///< seen in this slot; set by `BoardBaseObject::ShowIn`
  Pieces ExpectedPieces;                ///< with a waypoint here, in the order of the grid's moves

 protected:
  void OnCreated() override { UpdateSprite(""); }

 private:
  Ref<Slot> FallTarget(const BoardBaseObject& piece) const;
  Ref<Slot> OtherEnd() const;
  bool HasPieceInbound(std::vector<const Slot*>& asked) const;

  std::string _contentID;
  Ref<SpriteRenderer> _renderer;
  Ref<Board> _board;
  double _unlockTime = 0;
  std::int64_t _lockFrame = -1;
};
