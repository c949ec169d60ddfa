#include "Scripts/CakeDecorator/Kitchen/CakePicture.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Core/Utilities/Screenshot.h"
#include "Scripts/App/Startup/TitleBackground.h"
#include "Scripts/LiveEvents/Framework/BaseEventHUD.h"

REGISTER(CakePicture)

namespace {

constexpr float RestSeconds = 0.5f, FlightSeconds = 0.5f;

}  // namespace

void CakePicture::Take(const std::string& fileName) {
  ShowDisplay(false);
  _screenshotLogo->Object()->SetActive(true);
  _screenshotLogo->RefreshLogo("");
  Screenshot::TakeAndUse(fileName, Bind([this](const std::shared_ptr<const Sprite>& picture) {
                           RunScreenshotAnimation(picture);
                         }),
                         Screenshot::Destination::MyPictures, true);
}

void CakePicture::ShowDisplay(bool shown) {
  for (const Ref<SceneObject>& part : Object()->Children()) {
    if (part != _screenshotTween && part != _screenshotLogo->Object()) part->SetActive(shown);
  }
}

void CakePicture::RunScreenshotAnimation(std::shared_ptr<const Sprite> picture) {
  ShowDisplay(true);
  Get<BaseEventHUD>()->ShowEventHUDUI(true);  // its bars slide in again
  _screenshotLogo->Object()->SetActive(false);
  if (!picture) return;
  _screenshotImage->SetSprite(std::move(picture));
  Motions::StopAllOf(_screenshotTween);
  _screenshotTween->Get<Rectangle>()->SetSize(_screenshotTween->Parent()->Get<Rectangle>()->Size());
  _screenshotTween->SetLocalScale({1, 1, 1});
  _screenshotTween->SetLocalPosition({});
  _screenshotTween->SetActive(true);
  Motions::MoveTo(_screenshotTween, _screenshotTarget, FlightSeconds)
      .Delay(RestSeconds)
      .Ease(Easing::InOutSine)
      .OnEnd([tween = _screenshotTween, image = _screenshotImage] {
        tween->SetActive(false);
        image->SetSprite({});  // frees the picture, which is as large as the screen
      });
  Motions::ScaleTo(_screenshotTween, {_screenshotTargetScale, _screenshotTargetScale, 1},
                   FlightSeconds)
      .Delay(RestSeconds)
      .Ease(Easing::InOutSine);
}
