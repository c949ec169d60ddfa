#pragma once

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"

class AssetBundle;

struct LadderEventConfig : ILadderEventConfig {
  std::string RewardBundleId;  ///< paid at the top
  int CakeIndex = 0;           ///< which cake grows on the scene
  RECORD_OF(ILadderEventConfig, RewardBundleId, CakeIndex)
};

/// A feast with a cake that grows by a layer with each of five levels. A lost level costs a life
/// and the whole cake.
class LadderEventManager : public BaseEventManager<LadderEventConfig, ILadderEventManager> {
 public:
  LadderEventManager();

  std::string GetEventCardIcon() const override;
  void ShowPreviewPopup() const override;

  /// Brings the cakes that are not packaged. The callback comes in any case.
  void LoadAssetBundle(std::function<void()> callback = {});

 protected:
  void ReplayLivesClock() const override;
  void Introduce() override;
  void OnEventComplete() override;
};
