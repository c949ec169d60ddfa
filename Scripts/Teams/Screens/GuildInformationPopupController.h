#pragma once

#include <functional>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Kit/TeamPopup.h"

class ScrollView;

/// Explains teams, in illustrated pages.
class GuildInformationPopupController : public TeamPopup {
  FIELDS(TeamPopup, _pageNumber, _title, _scrollView, _pages)
  METHODS(OnTurnPage)

 public:
  /// In the order of the pages.
  INNER_ENUM(InfoPage, Team_Search, Team_Create, Truck_Challenge, Leaderboard, Chat, Guilds)

  void Init(InfoPage page, std::function<void()> onClose = {});
  /// After the last page comes the first.
  void OnTurnPage(int direction);
  void SetToPage(int pageNumber);
  void OnCancel() override;

 private:
  Ref<Text> _pageNumber, _title;
  Ref<ScrollView> _scrollView;
  std::vector<Ref<SceneObject>> _pages;
  int _currentPageNumber = 0;
  std::function<void()> _callback;
};
