#pragma once

#include <string>

#include "Engine/Content/Asset.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"

class BoardPieceContentCollection;

/// Tells from which template a piece is made; that name is its key in the board's pools too.
class BoardPieceContentManager : public SceneSingleton<BoardPieceContentManager> {
  FIELDS(SceneSingleton<BoardPieceContentManager>, _content)

 public:
  /// Empty, after an error line, for a piece that has no template.
  std::string GetTemplateName(BoardPieceType pieceType, BoardPieceSubType subType) const;
  std::string GetTemplateName(const BoardPieceInfo& info) const {
    return GetTemplateName(info.Type, info.SubType());
  }

 private:
  Asset<BoardPieceContentCollection> _content{"BoardPieceContent"};
};
