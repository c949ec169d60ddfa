#pragma once

#include <string>
#include <vector>

#include "Engine/Animation/Motion.h"
#include "Scripts/UI/Profile/NamePopupController.h"

class GridLayout;
class ProfilePictureComponent;
class ScrollView;

/// Lets the player choose a name and a picture. Appears once all pictures have their cells.
class EditProfilePopupController : public NamePopupController {
  FIELDS(NamePopupController, _layout, _scrollRect)
  METHODS(OnConfirm)

 public:
  void Init() override { SetUp(); }
  /// Also shows off a picture that the player has just got.
  Task<> InitAndFocusOnPic(std::string picId);
  void OnConfirm();
  /// Keeps a picture that was picked.
  void OnCancel() override;

  /// The scroll position for a cell: 1 is the list's top, 0 its bottom.
  static float ScrollTargetOf(int index, int columns, int cellCount);

 private:
  using Cell = Ref<ProfilePictureComponent>;

  Task<> SetUp();
  Task<> AddFacebookCell();
  Task<Cell> AddCell();
  void OnTap();
  Cell CellOf(const std::string& picture) const;
  void CenterOnCurrentProfile(bool tween);
  /// Does nothing if there is no such cell.
  void CenterOnPic(const std::string& key, bool tween, std::function<void()> onComplete = {});
  Task<> ShowOffNewPic(Cell cell);

  Ref<GridLayout> _layout;
  Ref<ScrollView> _scrollRect;
  std::vector<Cell> _profiles;
  Motion _centring;
};
