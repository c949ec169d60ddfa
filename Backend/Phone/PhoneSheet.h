#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Scene/Component.h"

class LayoutElement;
class Text;

/// What the phone lays over the game: a title, a text that scrolls when it is long, switches and
/// choices. One is open at a time. When it has closed, the game hears a pause and a resume.
///   PhoneSheet::Open({.title = "Help", .text = page, .choices = {{"Close"}}});
class PhoneSheet : public Component {
  FIELDS(Component, _title, _text, _window, _switches, _choices)

 public:
  /// Closes the sheet. The last is the one that the phone suggests.
  struct Choice {
    std::string name;  ///< of its button, whose label is the text "Phone_" + name
    std::function<void()> chosen;
  };
  struct Switch {
    std::string name;  ///< as of a choice
    bool isOn = false;
    std::function<void(bool)> changed;
    std::string label;  ///< in place of the text; it has no tags
  };
  struct Content {
    std::string title, text;  ///< with tags
    std::vector<Switch> switches;
    std::vector<Choice> choices;
    /// In place of a choice: the back key, or another sheet.
    std::function<void()> dismissed;
  };

  static void Open(Content content);
  static bool IsOpen();
  /// What the game hears whenever something of the phone's has been in front of it.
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
