#pragma once

#include <string>

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"

/// Beside a text field in which players write for others. It takes only letters that the game can
/// show, and turns red when there is a word that others may not read, until it is changed.
class TeamTextField : public Component {
  FIELDS(Component, _field, _line, _refused)

 public:
  std::string Text() const { return _field->GetText(); }
  void SetText(const std::string& text);
  /// Nothing but blanks.
  bool IsEmpty() const;
  bool IsRefused();
  /// As the remote limits count it, in UTF-16 units.
  int Length() const;

 protected:
  void OnCreated() override;

 private:
  Ref<TextField> _field;
  Ref<::Text> _line;
  Color _refused{0.88f, 0.07f, 0.25f, 1}, _normal;
};
