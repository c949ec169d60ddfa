#include "Scripts/Board/Session/Pools/BoardPieceContentManager.h"

#include <map>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/JsonAsset.h"
#include "Engine/Data/Records.h"
#include "Engine/Data/Register.h"
#include "Scripts/Board/Session/Pools/BoardPieceContentType.h"

REGISTER(BoardPieceContentManager)

namespace {

struct BoardPieceContentEntry {
  int ContentType = 0;
  std::string DisplayName, ObjectiveContentID;  ///< for those who edit the table
  std::string TemplateName;

  RECORD(ContentType, DisplayName, ObjectiveContentID, Naming(TemplateName, "Templates"))
};

/// The template of a kind that has no content type.
struct OtherKindEntry {
  BoardPieceType Type = BoardPieceType::Gem;
  BoardPieceSubType SubType = BoardPieceSubType::None;
  std::string TemplateName;

  RECORD(Type, SubType, Naming(TemplateName, "Templates"))
};

struct ContentFileRecord {
  std::vector<BoardPieceContentEntry> ContentItems;
  std::vector<OtherKindEntry> OtherKinds;

  RECORD(ContentItems, OtherKinds)
};

}  // namespace

/// The names of the pieces' templates. Of two entries for one piece the first counts.
class BoardPieceContentCollection {
 public:
  BoardPieceContentCollection(const Value& file, const std::string& place) {
    auto record = ToRecord<ContentFileRecord>(file, place);
    for (const BoardPieceContentEntry& entry : record.ContentItems) {
      if (const auto* type = BoardPieceContentType::FromValue(entry.ContentType))
        _templates.try_emplace({type->PieceType(), type->PieceSubType()}, entry.TemplateName);
      else
        ContentFiles::Report(place, Format("{0} is no content type", entry.ContentType));
    }
    for (const OtherKindEntry& entry : record.OtherKinds)
      _templates.try_emplace({entry.Type, entry.SubType}, entry.TemplateName);
  }

  const std::string* FindTemplateName(BoardPieceType pieceType, BoardPieceSubType subType) const {
    auto found = _templates.find({pieceType, subType});
    return found == _templates.end() ? nullptr : &found->second;
  }

 private:
  std::map<std::pair<BoardPieceType, BoardPieceSubType>, std::string> _templates;
};

static const JsonAssetKind<BoardPieceContentCollection> collections(
    "Data", [](const Value& file, const std::string& place) {
      return std::make_shared<BoardPieceContentCollection>(file, place);
    });

static const ContentRule pieceTemplates("BoardPieceContent", [](ContentCheck&) {
  Assets::Get<BoardPieceContentCollection>("BoardPieceContent");
});

std::string BoardPieceContentManager::GetTemplateName(BoardPieceType pieceType,
                                                      BoardPieceSubType subType) const {
  const auto& content = _content.Get();
  if (const std::string* name = content ? content->FindTemplateName(pieceType, subType) : nullptr)
    return *name;
  DebugLog::LogError("content type not found for: " + ToText(pieceType) + " | " + ToText(subType));
  return {};
}
