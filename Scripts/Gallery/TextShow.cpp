#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/TouchTarget.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"

/// Turns the pages of a text, writes it letter by letter, reacts to touches on its links, and
/// changes the language of all texts.
class TextShow : public Component, public TouchTarget {
  FIELDS(Component, _text, _answer)
  METHODS(TurnPage, Write, Speak)

 public:
  void TurnPage() {
    _page = (_page + 1) % _text->PageCount();
    _text->SetPage(_page);
  }

  void Write() {
    int letters = _text->CharacterCount();
    Motions::Number(
        Object(), 0, static_cast<float>(letters), letters * 0.04f,
        [text = _text](float share) { text->SetVisibleCharacters(static_cast<int>(share)); });
  }

  void Speak(std::string language) { Terms::SetLanguage(language); }

  void OnFingerClick(const Finger& finger) override {
    const SceneObject& object = *_text->Object();
    Vector2 point = Elements::FromScreen(object, finger.point);
    std::string link = _text->LinkAt(object.ToWorld(point));
    if (!link.empty() && _answer) _answer->SetTerm(link);
  }

 private:
  Ref<Text> _text, _answer;
  int _page = 0;
};
REGISTER(TextShow)
