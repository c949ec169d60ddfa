#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Interface/Controls.h"

class Template;

/// One of several options. Its caption shows the chosen one, and a click opens the list of all:
/// below it, or above where there is more room, and never beyond the screen. A choice closes the
/// list, and so does a click elsewhere, which nothing else hears.
class Dropdown : public Control {
  FIELDS(Control, _options, _value, _caption, _placeholder, _list, _panel, _view, _row, _tallest)

 public:
  static constexpr int NoChoice = -1;

  /// Texts as they are shown. Setting them tells nobody, and the chosen position stays.
  const std::vector<std::string>& Options() const { return _options; }
  void SetOptions(std::vector<std::string> options);
  /// The position of the chosen option; `NoChoice` while there is none at the one that was set.
  int Value() const;
  void SetValue(int value, bool tell = true);
  /// The chosen option; empty for none.
  std::string Caption() const;
  Signal<int>& Changed() { return _changed; }

  /// Without options it stays closed.
  void Open();
  void Close();
  bool IsOpen() const { return !_rows.empty(); }
  /// One for each option, while it is open; they are seen through `View`.
  const std::vector<Ref<Toggle>>& Rows() const { return _rows; }
  const Ref<ScrollView>& View() const { return _view; }

  void OnFingerClick(const Finger& finger) override;
  // What lies around it does not scroll away under the open list.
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
  Ref<Text> _caption, _placeholder;  // the second stands there while nothing is chosen
  Ref<Rectangle> _list;              // a hidden child, which covers the screen while it is open
  Ref<Rectangle> _panel;             // in the list, around the view
  Ref<ScrollView> _view;
  Asset<Template> _row;  // a toggle with a text
  float _tallest = 640;  // of the panel
  std::vector<Ref<Toggle>> _rows;
  int _backKey = 0;  // its listener, while the list is open
  Signal<int> _changed;
};
