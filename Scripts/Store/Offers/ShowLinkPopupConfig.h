#pragma once

#include <cstdint>
#include <string>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/ContentKinds.h"

/// A campaign of the remote value "show_link_popup": a popup that leads to a page on the web.
struct ShowLinkPopupConfig {
  int minClientVersion = 0;
  int levelId = 0;  ///< that the player must have won
  std::string url, campaignId;
  std::string textKeyTitle, textKeyBody, textButton;  ///< keys of the texts
  std::int64_t startTime = 0, endTime = 0;            ///< in milliseconds since 1970
  std::string imageName;

  bool IsMinVersionMet() const;
  bool IsStarted() const;
  bool IsExpired() const;
  bool IsRunning() const { return IsStarted() && !IsExpired(); }

  RECORD(minClientVersion, levelId, url, campaignId, AText(textKeyTitle), AText(textKeyBody),
         AText(textButton), startTime, endTime, APicture(imageName))
};
