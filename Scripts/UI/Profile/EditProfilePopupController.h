#pragma once

#include <string>
#include <vector>

#include "Engine/Animation/Motion.h"
#include "Scripts/UI/Profile/NamePopupController.h"

class GridLayout;
class ProfilePictureComponent;
class ScrollView;

/// Lets the player choose a name and a picture. It shows itself once all pictures have their cells.
class EditProfilePopupController : public NamePopupController {
  FIELDS(NamePopupController, _layout, _scrollRect)
  METHODS(OnConfirm)

 public:
  void Init() override { SetUp(); }
  /// And shows off a picture that the player has just been given.
  Task<> InitAndFocusOnPic(std::string picId);
  void OnConfirm();
  /// A picture that was picked stays.
  void OnCancel() override;

  /// Where the list is scrolled to for a cell: 1 is its top, 0 its bottom.
  static float ScrollTargetOf(int index, int columns, int cellCount);

 private:
  using Cell = Ref<ProfilePictureComponent>;

  Task<> SetUp();
  Task<> AddFacebookCell();
  Task<Cell> AddCell();
  void OnTap();
  Cell CellOf(const std::string& picture) const;
  void CenterOnCurrentProfile(bool tween);
  /// Without such a cell nothing happens.
  void CenterOnPic(const std::string& key, bool tween, std::function<void()> onComplete = {});
  Task<> ShowOffNewPic(Cell cell);

  Ref<GridLayout> _layout;
  Ref<ScrollView> _scrollRect;
  std::vector<Cell> _profiles;
  Motion _centring;
};
