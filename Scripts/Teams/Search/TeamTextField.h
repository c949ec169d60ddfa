#pragma once

#include <string>

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"

/// For a text field that other players read. Takes only letters that the game can show. A text with
/// a forbidden word turns red until it is changed.
class TeamTextField : public Component {
  FIELDS(Component, _field, _line, _refused)

 public:
  std::string Text() const { return _field->GetText(); }
  void SetText(const std::string& text);
  /// Whether there are only blanks.
  bool IsEmpty() const;
  bool IsRefused();
  /// In UTF-16 units, as remote limits count.
  int Length() const;

 protected:
  void OnCreated() override;

 private:
  Ref<TextField> _field;
  Ref<::Text> _line;
  Color _refused{0.88f, 0.07f, 0.25f, 1}, _normal;
};
