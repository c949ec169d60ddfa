#include "Scripts/Effects/Stage/TutorialSheenLight.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/RegularPiece.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/States/BoardStates.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(TutorialSheenLight)

namespace {

constexpr float CountingStep = 0.1f;

bool IsPopupOpen() { return UIManager::Exists() && UIManager::Instance()->PopupCount() > 0; }

bool IsPlayersTurn() {
  return BoardManager::Exists() &&
         BoardManager::Instance()->IsBoardInState<BoardStates::Matchable>();
}

Ref<SceneObject> ObjectivePanel() {
  Ref<BoardHUD> display = BoardManager::Exists() ? BoardManager::Instance()->BoardHUD() : nullptr;
  return display ? display->ObjectivePanel() : nullptr;
}

bool IsAboveScrim(const Ref<SceneObject>& object) {
  return object && ScrimController::Exists() &&
         ScrimController::Instance()->IsSceneObjectInAnyScrimLayer(object);
}

void AddToScrim(const Ref<SceneObject>& object) {
  if (object && ScrimController::Exists())
    ScrimController::Instance()->AddSceneObjectToActiveScrimLayer(object);
}

void RemoveFromScrim(const Ref<SceneObject>& object) {
  if (IsAboveScrim(object)) ScrimController::Instance()->RemoveSceneObjectFromScrim(object);
}

}  // namespace

void TutorialSheenLight::OnActivated() {
  _light->PutBack();
  Events::AddListenerWhileActive(this, &TutorialSheenLight::OnLevelEvent);
}

void TutorialSheenLight::Sheen() {
  StopRoutines();
  StartRoutine(&TutorialSheenLight::DoSheen);
}

void TutorialSheenLight::Stop() {
  Clear();
  StopRoutines();
  _light->PutBack();
}

void TutorialSheenLight::Clear() {
  for (const Ref<BoardBaseObject>& piece : std::exchange(_pieces, {})) {
    if (!piece) continue;
    if (auto* plain = piece->As<RegularPiece>()) plain->Sheen(false);
    RemoveFromScrim(piece->Object());
  }
  RemoveFromScrim(ObjectivePanel());
}

void TutorialSheenLight::OnLevelEvent(const LevelEvent& event) {
  using enum LevelEvent::EventType;
  _timer = 0;
  Clear();
  if (event.Type == LevelComplete || event.Type == Success || event.Type == Fail ||
      event.Type == Quit)
    Stop();
}

Task<> TutorialSheenLight::DoSheen() {
  for (;;) {
    co_await AwaitHesitation();
    LiftMatchingObjectives();
    if (!_pieces.empty()) co_await Sweep();
  }
}

Task<> TutorialSheenLight::AwaitHesitation() {
  _timer = 0;
  do {
    if (!IsPopupOpen() && IsPlayersTurn()) _timer += CountingStep;
    co_await Seconds(CountingStep);
  } while (_timer < _waitTime || IsPopupOpen());
}

void TutorialSheenLight::LiftMatchingObjectives() {
  Ref<Board> board = BoardManager::Instance()->CurrentBoard();
  Ref<BoardSessionManager> session = BoardManager::Instance()->CurrentSession();
  if (!board || !session) return;
  for (const Ref<BoardBaseObject>& piece : board->GetAllPieces()) {
    for (Side side : {Side::Bottom, Side::Top, Side::Left, Side::Right}) {
      Ref<BoardBaseObject> neighbor = board->GetPiece(*piece, side);
      if (!neighbor || neighbor == piece || IsAboveScrim(neighbor->Object())) continue;
      if (!session->IsObjective(neighbor->GetObjectiveName()) || !neighbor->IsMatched(*piece))
        continue;
      AddToScrim(neighbor->Object());
      _pieces.push_back(neighbor);
      if (auto* plain = neighbor->As<RegularPiece>()) plain->Sheen(true);
    }
  }
}

Task<> TutorialSheenLight::Sweep() {
  AddToScrim(ObjectivePanel());
  SheenLight::Pictures pictures;
  for (const Ref<BoardBaseObject>& piece : _pieces)
    std::ranges::copy(piece->Object()->GetAllBelow<SpriteRenderer>(), std::back_inserter(pictures));
  _light->Sweep(std::move(pictures), _duration, SheenLight::Pace::GameTime);

  for (float tweenTimer = 0; tweenTimer < _duration || IsPopupOpen();) {
    co_await Seconds(CountingStep);
    if (!IsPopupOpen()) tweenTimer += CountingStep;
  }
  Clear();
  _light->PutBack();
}
