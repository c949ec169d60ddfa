#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Session/Pools/PooledItem.h"

/// A piece as it is now. Tests false once the piece has gone back to its pool, also when it has
/// been handed out again.
class PieceLife {
 public:
  explicit PieceLife(const Ref<BoardBaseObject>& piece)
      : _piece(piece), _number(piece ? piece->Number() : 0) {}

  explicit operator bool() const {
    if (!_piece || _piece->Number() != _number) return false;
    Ref<PooledItem> item = _piece->Get<PooledItem>();
    return !item || item->InUse();
  }
  const Ref<BoardBaseObject>& operator*() const { return _piece; }
  const Ref<BoardBaseObject>& operator->() const { return _piece; }

 private:
  Ref<BoardBaseObject> _piece;
  int _number;
};
