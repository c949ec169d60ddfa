#pragma once

#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeaguePopupController.h"

class CardboardBoxComponentController;
class InfiniteStreakLeagueSubmitModule;
class TweenPath;

/// Opens after a won level while the league runs. Shows the rank that handing in the beans would
/// bring, and lets the player choose. Then a box takes the beans to the player's row, which flies
/// up.
class InfiniteStreakLeagueSubmitPopupController : public InfiniteStreakLeaguePopupController {
  FIELDS(InfiniteStreakLeaguePopupController, _submitModule, _cardboardBox, _cardboardBoxAnimator,
         _cardboardBoxComponentController, _boxPath_P, _boxPath_LS, _target_P, _target_LS, _noList)

 public:
  /// Calls back when the popup is gone, for whatever reason.
  void Init(std::function<void()> onClose);

 protected:
  void GenerateNewEntry(const Entry& entry, const Ref<SceneObject>& zone,
                        const std::string& collectionPiece, bool enableRewardIcon) override;
  void OnLeagueLeaderboardUpdated() override;
  void OnDestroyed() override;

 private:
  using LocalRow = InfiniteStreakLocalRankComponentController;

  Task<> CloseWithLeague();
  void OnContinue();
  void OnSubmit();
  void PackBeans();
  void SendBox();
  Task<> MoveUp();

  Ref<InfiniteStreakLeagueSubmitModule> _submitModule;
  Ref<SceneObject> _cardboardBox;
  Ref<Animator> _cardboardBoxAnimator;
  Ref<CardboardBoxComponentController> _cardboardBoxComponentController;
  Ref<TweenPath> _boxPath_P, _boxPath_LS;  // for portrait and landscape
  Ref<SceneObject> _target_P, _target_LS;  // the ends of the paths
  Ref<SceneObject> _noList;                // shown if no leaderboard is known

  Ref<LocalRow> _ownRow, _potentialRow;
  bool _isHandedIn = false;
  std::function<void()> _onClose;
};
