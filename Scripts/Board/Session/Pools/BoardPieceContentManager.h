#pragma once

#include <string>

#include "Engine/Content/Asset.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"

class BoardPieceContentCollection;

/// Knows the template of each kind of piece. Its name is also the key of the piece's pool.
class BoardPieceContentManager : public SceneSingleton<BoardPieceContentManager> {
  FIELDS(SceneSingleton<BoardPieceContentManager>, _content)

 public:
  /// Empty, with an error in the log, if the piece has no template.
  std::string GetTemplateName(BoardPieceType pieceType, BoardPieceSubType subType) const;
  std::string GetTemplateName(const BoardPieceInfo& info) const {
    return GetTemplateName(info.Type, info.SubType());
  }

 private:
  Asset<BoardPieceContentCollection> _content{"BoardPieceContent"};
};
