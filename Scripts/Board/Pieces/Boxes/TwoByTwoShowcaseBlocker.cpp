#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Pieces/Boxes/PieceHolder.h"

/// An ice chest with up to four pieces behind its glass, which are free when it breaks.
class TwoByTwoShowcaseBlocker : public PieceHolder, public ITapAnimated {
 public:
  struct StoredPieceEntry {
    int RowOffset = 0, ColOffset = 0;  ///< from the showcase's top left cell
    Ref<SceneObject> Locator;
    RECORD(RowOffset, ColOffset, Locator)
  };

 private:
  FIELDS(PieceHolder, _storedPieceOptions)

 public:
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    PieceHolder::Init(std::move(board), info, placeholder);
    if (Info.StoredPieces.size() < _storedPieceOptions.size()) {
      DebugLog::LogWarning(
          Format("The showcase at [{0},{1}] lacks entries", Info.Row, Info.Column));
      Info.StoredPieces.resize(_storedPieceOptions.size());
    }
    for (std::size_t i = 0; i < _storedPieceOptions.size(); ++i)
      Store(Info.StoredPieces[i], _storedPieceOptions[i]);
  }

  void OnTapRelease() override {
    for (const PieceLife& copy : _placeholders) copy->OnTapRelease();
  }

 private:
  void Store(const BoardPieceInfo::Inner& record, const StoredPieceEntry& place) {
    if (!record) return;
    Hold(PlacedAt(*record, Info.Row + place.RowOffset, Info.Column + place.ColOffset),
         place.Locator);
  }

  std::vector<StoredPieceEntry> _storedPieceOptions;
};
REGISTER(TwoByTwoShowcaseBlocker)
