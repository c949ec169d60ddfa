#include "Scripts/LevelEditor/Kit/TableEntry.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/LevelEditor/Kit/Inks.h"

REGISTER(TableEntry)

void TableEntry::Init(const std::pair<std::string, int>& entry, Callback onDelete) {
  Init(entry.first, std::move(onDelete));
  _label->SetText(Format("{0}:{1}", entry.first, entry.second));
}

void TableEntry::Init(const std::string& content, Callback onDelete) {
  _key = content;
  _label->SetText(content);
  _clickCallback = std::move(onDelete);
}

void TableEntry::Init(const std::string& content, Callback onToggle,
                      const std::vector<std::string>& btnTexts, bool initWithOnState) {
  Init(content, std::move(onToggle));
  _btnText->SetText(btnTexts.at(initWithOnState ? 0 : 1));
  _label->SetColor(initWithOnState ? Inks::Red : Inks::Black);
}

void TableEntry::OnClick() {
  // The callback may rebuild the table, and this row with it.
  if (Callback callback = _clickCallback) callback(_key);
}
