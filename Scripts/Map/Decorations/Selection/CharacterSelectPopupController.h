#pragma once

#include "Scripts/Content/Lookup/Character2D.h"
#include "Scripts/Map/Decorations/Selection/SelectionPopupController.h"

class CharacterMover;
class Text;

/// Lets the player choose a character's outfit. The character tries on each touched one.
class CharacterSelectPopupController : public SelectionPopupController {
  FIELDS(SelectionPopupController, _descNameText)

 public:
  /// With `rewardSequence`, a scene gives the outfit and looks after character and map itself.
  /// `selectIndexOverride` is the outfit to begin with; -1 is the current one.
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
  /// The other characters return, and this one goes on.
  void LetGo();

  Ref<Text> _descNameText;
  Characters _activeCharacter = Characters::None;
  std::string _characterId;  // of the outfits
  bool _isReward = false;
};
