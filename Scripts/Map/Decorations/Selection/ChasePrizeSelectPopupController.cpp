#include "Scripts/Map/Decorations/Selection/ChasePrizeSelectPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/SeasonPass/SeasonOutfit.h"

REGISTER(ChasePrizeSelectPopupController)

void ChasePrizeSelectPopupController::Init(int selectIndexOverride) {
  Prepare();
  StartRoutine(&ChasePrizeSelectPopupController::Build, selectIndexOverride);
}

Task<> ChasePrizeSelectPopupController::Build(int selectIndexOverride) {
  std::vector<Choice> choices;
  const auto& outfits = CharacterManager::Instance()->GetVanityCharacterData();
  for (int i = 1; i < std::ssize(outfits); ++i) {
    const VanityCharacterData& outfit = outfits[static_cast<std::size_t>(i)];
    if (ThePlayer().GetItemBalance(outfit.InventoryId) == 0)
      choices.push_back({i, outfit.IconReference, outfit.DescKey});
  }
  co_await BuildGrid(std::move(choices));
  ShowCloseButton(Items().empty());
  ShowMapBottom(false);
  EnableConfirming(false);
  if (!Items().empty()) SelectPosition(PositionOf(selectIndexOverride));
  PopupController::Init();
}

void ChasePrizeSelectPopupController::FillLabel(const ItemSelectComponent& cell) {
  _descNameText->SetText(LanguageManager::GetLocalizedText(cell.ItemName()));
}

/// The scene that has opened this goes on, and releases the map itself.
void ChasePrizeSelectPopupController::OnConfirm() {
  SetInteractablesEnabled(false);
  ClosePopup();
  const auto* outfit = CharacterManager::Instance()->GetVanityCharacterData(SelectedConfig());
  if (!outfit) return;
  ThePlayer().ModifyItemBalance(outfit->InventoryId, 1);
  SeasonOutfit::SetChosen();
}

void ChasePrizeSelectPopupController::OnCancel() {
  SetInteractablesEnabled(false);
  PopupController::OnCancel();
  ReleaseMap();
}
