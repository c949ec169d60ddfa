#include "Scripts/Store/Offers/PuzzlePopupController.h"

#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Analytics/Store/OfferAnalytics.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Content/LanguageManager.h"

REGISTER(PuzzlePopupController)

void PuzzlePopupController::Init(const ShowLinkPopupConfig& config,
                                 std::function<void(bool)> callback) {
  PopupController::Init();
  _callback = std::move(callback);
  _url = config.url;
  _campaignID = config.campaignId;
  _text_header->SetText(LanguageManager::GetLocalizedText(config.textKeyTitle));
  _text_body->SetText(LanguageManager::GetLocalizedText(config.textKeyBody));
  _text_button->SetText(LanguageManager::GetLocalizedText(config.textButton));
  Asset<Sprite> picture = ContentSprite(config.imageName);
  _popupImage->Object()->SetActive(static_cast<bool>(picture));
  if (picture) {
    _popupImage->SetSprite(picture);
  } else {
    DebugLog::LogError(
        "Failed to load puzzle popup image. Check SharedElements and remoteConfigDefaults to "
        "ensure the names match.");
  }
  AnalyticsManager::RecordHyperlinkCampaignShow(_campaignID);
}

void PuzzlePopupController::Confirm() {
  if (IsClosing()) return;
  if (!_url.empty()) Device::OpenLink(_url);
  Answer(true);
  ClosePopup();
  AnalyticsManager::RecordHyperlinkCampaignPopupClick(_campaignID, "click");
}

void PuzzlePopupController::OnCancel() {
  if (IsClosing()) return;
  Answer(false);
  PopupController::OnCancel();
  AnalyticsManager::RecordHyperlinkCampaignPopupClick(_campaignID, "dismiss");
}

void PuzzlePopupController::Answer(bool confirmed) {
  if (auto callback = std::exchange(_callback, nullptr)) callback(confirmed);
}
