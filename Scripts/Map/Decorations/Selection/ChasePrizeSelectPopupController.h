#pragma once

#include "Scripts/Map/Decorations/Selection/SelectionPopupController.h"

class Text;

/// Lets the player choose a new outfit as a prize.
class ChasePrizeSelectPopupController : public SelectionPopupController {
  FIELDS(SelectionPopupController, _descNameText)

 public:
  void Init(int selectIndexOverride);
  void OnConfirm() override;
  void OnCancel() override;

 protected:
  void FillLabel(const ItemSelectComponent& cell) override;

 private:
  Task<> Build(int selectIndexOverride);

  Ref<Text> _descNameText;
};
