#include "Scripts/Map/Decorations/Selection/CharacterSelectPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Analytics/Player/CharacterAnalytics.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Camera/MapCinematicCamera.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Decorations/PropUtils.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"

REGISTER(CharacterSelectPopupController)

namespace {

CharacterManager& People() { return *CharacterManager::Instance(); }

std::string ItemOf(int outfit) {
  const VanityCharacterData* data = People().GetVanityCharacterData(outfit);
  return data ? data->InventoryId : "";
}

}  // namespace

void CharacterSelectPopupController::Init(const Ref<CharacterMover>& character, bool rewardSequence,
                                          int selectIndexOverride) {
  _activeCharacter = character->characterName;
  _characterId = People().Content().GetCharacterVanityId(_activeCharacter);
  _isReward = rewardSequence;
  if (!_isReward) BringBeforeTheCamera(*character);
  Prepare();
  StartRoutine(&CharacterSelectPopupController::Build, selectIndexOverride);
}

void CharacterSelectPopupController::BringBeforeTheCamera(CharacterMover& character) const {
  character.DisableIdleBehavior();
  character.Stop();
  character.OrientToCamera();
  Ref<MapCinematicCamera> camera = MapGeometryManager::Instance()->CinematicCamera();
  camera->AddTarget(character.Object(), 5, 1);
  camera->EnableCamera(true, 1, true, false);
  People().ShowCharacters(false, 0.5f);
  character.ShowCharacter(true, 0.5f);
  AnalyticsManager::RecordHamsterSelectEvent(_characterId);
}

int CharacterSelectPopupController::EquippedOutfit() const {
  return PropUtils::GetEquippedConfig(_characterId);
}

Task<> CharacterSelectPopupController::Build(int selectIndexOverride) {
  std::vector<Choice> choices;
  const auto& outfits = People().GetVanityCharacterData();
  for (int i = 0; i < std::ssize(outfits); ++i) {
    const VanityCharacterData& outfit = outfits[static_cast<std::size_t>(i)];
    if (i == 0 || ThePlayer().GetItemBalance(outfit.InventoryId) > 0)
      choices.push_back({i, outfit.IconReference, outfit.DescKey});
  }
  co_await BuildGrid(std::move(choices));
  ShowCloseButton(!_isReward || Items().empty());
  EnableConfirming(false);
  if (!_isReward) ShowMapBottom(false);
  bool isGiven = _isReward && selectIndexOverride >= 0;
  SelectPosition(PositionOf(isGiven ? selectIndexOverride : EquippedOutfit()));
  PopupController::Init();
}

void CharacterSelectPopupController::Preview(const ItemSelectComponent& cell) {
  People().SetupVanityCharacter(_activeCharacter, cell.ConfigId());
}

void CharacterSelectPopupController::FillLabel(const ItemSelectComponent& cell) {
  _descNameText->SetText(LanguageManager::GetLocalizedText(cell.ItemName()));
}

void CharacterSelectPopupController::OnConfirm() {
  SetInteractablesEnabled(false);
  ClosePopup();
  int chosen = SelectedConfig();
  AnalyticsManager::RecordOutfitEquipEvent(_characterId, ItemOf(chosen), ItemOf(EquippedOutfit()));
  ThePlayer().RequestEquipOutfit(_characterId, chosen);
  if (!_isReward) LetGo();
}

void CharacterSelectPopupController::OnCancel() {
  People().SetupVanityCharacter(_activeCharacter, EquippedOutfit());
  SetInteractablesEnabled(false);
  PopupController::OnCancel();
  LetGo();
}

void CharacterSelectPopupController::HandleBackSoftButton() {
  if (!_isReward || Items().empty()) PopupController::HandleBackSoftButton();
}

void CharacterSelectPopupController::LetGo() {
  People().ShowCharacters(true, 0.5f);
  Ref<CharacterMover> character = People().GetActiveCharacter(_activeCharacter, true);
  if (character && character->idleBehaviorFSM) character->idleBehaviorFSM->SetEnabled(true);
  MapGeometryManager::Instance()->CinematicCamera()->EnableCamera(false, 1, true, true);
  ReleaseMap();
}
