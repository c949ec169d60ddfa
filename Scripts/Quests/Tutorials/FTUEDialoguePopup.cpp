#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Quests/Tutorials/CanvasPlace.h"
#include "Scripts/Quests/Tutorials/ClearPlace.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(FTUEDialoguePopup)
REGISTER(FTUEDialogueNoScrimPopupController)

namespace {

constexpr const char* PortraitSpriteKey = "Joy_Neutral_01";
constexpr double SecondsToCome = 0.1, SecondsOfRest = 0.15;
constexpr float GlideSpeed = 12;  // part of the remaining way per second

}  // namespace

void FTUEDialoguePopup::Init(const std::string& msgKey, bool clickToClose, bool smallSize,
                             const std::string& argument) {
  _size = smallSize ? _smallSize : _rootTransform->Size();
  _messageText->SetText(argument.empty() ? Localize(msgKey) : Localize(msgKey, argument));
  _fullScreenCloseBtn->SetActive(clickToClose);
  _continueText->Object()->SetActive(clickToClose);
  if (!clickToClose) HideContinueArrow();
  if (Asset<Sprite> portrait = ContentManager::SpriteAt(PortraitSpriteKey))
    _portraitImage->SetSprite(portrait);
  PopupController::Init();
}

bool FTUEDialoguePopup::ClosesOnTap() const { return _fullScreenCloseBtn->IsActive(); }

void FTUEDialoguePopup::SetPosition(Vector2 upright, Vector2 wide) {
  _upright = upright;
  _wide = wide;
  LateTick();
}

bool FTUEDialoguePopup::HasJustCome() const { return Clock::Now() - _cameAt < SecondsToCome; }

/// Includes things that are gone, or the box would move as soon as the player obeys.
std::vector<Rect> FTUEDialoguePopup::AreasToKeepClear() {
  for (const Ref<SceneObject>& object : ScrimController::Instance()->LiftedObjects()) {
    if (!object || !object->IsActive() || object->Get<PopupController>()) continue;
    Rect area = CanvasPlace::AreaOf(*object);
    Lifted& lifted = _lifted[object];
    bool hasMoved = Distance(lifted.area.Low(), area.Low()) > 0.5f ||
                    Distance(lifted.area.High(), area.High()) > 0.5f;
    if (hasMoved) {
      lifted.area = area;
      lifted.since = Clock::Now();
    }
    if (HasJustCome() || Clock::Now() - lifted.since >= SecondsOfRest) lifted.stood = area;
  }
  std::vector<Rect> areas;
  for (const auto& [object, lifted] : _lifted) {
    if (lifted.stood) areas.push_back(*lifted.stood);
  }
  return areas;
}

void FTUEDialoguePopup::LateTick() {
  if (_size == Vector2()) return;  // `Init` was not called yet
  const GameCanvas& canvas = *GameCanvas::Instance();
  Vector2 screen = canvas.Canvas()->ScreenSize();
  if (std::exchange(_screen, screen) != screen) {
    _cameAt = Clock::Now();
    _lifted.clear();
  }
  BoxToPlace box{.size = _size,
                 .wanted = canvas.IsLandscape() ? _wide : _upright,
                 .screen = {-screen.x / 2, -screen.y / 2, screen.x, screen.y},
                 .others = AreasToKeepClear()};
  Vector2 place = box.FindClearPlace();
  if (box.CoveredAt(place) > 0) {
    box.size = _smallSize;
    place = box.FindClearPlace();
  }
  _place += (place - _place) * (HasJustCome() ? 1 : std::min(GlideSpeed * Clock::Delta(), 1.0f));
  _rootTransform->SetSize(box.size);
  _rootTransform->Object()->SetPosition(canvas.Object()->ToWorld(Vector3(_place)));
}

void FTUEDialoguePopup::OffsetContinueText(Vector2 offset) {
  Ref<SceneObject> text = _continueText->Object();
  text->SetLocalPosition(text->LocalPosition() + Vector3(offset));
}

void FTUEDialoguePopup::HideContinueArrow() {
  if (_continueArrow) _continueArrow->SetActive(false);
}

Ref<Canvas> FTUEDialoguePopup::GetCanvas() const { return Canvas::Of(*_backing->Object()); }

void FTUEDialoguePopup::OnCancel() {
  if (AudioManager::Exists()) AudioManager::Instance()->PlaySound(AudioIdentifier::BUTTON_CLICK);
  PopupController::OnCancel();
}
