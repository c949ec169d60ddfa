#pragma once

#include <functional>
#include <string>

#include "Scripts/Store/Offers/ShowLinkPopupConfig.h"
#include "Scripts/UI/Framework/PopupController.h"

class Image;
class Text;

/// Shows what a link campaign is about, and opens its page.
class PuzzlePopupController : public PopupController {
  FIELDS(PopupController, _text_header, _text_body, _text_button, _popupImage)
  METHODS(Confirm)

 public:
  /// The callback gets true if the player follows the link.
  void Init(const ShowLinkPopupConfig& config, std::function<void(bool)> callback);
  void Confirm();
  void OnCancel() override;

 private:
  void Answer(bool confirmed);

  Ref<Text> _text_header, _text_body, _text_button;
  Ref<Image> _popupImage;
  std::function<void(bool)> _callback;
  std::string _url, _campaignID;
};
