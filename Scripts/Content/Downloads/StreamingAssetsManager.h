#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Scripts/App/Core/Singletons.h"

/// Reads text files that come with the game, in the background.
class StreamingAssetsManager : public SceneSingleton<StreamingAssetsManager> {
  FIELDS(SceneSingleton<StreamingAssetsManager>)

 public:
  using Callback = std::function<void(std::optional<std::string>)>;

  /// Both take a path below Content/.
  static bool Has(const std::string& streamingAssetPath);
  /// Calls back once, in a later frame; with none if the file is missing.
  Task<> LoadTextStreamingAsset(std::string streamingAssetPath, Callback callback);
};
