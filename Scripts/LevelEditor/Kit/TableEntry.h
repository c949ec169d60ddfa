#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "Engine/Interface/Text.h"

/// One row of a settings table: a name, and a button that does something with it.
class TableEntry : public Component {
  FIELDS(Component, _label, _btnText)
  METHODS(OnClick)

 public:
  using Callback = std::function<void(const std::string& key)>;

  void Init(const std::pair<std::string, int>& entry, Callback onDelete);
  void Init(const std::string& content, Callback onDelete);
  /// `btnTexts`: for a row that is on, and for one that is off.
  void Init(const std::string& content, Callback onToggle, const std::vector<std::string>& btnTexts,
            bool initWithOnState);
  void OnClick();

 private:
  Ref<Text> _label, _btnText;
  Callback _clickCallback;
  std::string _key;
};
