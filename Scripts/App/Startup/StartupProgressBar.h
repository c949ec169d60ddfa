#pragma once

#include <limits>

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"

struct DownloadEvent;
struct StartupAbortedEvent;
struct StartupDownloadEvent;

/// The title's progress bar. Fills once for each loading message, but shows the real progress of
/// downloads.
class StartupProgressBar : public Component {
  FIELDS(Component, _progressFill, _progressText, _progressTextDuration)

 protected:
  void OnStarted() override;
  void FixedTick() override;

 private:
  void ShowNextMessage(double now);
  void ShowDownload(float progress);

  void OnStartupDownload(const StartupDownloadEvent& event);
  void OnDownload(const DownloadEvent& event);
  void OnStartupAborted(const StartupAbortedEvent& event);

  Ref<Slider> _progressFill;
  Ref<Text> _progressText;
  float _progressTextDuration = 2;  // seconds for each message

  int _progressIndex = 0;                                           // of the next message
  double _progressSecs = -std::numeric_limits<double>::infinity();  // when the current one began
  bool _stopProgress = false;
};
