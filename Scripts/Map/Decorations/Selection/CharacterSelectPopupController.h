#pragma once

#include "Scripts/Content/Lookup/Character2D.h"
#include "Scripts/Map/Decorations/Selection/SelectionPopupController.h"

class CharacterMover;
class Text;

/// Lets the player choose what a character wears, who puts on at once what he touches.
class CharacterSelectPopupController : public SelectionPopupController {
  FIELDS(SelectionPopupController, _descNameText)

 public:
  /// A scene that gives the outfit as a reward looks after character and map itself.
  /// `selectIndexOverride` is the outfit to begin with; -1 for the one that he wears.
  void Init(const Ref<CharacterMover>& character, bool rewardSequence, int selectIndexOverride);
  void OnConfirm() override;
  void OnCancel() override;

 protected:
  void Preview(const ItemSelectComponent& cell) override;
  void FillLabel(const ItemSelectComponent& cell) override;
  void HandleBackSoftButton() override;

 private:
  void BringBeforeTheCamera(CharacterMover& character) const;
  Task<> Build(int selectIndexOverride);
  int EquippedOutfit() const;
  /// The others come back, and he goes on with what he did.
  void LetGo();

  Ref<Text> _descNameText;
  Characters _activeCharacter = Characters::None;
  std::string _characterId;  // of his outfits
  bool _isReward = false;
};
