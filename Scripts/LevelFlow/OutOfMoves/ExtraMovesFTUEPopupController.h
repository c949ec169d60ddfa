#pragma once

#include "Engine/Animation/Motion.h"
#include "Engine/Content/Template.h"
#include "Scripts/Content/Lookup/Character2D.h"
#include "Scripts/UI/Framework/PopupController.h"

class PreFailPopupController;
class Text;
class TweenPath;

/// Diz explains the out-of-moves popup below, and throws the coins for a continue into its counter.
/// Closes with that popup.
class ExtraMovesFTUEPopupController : public PopupController {
  FIELDS(PopupController, _dialogString, _emotes, _characterFadeSpeed, _text, _nextDialogArrow,
         _mainButton, _dialogCanvasGroup, _characterImage, _altCharacterImage, _coinTweenTemplate,
         _coinToHUDPath, _pathEnd)
  METHODS(OnButtonPressed)

 public:
  void Init() override;
  void OnButtonPressed();

 private:
  void Refresh(bool fadeCharacter);
  void SetCharacterImage(const Asset<Sprite>& characterSprite);
  void TweenCoins();
  Task<> DoTweenCoins();
  void ThrowCoin(std::function<void()> onLanded);
  void OnTweenFinished();
  void OnCloseEvent(const PopupEvent& event);

  // One entry for each step.
  std::vector<std::string> _dialogString;  // {0} is the number of the tutorial's run
  std::vector<CharacterEmote> _emotes;
  float _characterFadeSpeed = 3;
  Ref<Text> _text;
  Ref<SceneObject> _nextDialogArrow;
  Ref<Button> _mainButton;
  Ref<CanvasGroup> _dialogCanvasGroup;
  Ref<Image> _characterImage, _altCharacterImage;
  Asset<Template> _coinTweenTemplate;
  Ref<TweenPath> _coinToHUDPath;
  Ref<SceneObject> _pathEnd;

  Ref<PreFailPopupController> _offer;
  Character2D character;
  Motion _crossFade;
  std::size_t _currentStep = 0;
};
