#include "Scripts/LevelEditor/Grid/SlotButton.h"

#include <algorithm>

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LevelEditor/Grid/BoardEditorController.h"
#include "Scripts/LevelEditor/Grid/CellTexts.h"
#include "Scripts/LevelEditor/Kit/EditedBoard.h"
#include "Scripts/LevelEditor/Kit/PieceTint.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"

REGISTER(SlotButton)

namespace {

constexpr Color Empty{1, 1, 1, 0.2f}, Jelly{0.7f, 0.7f, 0.7f, 0.9f};
constexpr Color Ink = Color::Hex(0x3E6BB8), InkOnDark = Color::Hex(0xB9D9F7);

/// The picture in the piece's colour, if there is one.
Asset<Sprite> PictureOf(const BoardPieceInfo& piece) {
  bool isPlain = piece.Type == BoardPieceType::Gem;
  if (isPlain && !BoardPieceUtilities::IsRegularColor(piece.Color))
    return Assets::Get<Sprite>("editor_any_piece");
  std::string id = PieceTokens::ContentIdOf(piece);
  if (Asset<Sprite> colored =
          ContentSprite(id + "_" + BoardPieceUtilities::GetColorID(piece.Color)))
    return colored;
  return ContentSprite(id);
}

}  // namespace

void SlotButton::Init(BoardCoordinates cell) {
  _cell = cell;
  DrawButton();
}

void SlotButton::DrawButton() {
  for (const Ref<SceneObject>& mark : _marks->Children()) mark->Destroy();
  _piece->Object()->SetActive(false);
  _coordinates->SetText("");
  const BoardProfile* board = EditedBoard();
  if (!board) return;
  auto [row, column] = _cell;
  const SlotInfo* slot = board->Slots.At(row, column);
  if (!slot) return _background->SetColor(Empty);
  _coordinates->SetText(Format("({0}:{1})", row, column));

  Color color = Empty;
  int layers = 0;  // of the jelly, which darkens the cell
  if (!slot->Invisible) {
    const BoardPieceInfo* piece = board->BoardPieces.At(row, column);
    color = piece ? PieceTint(*piece) : Color();
    if (const BehindBoardPieceInfo* jelly = board->BehindBoardPieces.At(row, column))
      layers = jelly->Layer;
    for (int layer = 0; layer < layers; ++layer) color = color * Jelly;
    _picture->Object()->SetActive(piece);
    _piece->Object()->SetActive(true);
    _label->SetText(IsCovered(*board, _cell) ? "" : "Null");
    if (piece) DrawPiece(*piece);
  }
  _background->SetColor(color);
  _coordinates->SetColor(slot->Invisible || layers > 1 ? InkOnDark : Ink);
  DrawMarks(*board);
}

void SlotButton::DrawMarks(const BoardProfile& board) {
  auto [row, column] = _cell;
  if (const SpawnerInfo* spawner = board.Spawners.At(row, column)) {
    AddMark(spawner->IsPeriodic() ? "SpawnerBlocker"
            : spawner->IsSpecial  ? "CustomSpawner"
                                  : "Spawner");
  }
  if (board.Collectors.At(row, column)) AddMark("Collector");
  if (const AboveBoardPieceInfo* cover = board.AboveBoardPieces.At(row, column)) {
    if (cover->Type == BoardPieceType::BonusCreator) AddMark("BonusCreator");
    if (cover->Type == BoardPieceType::Cage) AddMark("Cage", ToText(cover->Layer));
  }
  if (auto portal = PortalAt(board, _cell))
    AddMark("Portal", Format("P{0}{1}", portal->IsInlet ? "I" : "O", portal->Index));
  auto fan = std::ranges::find_if(board.Fans, [this](const FanInfo& one) {
    return BoardCoordinates{one.Row, one.Column} == _cell;
  });
  if (fan != board.Fans.end()) AddMark(fan->Direction == Direction::Right ? "RightFan" : "LeftFan");
}

/// Stretches the piece over all cells that it takes.
void SlotButton::DrawPiece(const BoardPieceInfo& piece) {
  Vector2 cell = _background->Get<Rectangle>()->Size();
  Vector2 low, high(1, 1);  // in cells, seen from this one
  std::vector<BoardCoordinates> covered = CoveredCells(piece);
  for (auto [row, column] : covered) {
    Vector2 at(column - _cell.column, row - _cell.row);
    low = {std::min(low.x, at.x), std::min(low.y, at.y)};
    high = {std::max(high.x, at.x + 1), std::max(high.y, at.y + 1)};
  }
  _piece->SetAnchoredPosition(low * cell);
  _piece->SetSize((high - low) * cell);
  _picture->SetSprite(PictureOf(piece));
  _label->SetText(CellTexts::LabelOf(piece));
  _cover->SetActive(!covered.empty());
  if (!covered.empty()) Object()->MoveToFront();
}

void SlotButton::AddMark(const char* name, const std::string& label) {
  Ref<SceneObject> mark =
      Templates::Make(label.size() > 1 ? "EditorWideMark" : "EditorMark", _marks);
  mark->SetName(name);
  mark->Get<Image>()->SetSprite(Assets::Get<Sprite>(std::string("editor_mark_") + name));
  mark->GetBelow<Text>()->SetText(label);
}

// The mouse.

void SlotButton::OnLeftClick() {
  if (BoardProfile* board = EditedBoard())
    Show(CellTools::Use(*board, *LevelEditorManager::Instance(), _cell));
}

void SlotButton::OnRightClick() {
  if (BoardProfile* board = EditedBoard()) Show(CellTools::PutGem(*board, _cell));
}

void SlotButton::OnMiddleClick() { Log::Message("Middle click"); }

void SlotButton::Show(CellTools::Change change) {
  if (change == CellTools::Change::Cell) DrawButton();
  if (change == CellTools::Change::Board) Events::Raise(BoardChangesEvent());
}

void SlotButton::OnPointerEnter() {
  const BoardProfile* board = EditedBoard();
  const SpawnerInfo* spawner = board ? board->Spawners.At(_cell.row, _cell.column) : nullptr;
  if (!spawner) return;
  const std::string& kind = LevelEditorManager::Instance()->SecondLevelMode;
  std::string text;
  if (kind == "Custom" && spawner->IsSpecial && !spawner->IsPeriodic())
    text = CellTexts::AboutCustomSpawner(*spawner);
  if (kind == "SpawnerBlocker" && spawner->IsPeriodic())
    text = CellTexts::AboutSpawnerBlocker(*spawner);
  Object()->GetAbove<BoardEditorController>()->ShowInfo(text);
}

void SlotButton::OnPointerLeave() { Object()->GetAbove<BoardEditorController>()->ShowInfo({}); }
