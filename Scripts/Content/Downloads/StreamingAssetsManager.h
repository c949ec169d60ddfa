#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Scripts/App/Core/Singletons.h"

/// Reads text files that come with the game, beside the frame.
class StreamingAssetsManager : public SceneSingleton<StreamingAssetsManager> {
  FIELDS(SceneSingleton<StreamingAssetsManager>)

 public:
  using Callback = std::function<void(std::optional<std::string>)>;

  /// Both take a path below Content/.
  static bool Has(const std::string& streamingAssetPath);
  /// Calls back once, on a later frame; with none for a missing file.
  Task<> LoadTextStreamingAsset(std::string streamingAssetPath, Callback callback);
};
