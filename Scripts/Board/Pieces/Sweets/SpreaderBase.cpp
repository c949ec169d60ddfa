#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

/// The hive, from which honey spreads as from honey itself. Nothing breaks it.
class SpreaderBase : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  using BoardBaseObject::Matched;
  Task<> Matched(bool, float, bool) override { return DoneTask(); }
};
REGISTER(SpreaderBase)
