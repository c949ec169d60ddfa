#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Interface/Controls.h"

class Template;

/// Lets the player choose one of several options. The caption shows the choice, and a click opens
/// the list: below the control if it fits there, or else on the side with more room, and never
/// beyond the screen. A choice closes the list. So does a click elsewhere, which has no other
/// effect.
class Dropdown : public Control {
  FIELDS(Control, _options, _value, _caption, _placeholder, _list, _panel, _view, _row, _tallest)

 public:
  static constexpr int NoChoice = -1;

  /// The texts that are shown. Setting them does not raise `Changed`, and the chosen position
  /// stays.
  const std::vector<std::string>& Options() const { return _options; }
  void SetOptions(std::vector<std::string> options);
  /// The position of the chosen option; `NoChoice` if there is no option at the position that was
  /// set.
  int Value() const;
  void SetValue(int value, bool tell = true);
  /// The chosen option; empty for none.
  std::string Caption() const;
  Signal<int>& Changed() { return _changed; }

  /// Does nothing without options.
  void Open();
  void Close();
  bool IsOpen() const { return !_rows.empty(); }
  /// One for each option while the list is open. `View` shows them.
  const std::vector<Ref<Toggle>>& Rows() const { return _rows; }
  const Ref<ScrollView>& View() const { return _view; }

  void OnFingerClick(const Finger& finger) override;
  // While the list is open, what is around the control does not scroll away under it.
  bool WantsDrag(const Finger&) const override { return IsOpen(); }
  bool OnWheel(float) override { return IsOpen(); }
  void FieldsChanged() override;

 protected:
  void OnCreated() override;
  void OnDeactivated() override;
  void LateTick() override;

 private:
  void AddRow(int position);
  void PlaceList();
  void ShowValue();

  std::vector<std::string> _options;
  int _value = 0;
  Ref<Text> _caption, _placeholder;  // the placeholder is shown while nothing is chosen
  Ref<Rectangle> _list;              // a hidden child, which covers the screen while it is open
  Ref<Rectangle> _panel;             // in the list, around the view
  Ref<ScrollView> _view;
  Asset<Template> _row;  // a toggle with a text
  float _tallest = 640;  // of the panel
  std::vector<Ref<Toggle>> _rows;
  int _backKey = 0;  // its listener, while the list is open
  Signal<int> _changed;
};
