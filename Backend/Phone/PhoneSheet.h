#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Scene/Component.h"

class LayoutElement;
class Text;

/// A dialogue of the phone over the game: a title, a text that scrolls if it is long, switches and
/// choices. Only one is open at a time. When it closes, the game gets a pause and a resume.
///   PhoneSheet::Open({.title = "Help", .text = page, .choices = {{"Close"}}});
class PhoneSheet : public Component {
  FIELDS(Component, _title, _text, _window, _switches, _choices)

 public:
  /// A button that closes the sheet. The last one is the phone's suggestion.
  struct Choice {
    std::string name;  ///< of its button, whose label is the text "Phone_" + name
    std::function<void()> chosen;
  };
  struct Switch {
    std::string name;  ///< as for a choice
    bool isOn = false;
    std::function<void(bool)> changed;
    std::string label;  ///< if set, replaces that text; has no tags
  };
  struct Content {
    std::string title, text;  ///< may have tags
    std::vector<Switch> switches;
    std::vector<Choice> choices;
    /// Called if the back key or another sheet closes this one.
    std::function<void()> dismissed;
  };

  static void Open(Content content);
  static bool IsOpen();
  /// Gives the game a pause and a resume, as after anything that has covered it.
  static void ReturnToGame();

 protected:
  void LateTick() override;
  void OnDestroyed() override;

 private:
  void Fill(Content content);
  void AddSwitch(const Switch& setting);
  void AddChoice(const Choice& choice, bool isSuggested);
  void Close(std::function<void()> outcome);

  Ref<Text> _title, _text;
  Ref<LayoutElement> _window;
  Ref<SceneObject> _switches, _choices;

  std::function<void()> _dismissed;
  int _backKey = 0;
  float _windowHeight = -1;
};
