#include "Scripts/Teams/Screens/GuildInformationPopupController.h"

#include <utility>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Text/Terms.h"

REGISTER(GuildInformationPopupController)

void GuildInformationPopupController::Init(InfoPage page, std::function<void()> onClose) {
  CloseWhenOffline();
  _callback = std::move(onClose);
  SetToPage(static_cast<int>(page));
  PopupController::Init();
}

void GuildInformationPopupController::OnTurnPage(int direction) {
  int count = static_cast<int>(_pages.size());
  int page = _currentPageNumber + direction;
  SetToPage(page < 0 ? count - 1 : page >= count ? 0 : page);
}

void GuildInformationPopupController::SetToPage(int pageNumber) {
  _pages[_currentPageNumber]->SetActive(false);
  _currentPageNumber = pageNumber;
  _pages[pageNumber]->SetActive(true);
  _pageNumber->SetText(Format("{0}/{1}", pageNumber + 1, _pages.size()));
  _title->SetText(Localize("Title_Info_" + ToText(static_cast<InfoPage>(pageNumber))));
  _scrollView->SetPlace({0, 1});
}

void GuildInformationPopupController::OnCancel() {
  if (auto callback = std::exchange(_callback, nullptr)) callback();
  ClosePopup();
}
