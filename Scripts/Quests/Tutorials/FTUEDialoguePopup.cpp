#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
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

void FTUEDialoguePopup::SetPosition(Vector2 upright, Vector2 wide) {
  _upright = upright;
  _wide = wide;
  LateTick();
}

std::vector<Rect> FTUEDialoguePopup::AreasToKeepClear() const {
  std::vector<Rect> areas;
  for (const Ref<SceneObject>& lifted : ScrimController::Instance()->LiftedObjects()) {
    if (lifted && lifted->IsActive() && !lifted->Get<PopupController>())
      areas.push_back(CanvasPlace::AreaOf(*lifted));
  }
  return areas;
}

void FTUEDialoguePopup::LateTick() {
  if (_size == Vector2()) return;  // shown before it knows what to say
  const GameCanvas& canvas = *GameCanvas::Instance();
  Vector2 screen = canvas.Canvas()->ScreenSize();
  BoxToPlace box{.size = _size,
                 .wanted = canvas.IsLandscape() ? _wide : _upright,
                 .screen = {-screen.x / 2, -screen.y / 2, screen.x, screen.y},
                 .others = AreasToKeepClear()};
  Vector2 place = box.FindClearPlace();
  if (box.CoveredAt(place) > 0) {
    box.size = _smallSize;
    place = box.FindClearPlace();
  }
  _rootTransform->SetSize(box.size);
  _rootTransform->Object()->SetPosition(canvas.Object()->ToWorld(Vector3(place)));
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
