#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Session/Pools/PooledItem.h"

/// A piece in its present life. Tests false once the piece is back in its pool, even if it was
/// handed out again.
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
