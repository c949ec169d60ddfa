/*
 * Appends the loss preventions in use to the label's own text, once, at the start. LossPrevention2
 * is tested first and names both, so LossPrevention1 matters only without it.
 */
#include "Scripts/LevelEditor/Panels/LevelVariationDisplay.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"

REGISTER(LevelVariationDisplay)

void LevelVariationDisplay::OnStarted() {
  Ref<LevelEditorManager> editor = LevelEditorManager::Instance();
  const char* variation = editor->LossPrevention2   ? "Loss Prevention 1\nLoss Prevention 2"
                          : editor->LossPrevention1 ? "Loss Prevention 1"
                                                    : "No Loss Prevention";
  Ref<Text> label = Get<Text>();
  label->SetText(label->GetText() + variation);
}
