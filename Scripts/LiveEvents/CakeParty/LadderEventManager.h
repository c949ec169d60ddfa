#pragma once

#include "Engine/Content/Template.h"
#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"

class Bundle;

struct LadderEventConfig : ILadderEventConfig {
  std::string RewardBundleId;  ///< paid for the last level
  int CakeIndex = 0;           ///< which cake grows on the scene
  RECORD_OF(ILadderEventConfig, ABundle(RewardBundleId), CakeIndex)
};

/// The Cake Party: a cake grows by a layer with each of five won levels. A lost level costs a life
/// and the whole cake.
class LadderEventManager : public BaseEventManager<LadderEventConfig, ILadderEventManager> {
 public:
  LadderEventManager();
  /// None before `PlayerEventManager` exists.
  static Ref<LadderEventManager> Instance();

  std::string GetEventCardIcon() const override;
  std::string AnalyticsContext() const override;
  void ShowPreviewPopup() const override;
  /// Waits for the cakes first.
  void EnterScene(std::function<void()> onEntered = {}) const override;

  /// The cakes that are not packaged; none until they are loaded.
  const std::shared_ptr<Bundle>& LadderAssetBundle() const { return _ladderAssetBundle; }
  /// Loads the cakes that are not packaged. Calls back even on failure.
  void LoadAssetBundle(std::function<void()> callback = {});
  /// The callback gets a template of these cakes, or none.
  void GetEventProp(const std::string& propName,
                    std::function<void(Asset<Template>)> callback) const;

 protected:
  void ReplayLivesClock() const override;
  void Introduce() override;
  void OnEventComplete() override;

 private:
  void OnEventAssetBundleLoad(const std::shared_ptr<Bundle>& bundle);

  std::shared_ptr<Bundle> _ladderAssetBundle;
};
