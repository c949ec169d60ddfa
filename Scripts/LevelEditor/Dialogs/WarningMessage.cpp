#include "Scripts/LevelEditor/Dialogs/WarningMessage.h"

#include "Engine/Data/Register.h"

REGISTER(WarningMessage)

void WarningMessage::Init(const std::vector<std::string>& messages) {
  std::string text;
  for (const std::string& message : messages) text += "\t - " + message + "\n";
  _text->SetText(text);
}
