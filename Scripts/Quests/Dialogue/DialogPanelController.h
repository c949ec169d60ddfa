#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Content/Lookup/Character2D.h"

class Animator;
class CanvasGroup;
class DialogCharacterComponent;
class DialogIndicator;
class Image;
class Text;
struct CharacterEmoteEvent;

/// One line of a dialogue.
struct DialogStep {
  std::string localizationTerm;
  CharacterEmote emote = CharacterEmote::Neutral;
  int activeCharacter = 0;  ///< the portrait that speaks
  Ref<SceneObject> anchor;  ///< the speaker on the map; may be none
};

/// The dialogue panel of scripted scenes: portraits, and the speaker's line, typed out. A tap
/// completes the line, turns its page or ends it, which `DialogSequenceEvent` reports.
class DialogPanelController : public SceneSingleton<DialogPanelController> {
  FIELDS(SceneSingleton<DialogPanelController>, _dialogText, _canvasGroup, _continueArrow,
         _animator, _letterboxAnimator, _panel, _backgroundImage, _characters, _nameBadges,
         _textDelay)
  METHODS(OnTapEvent, OnSkip)

 public:
  /// The portraits get these characters, in order.
  void SetupDialogSequence(const std::vector<Characters>& characters);
  void SwitchCharacterPortrait(Characters character, int index);
  std::optional<int> TryGetCharacterPortraitIndex(Characters character) const;
  void ResetCharacters();

  void UpdateText(const DialogStep& step);
  /// Empties the panel and gives a portrait the focus.
  void ClearPanel(int activeCharacter);
  /// Also empties the portraits. The callback runs when the panel is gone.
  void ClosePanel(std::function<void()> callback = {});
  /// Like `ClosePanel`, but the portraits stay for the next line.
  void HidePanel(std::function<void()> callback = {});

  bool IsOpen() const { return _isOpen; }
  void ShowLetterbox(bool enable);
  void SetBackgroundImage(const std::string& spriteName, bool enable);
  void EnableBackgroundImage(bool enable);

  void OnTapEvent();
  void OnSkip();

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void Open();
  void AddIndicator(const Ref<SceneObject>& anchor);
  void CloseIndicator();
  Task<> ChangeSpeaker(DialogStep step);
  Task<> TypeLine();
  int EndOfTyping() const;
  void RefreshCharacterFocus(int index);
  void FadePanel(bool show, float duration);
  /// Runs `whenGone` a second later, unless the panel is in use again, and `callback` in any case.
  void Leave(std::function<void()> whenGone, std::function<void()> callback);
  void OnCharacterEmote(const CharacterEmoteEvent& event);

  Ref<Text> _dialogText;
  Ref<CanvasGroup> _canvasGroup;
  Ref<SceneObject> _continueArrow;  // shown when the page is complete
  Ref<Animator> _animator, _letterboxAnimator;
  Ref<SceneObject> _panel;
  Ref<Image> _backgroundImage;
  std::vector<Ref<DialogCharacterComponent>> _characters;
  std::vector<Ref<SceneObject>> _nameBadges;
  float _textDelay = 0.8f;  // how far the panel has entered when typing begins, 0 to 1

  std::string _dialog, _dialogKey;
  bool _updatingDialog = false;
  bool _skipCharAnimation = false;
  int _activeChr = -1;
  int _page = 0;
  Ref<DialogIndicator> _dialogIndicator;
  int _indicatorTurn = 0;
  bool _isAnimating = false;
  bool _isOpen = false;
  int _timesUsed = 0;
  Task<> _speech;
};
