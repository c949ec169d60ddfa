#pragma once

#include <string>

#include "Scripts/UI/Framework/PopupController.h"

class Image;
class Text;
struct DownloadEvent;

/// Offers to download what the map lacks, or shows how far a download is. Whoever opens it for the
/// latter must also close it.
class DownloadContentPopupController : public PopupController {
  FIELDS(PopupController, _titleText, _messageText, _downloadButtonRoot, _closeButtonRoot,
         _progressRoot, _progressFill, _progressText)
  METHODS(OnDownloadBtn, OnCloseBtn)

 public:
  /// If `filename` is given, shows the progress of only that file.
  void Init(bool forceDownload, bool genericContentMessage, std::string filename = "");
  void OnDownloadBtn();
  void OnCloseBtn();

 private:
  void UpdatePopupMessage(bool downloading);
  void OnDownloadEvent(const DownloadEvent& event);
  Task<> DownloadRegions();

  Ref<Text> _titleText, _messageText, _progressText;
  Ref<SceneObject> _downloadButtonRoot, _closeButtonRoot, _progressRoot;
  Ref<Image> _progressFill;

  bool _genericContentMsg = false;
  std::string _filename;
};
